import { Image, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { gatewayModel } from '@/house'
import { lan_str, type TextKey } from '@/i18n'
import { Button, Page, Space, Text, Type } from '@/ui'

import { showNotice } from './notice'
import { notices } from './useNewGateway'

/** What a panel says of itself, piece by piece. */
const paragraphs = (isSmall: boolean): TextKey[][] => [
  [
    'vudavo_welcome_2_1',
    'vudavo_welcome_2_2',
    'vudavo_welcome_2_3',
    'vudavo_welcome_2_4',
    'vudavo_welcome_2_5',
  ],
  ['vudavo_welcome_3_1', 'vudavo_welcome_2_2', isSmall ? 'vudavo_welcome_3_2' : 'zuzezi_welcome_1'],
  ['vudavo_welcome_2_4', isSmall ? 'vudavo_welcome_4' : 'zuzezi_welcome_2'],
]
const ownWords: TextKey[] = ['vudavo_welcome_2_2', 'vudavo_welcome_2_4']

/** A new wall panel introduces itself. */
export function PanelGuideView({ route }: ScreenProps<'VudavO_Add_Guide'>) {
  const { canAddWithChild, ...panel } = route.params
  const { devType, deviceId } = panel
  const isSmall = devType === 'gwq48'
  const { top } = useSafeAreaInsets()

  async function start() {
    if (canAddWithChild) return NavigationService.navigate('Add_GW_Create_Child', panel)
    if ((await showNotice(notices.found, panel)) !== 'agreed') return
    const gwInfo = { devId: deviceId, devType }
    NavigationService.navigate('AddGW_CreateHouse', { ...panel, gwInfo })
  }

  return (
    <Page
      contentStyle={[styles.content, { paddingTop: top + Space.xxl }]}
      foot={<Button label={lan_str('experience_gateway_start')} onPress={() => void start()} />}
    >
      <Image source={gatewayModel(devType).picture} style={styles.picture} resizeMode="contain" />
      <Text role="heading" style={styles.title}>
        {lan_str(isSmall ? 'vudavo_welcome_1' : 'zuzezi_add')}
      </Text>
      {paragraphs(isSmall).map((pieces) => (
        <Text key={pieces[0]} style={styles.text}>
          {pieces.map((key) => (
            <Text key={key} style={ownWords.includes(key) && styles.own}>
              {lan_str(key)}
            </Text>
          ))}
        </Text>
      ))}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { gap: Space.l, paddingHorizontal: Space.xl },
  picture: { alignSelf: 'center', width: 160, height: 160 },
  title: { ...Type.title, textAlign: 'center' },
  text: { ...Type.body, lineHeight: 22 },
  own: { fontWeight: '700' },
})
