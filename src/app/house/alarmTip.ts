import { lan_str, lan_str_of, type TextValues } from '@/i18n'
import { type MessageRecord } from '@/platform/bridge'
import { UI } from '@/ui'

import { NavigationService } from '../navigation/navigationService'

const SHOWN = 3000
const SCENE = 3

type Extra = Partial<Record<string, string | number>>
type Fill = (extra: Extra) => TextValues

const lockUser: Fill = ({ lockUsername: user }) => ({ user })
const lockKey: Fill = ({ lockKeyId: user }) => ({ user })
const operator: Fill = ({ operator }) => ({ operator })
const service: Fill = ({ serviceName, lockUsername: user }) => ({ serviceName, user })
const opened: Fill = ({ percent = '' }) => ({ degree: percent === '' ? '' : `${percent}%` })
const place: Fill = ({ operator, ...extra }) => {
  const names = [extra.operaterFloorName, extra.operaterRoomName, extra.operaterSubRoomName]
  return {
    operator,
    operaterRoomName: names.filter(Boolean).join('/') || lan_str('device_unpartitioned'),
  }
}

/** What the further data of a message add to its text, and the codes that they add it to. */
const fillings: [fill: Fill, codes: string][] = [
  [lockUser, '010072 010082 010092 010102 010152'],
  [opened, '010062'],
  [lockKey, '010162 010172 010182 010192'],
  [
    operator,
    '010201 010221 010231 010252 020011 020012 020021 020031 020032 020052 020062 020072 020092 ' +
      '020102 020112 020122 020132 020152 020172 020182',
  ],
  [({ buttonName: operator }) => ({ operator }), '010222'],
  [service, '020022 020042 020082 020102 020142 020162'],
  [({ customMessage: operator }) => ({ operator }), '020041'],
  [place, '010262 020011 020012'],
]

/** Codes whose text leaves out the room and the name, which stand in the title. */
const shortened = new Set(
  (
    '010201 010231 010252 010262 020011 020012 020021 020022 020031 020032 020041 020042 020052 ' +
    '020062 020072 020082 020092 020102 020112 020122 020132 020142 020152 020162 020172 020182 ' +
    '020192 020202'
  ).split(' '),
)

function extraOf({ extData }: MessageRecord): Extra | undefined {
  if (typeof extData !== 'string') return extData as Extra | undefined
  try {
    return JSON.parse(extData) ?? undefined
  } catch {
    return undefined
  }
}

const isGiven = ([, value]: [string, unknown]) => value !== undefined && value !== ''

export function alarmTitle(message: MessageRecord): string {
  const { floorName = '', roomName = '', subRoomName = '', name } = message
  const where = floorName + roomName + subRoomName
  const isPlaceless = !where && Number(message.messageType) === SCENE
  const prefix = isPlaceless ? '' : `[${where || lan_str('device_unpartitioned')}]`
  return [prefix, name].filter(Boolean).join(' ')
}

export function alarmText(message: MessageRecord): string {
  const code = message.messageCode
  const values: TextValues = {
    time: '',
    roomName: '',
    name: '',
    operator: message.operator ?? '',
    user: '',
    degree: '',
    serviceName: '',
    operaterRoomName: '',
  }
  const extra = extraOf(message)
  for (const [fill, codes] of extra ? fillings : []) {
    if (!codes.includes(code)) continue
    Object.assign(values, Object.fromEntries(Object.entries(fill(extra!)).filter(isGiven)))
  }
  return lan_str_of(`message_${code}${shortened.has(code) ? '_inside' : ''}`, values)
}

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
