/*
 * Lists the third-party devices and services authorised for the house, with swipe actions to
 * rename or remove them. An action first asks the user, then sends its request while the row is
 * dimmed, and finally calls back to the screen, which reloads the list in the background. The rows
 * don't change the list themselves, so what they show comes from the cloud's latest answer.
 */
import { Image, StyleSheet, View } from 'react-native'

import { DateUtil } from '@/app/utils/dateUtil'
import { captioned, lan_str, withUnit } from '@/i18n'
import {
  Colors,
  EmptyState,
  ImageRegistry,
  ListPage,
  Radius,
  Row,
  Space,
  SwipeRow,
  Text,
  Type,
  UI,
  useBusy,
  usePages,
} from '@/ui'

import { loadDevices, removeDevice, renameDevice, type OauthDevice } from './requests'

const LONGEST_SHOWN = 15
/**
 * Below LONGEST_SHOWN, so a name entered here is shown uncut.
 */
const LONGEST_NEW_NAME = 12
const ACTION_WIDTH = 104

/**
 * A name of 15 characters stays whole; one of 16 is cut to its first 15 plus "...". A missing name
 * gives an empty text.
 */
const shortName = (name = '') =>
  name.length > LONGEST_SHOWN ? `${name.slice(0, LONGEST_SHOWN)}...` : name

/**
 * Expects a time in ms as a number. The row converts it first and leaves the line out unless it is
 * above 0, which also covers a missing time, because Number(undefined) is NaN.
 */
const momentOf = (time: number) =>
  withUnit(DateUtil.getyyyyMMddDate(time), ` ${DateUtil.getLocalTime(time)}`)

/**
 * Asks for a new name. Returns `undefined` if the user cancels. If nothing was typed, shows a toast
 * and returns an empty text.
 */
async function askForName() {
  const prompt = lan_str('device_enter_name')
  const name = await UI.askText({
    title: lan_str('house_modify_name'),
    placeholder: prompt,
    maxLength: LONGEST_NEW_NAME,
  })
  // Cancelling gives undefined rather than an empty text, so it shows no toast.
  if (name === '') UI.Toast(prompt, 2000, true, 'top')
  return name
}

const askToRemove = () =>
  UI.confirm({
    title: lan_str('mine_authorized_device_cancel'),
    bodyText: lan_str('mine_authorized_device_cancel_tip'),
  })

const idOf = ({ id }: OauthDevice) => String(id)

interface DeviceRowProps {
  device: OauthDevice
  onChanged(): void
}

/**
 * Shows one entry and runs its two actions. Name, device id and time are optional in the cloud's
 * answer: a missing id or time drops its line, and a missing picture is replaced by a built-in
 * icon.
 */
function DeviceRow({ device, onChanged }: DeviceRowProps) {
  const { id, name, image, deviceId, oauthTime } = device

  const [isBusy, run] = useBusy()

  async function rename() {
    const wanted = await askForName()
    // Both undefined and the empty text skip the request. The result isn't checked here:
    // renameDevice goes through withErrorToast, and the reload below brings back the name that the
    // cloud holds.
    if (wanted) await run(() => renameDevice(id, wanted))
    onChanged()
  }
  async function remove() {
    if (await askToRemove()) await run(() => removeDevice(id))
    // Reached after a refusal or a failed request as well, so the list is reloaded in those cases
    // too.
    onChanged()
  }

  return (
    <SwipeRow
      name={name ?? ''}
      actions={[
        {
          label: lan_str('mine_authorized_device_name'),
          color: Colors.gray,
          width: ACTION_WIDTH,
          onPress: () => void rename(),
        },
        {
          label: lan_str('mine_authorized_device_cancel'),
          width: ACTION_WIDTH,
          onPress: () => void remove(),
        },
      ]}
    >
      <Row style={[styles.row, isBusy && styles.busy]}>
        <Image
          source={image ? { uri: image } : ImageRegistry.sceneIcon.scene_icon_delete}
          style={styles.picture}
          resizeMode="contain"
        />
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={1}>
            {shortName(name)}
          </Text>
          {!!deviceId && <Text style={styles.hint}>{captioned('device_id', deviceId)}</Text>}
          {Number(oauthTime) > 0 && (
            <Text style={styles.hint}>
              {captioned('mine_authorized_device_time', momentOf(Number(oauthTime)))}
            </Text>
          )}
        </View>
      </Row>
    </SwipeRow>
  )
}

/**
 * List of the third-party devices and services that the user has authorised to access the house.
 * Each can be renamed or removed.
 */
export function AuthorisedDevicesView() {
  // The request takes no page number and returns the whole list, hence the unlimited page size.
  const pages = usePages(loadDevices, { idOf, size: Infinity })
  return (
    <ListPage
      title={lan_str('device_authorized_device')}
      pages={pages}
      canRefresh={false}
      keyExtractor={idOf}
      renderItem={({ item }) => <DeviceRow device={item} onChanged={pages.refreshInBackground} />}
      contentContainerStyle={styles.list}
      empty={
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('home_partition_no_device')}
        />
      }
      trouble={{ picture: ImageRegistry.common.net_no_wan, text: lan_str('home_gw_status_3') }}
    />
  )
}

const styles = StyleSheet.create({
  list: { paddingTop: Space.m },
  row: { paddingVertical: Space.m, backgroundColor: Colors.white },
  busy: { opacity: 0.4 },
  picture: { width: 52, height: 52, borderRadius: Radius.tile },
  texts: { flex: 1, gap: Space.xs },
  name: { ...Type.row, fontWeight: '600' },
  hint: { ...Type.small, color: Colors.threeFsColor },
})
