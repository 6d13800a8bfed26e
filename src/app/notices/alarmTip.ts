import { lan_str } from '@/i18n'
import { type MessageRecord } from '@/platform/bridge'
import { UI } from '@/ui/overlays'

import { NavigationService } from '../navigation/navigationService'

import { messageText, messageValues } from './messageValues'

const SHOWN = 3000
const SCENE = 3

/** Codes whose text leaves out the room and the name, which stand in the title. */
const shortened = new Set(
  (
    '010201 010231 010252 010262 020011 020012 020021 020022 020031 020032 020041 020042 020052 ' +
    '020062 020072 020082 020092 020102 020112 020122 020132 020142 020152 020162 020172 020182 ' +
    '020192 020202'
  ).split(' '),
)

export function alarmTitle(message: MessageRecord): string {
  const { floorName, roomName, subRoomName, name } = message
  const where = [floorName, roomName, subRoomName].filter(Boolean).join('')
  const isPlaceless = !where && Number(message.messageType) === SCENE
  const prefix = isPlaceless ? '' : `[${where || lan_str('device_unpartitioned')}]`
  return [prefix, name].filter(Boolean).join(' ')
}

export const alarmText = (message: MessageRecord): string =>
  messageText(
    `${message.messageCode}${shortened.has(message.messageCode) ? '_inside' : ''}`,
    messageValues(message),
  )

const cameraHistories = { '45': 'LCMessageDetail', '55': 'Eques_Message_Detail' } as const

/** The message history of the device that an alarm is about. */
function openHistory(message: MessageRecord) {
  const { serviceId = '', name: titleName, deviceId: devId, smartId = '' } = message
  const common = { titleName, devId, routeName: 'Message' }
  const camera = cameraHistories[serviceId as keyof typeof cameraHistories]
  if (camera) {
    NavigationService.navigate(camera, { ...common, messageType: '1', epNum: '1', smartId: '' })
    return
  }
  NavigationService.navigate('MessageDevDetail', {
    ...common,
    messageType: message.messageType,
    epNum: parseInt(String(message.epNum), 10),
    smartId,
    alarmFlag: '1',
  })
}

/** Tells of an alarm that arrives while the app is in use. */
export function showAlarmMessTipView(message: MessageRecord) {
  const tip = new UI.TopTipView({
    title: alarmTitle(message),
    bodyText: alarmText(message),
    onPress: () => openHistory(message),
  })
  tip.open()
  setTimeout(() => tip.close(), SHOWN)
}
