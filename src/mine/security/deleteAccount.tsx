import { Image, StyleSheet, View } from 'react-native'

import { showNoAnswer, withErrorToast } from '@/app/cloud'
import { useIfOnTop, type ScreenProps } from '@/app/navigation'
import { config } from '@/app/config'
import { lan_str, type TextKey } from '@/i18n'
import {
  Button,
  Colors,
  ImageRegistry,
  Page,
  Radius,
  Space,
  Text,
  Type,
  UI,
  useQuery,
  useBusy,
} from '@/ui'

import { isInAnyHouse, requestDeletionCode } from './requests'

const losses: [title: TextKey, hint: TextKey][] = [
  ['account_logout_not_login', 'account_logout_not_login_hint'],
  ['account_logout_not_data', 'account_logout_not_data_hint'],
]

const apps = () => [
  { icon: ImageRegistry.customize.mine_ic_launcher, name: lan_str('app_name') },
  ...(config.partnerId === 'tovik_app'
    ? [{ icon: ImageRegistry.mine.mine_v6_app_icon, name: lan_str('account_logout_smarthome') }]
    : []),
]

const showStillInHouse = () =>
  UI.confirm({ title: lan_str('house_hint'), bodyText: lan_str('app_set_bound_home') })

/**
 * The confirm and cancel buttons have swapped styles on purpose, so that nobody confirms by habit:
 * a deletion can't be undone.
 */
const confirmDeletion = () =>
  new Promise<boolean>((resolve) => {
    let isWanted = false
    new UI.Dialog({
      title: lan_str('house_hint'),
      bodyText: lan_str('account_logout_out_hint'),
      operations: [
        { type: 'cancel', labelText: lan_str('app_determine'), onPress: () => (isWanted = true) },
        { labelText: lan_str('account_logout_abort') },
      ],
      // Resolves only once the dialog is closed: while it is open, the text field of the next
      // screen couldn't get the focus.
      onClosed: () => resolve(isWanted),
    }).open()
  })

/** Explains what is lost when the account is deleted. Users have to leave all their houses first. */
export function DeleteAccountView({ navigation }: ScreenProps<'Mine_UnRegisterTip'>) {
  const { data: hasHouse } = useQuery('', isInAnyHouse)
  const [isBusy, run] = useBusy()
  const ifOnTop = useIfOnTop()

  async function requestCode() {
    // Checks again before deleting, as the value loaded by the screen may be missing or stale.
    const found = await isInAnyHouse()
    if (found) return void showStillInHouse()
    if (found === undefined) return showNoAnswer()
    if (await withErrorToast(requestDeletionCode()))
      ifOnTop(() => navigation.push('Mine_UnRegisterVerify'))
  }

  async function goOn() {
    if (hasHouse) return void showStillInHouse()
    if (await confirmDeletion()) await run(requestCode)
  }

  return (
    <Page
      title={lan_str('account_logout_account_logout')}
      style={styles.page}
      contentStyle={styles.content}
    >
      <Text role="heading" style={styles.heading}>
        {lan_str('account_logout_notice')}
      </Text>
      {losses.map(([title, hint]) => (
        <View key={title} style={styles.loss}>
          <View style={styles.dot} />
          <View style={styles.texts}>
            <Text style={styles.title}>{lan_str(title)}</Text>
            <Text style={styles.hint}>{lan_str(hint)}</Text>
          </View>
        </View>
      ))}
      <Button
        label={lan_str('account_logout_go_on')}
        busy={isBusy}
        style={styles.button}
        onPress={() => void goOn()}
      />
      <View style={styles.caption}>
        <View style={styles.line} />
        <Text style={styles.captionText}>{lan_str('account_logout_device')}</Text>
        <View style={styles.line} />
      </View>
      <View style={styles.apps}>
        {apps().map(({ icon, name }) => (
          <View key={name} style={styles.app}>
            <Image source={icon} style={styles.icon} />
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.white },
  content: { paddingHorizontal: Space.xl, paddingTop: Space.xl },
  heading: { ...Type.room, marginBottom: Space.l },
  loss: { flexDirection: 'row', gap: Space.m, marginBottom: Space.l },
  dot: { width: 8, height: 8, marginTop: 7, borderRadius: 4, backgroundColor: Colors.green },
  texts: { flex: 1, gap: Space.xs },
  title: { ...Type.row, fontWeight: '600', lineHeight: 22 },
  hint: { ...Type.body, color: Colors.threeFsColor, lineHeight: 20 },
  button: { marginTop: Space.xl, marginBottom: Space.xxl },
  caption: { flexDirection: 'row', alignItems: 'center', gap: Space.m },
  captionText: { ...Type.hint, flexShrink: 1, color: Colors.threeFsColor, textAlign: 'center' },
  line: { flex: 1, minWidth: Space.xl, height: 1, backgroundColor: Colors.borderColor },
  apps: { flexDirection: 'row', justifyContent: 'center', gap: Space.xxl, marginTop: Space.xl },
  app: { width: 96, alignItems: 'center', gap: Space.s },
  icon: { width: 56, height: 56, borderRadius: Radius.tile },
  name: { ...Type.hint, textAlign: 'center' },
})
