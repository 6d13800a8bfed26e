import { lan_str } from '@/i18n'
import { type MessageRecord } from '@/platform/bridge'
import { UI } from '@/ui/overlays'

import { NavigationService } from '../navigation/navigationService'

import { openCameraHistory } from './cameraHistories'
import { eventText } from './messageValues'

const SHOWN = 3000
const SCENE = 3

export function alarmTitle(message: MessageRecord): string {
  const { floorName, roomName, subRoomName, name } = message
  const where = [floorName, roomName, subRoomName].filter(Boolean).join('')
  const isPlaceless = !where && Number(message.messageType) === SCENE
  const prefix = isPlaceless ? '' : `[${where || lan_str('device_unpartitioned')}]`
  return [prefix, name].filter(Boolean).join(' ')
}

/** Opens the message history of the device that raised the alarm. */
function openHistory(message: MessageRecord) {
  const { serviceId = '', name: titleName, deviceId: devId, smartId = '' } = message
  const common = { titleName, devId, routeName: 'Message' } as const
  // Closes open sheets, as they would cover the page.
  UI.closeModals()
  if (openCameraHistory(serviceId, common)) return
  NavigationService.navigate('MessageDevDetail', {
    ...common,
    messageType: message.messageType,
    epNum: parseInt(String(message.epNum), 10),
    smartId,
    alarmFlag: '1',
    // Clears the parameter: a history page that is open already would otherwise keep the old id,
    // and delete that message when the user clears the history.
    itemMessageId: undefined,
  })
}

/** Texts of the open banners. */
const openTips = new Set<string>()

/**
 * Banner for an alarm that arrives while the app is in use. Its event may arrive twice, but the
 * banner opens once.
 */
export function showAlarmMessTipView(message: MessageRecord) {
  const texts = { title: alarmTitle(message), bodyText: eventText(message) }
  const key = JSON.stringify(texts)
  if (openTips.has(key)) return
  openTips.add(key)
  const tip = new UI.TopTipView({ ...texts, onPress: () => openHistory(message) })
  tip.open()
  setTimeout(() => {
    openTips.delete(key)
    tip.close()
  }, SHOWN)
}
