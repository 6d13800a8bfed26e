import {
  eventText,
  messageText,
  messageValues,
  codesWithShortText,
} from '@/app/notices/messageValues'
import { DateUtil } from '@/app/utils/dateUtil'
import { lan_str } from '@/i18n'
import { type MessageRecord } from '@/platform/bridge'

/** Message of a house, as the cloud stores it. */
export interface HouseMessage extends MessageRecord {
  messageId: string
  /** Above 0 while the message is unread. */
  count?: number | string
  /** Set while the message is pinned to the top of the list. */
  topFlag?: number | string | boolean
}

/** Type filter of a message list: "0" all, "1" alarms, "2" reminders. */
export type AlarmFlag = '0' | '1' | '2'

export const isAlarm = ({ messageCode }: MessageRecord) => !!messageCode?.endsWith('1')

export const isAutomation = ({ messageType }: MessageRecord) =>
  [3, 4, 5].includes(Number(messageType))

export const isSameEndpoint = (one: MessageRecord, other: MessageRecord) =>
  String(one.messageType) === String(other.messageType) &&
  one.deviceId === other.deviceId &&
  String(one.epNum) === String(other.epNum)

export const unreadOf = ({ count }: HouseMessage) => parseInt(String(count ?? 0), 10) || 0

export const timeOf = ({ time }: MessageRecord) => Number(time ?? 0)

export interface ListFilter {
  alarmFlag: AlarmFlag
  /** `startTime` and `endTime` are timestamps in ms. An empty value means no limit. */
  startTime: string
  endTime: string
}

export const matchesFilter = (
  message: MessageRecord,
  { alarmFlag, startTime, endTime }: ListFilter,
) =>
  (alarmFlag === '0' || (alarmFlag === '1') === isAlarm(message)) &&
  timeOf(message) >= Number(startTime) &&
  timeOf(message) <= (Number(endTime) || Infinity)

export const placeNames = ({ floorName, roomName, subRoomName }: MessageRecord) =>
  [floorName, roomName, subRoomName].filter(Boolean).join('/')

export const nameOf = ({ name }: MessageRecord) => name || lan_str('device_unknown')

const inBrackets = (place?: string) => (place ? `[${place}]` : '')

const fullText = (message: MessageRecord, roomName: string, name: string) =>
  messageText(message.messageCode, { ...messageValues(message), roomName, name })

const shortInCenter = ['010201', '010252', '010262']

/**
 * Text of a message in the message centre. The row of a device already shows the device's name and
 * room, so the text omits both. All automation messages share one row, so their texts include the
 * name of the scene, timer or routine, and the room of a scene.
 */
export function centerText(message: MessageRecord): string {
  if (shortInCenter.includes(message.messageCode)) return eventText(message)
  if (!isAutomation(message)) return fullText(message, '', '')
  const place = Number(message.messageType) === 3 ? placeNames(message) : ''
  return fullText(message, inBrackets(place), nameOf(message))
}

const TOLD_BY_TASK = '020041'

/** Text of an automation message, shown below the name of its scene, timer or routine. */
export const automationText = (message: MessageRecord): string =>
  codesWithShortText.has(message.messageCode) && message.messageCode !== TOLD_BY_TASK
    ? eventText(message)
    : fullText(message, inBrackets(message.roomName), nameOf(message))

export const whenText = (message: MessageRecord, style?: { hasUnits: boolean }) =>
  DateUtil.dealTodayYesterdayLastyearDate(timeOf(message), style)
