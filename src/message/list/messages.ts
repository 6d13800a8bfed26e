import {
  eventText,
  messageText,
  messageValues,
  codesWithShortText,
} from '@/app/notices/messageValues'
import { DateUtil } from '@/app/utils/dateUtil'
import { lan_str } from '@/i18n'
import { type MessageRecord } from '@/platform/bridge'

/** A message as the cloud keeps it for a house. */
export interface HouseMessage extends MessageRecord {
  messageId: string
  /** Above 0 until somebody has read it. */
  count?: number | string
  /** Set while it is pinned to the top. */
  topFlag?: number | string | boolean
}

/** Which messages a list shows: "0" all, "1" alarms, "2" reminders. */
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

/** The kind and the time that a list is narrowed to. */
export interface ListFilter {
  alarmFlag: AlarmFlag
  /** Empty for no bound, as the other end. */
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

/** Device rows of the message centre say themselves where and what; all scenes and tasks share one. */
export function centerText(message: MessageRecord): string {
  if (shortInCenter.includes(message.messageCode)) return eventText(message)
  if (!isAutomation(message)) return fullText(message, '', '')
  const place = Number(message.messageType) === 3 ? placeNames(message) : ''
  return fullText(message, inBrackets(place), nameOf(message))
}

const TOLD_BY_TASK = '020041'

/** The text of a scene or task below its own name. */
export const automationText = (message: MessageRecord): string =>
  codesWithShortText.has(message.messageCode) && message.messageCode !== TOLD_BY_TASK
    ? eventText(message)
    : fullText(message, inBrackets(message.roomName), nameOf(message))

export const whenText = (message: MessageRecord, style?: { hasUnits: boolean }) =>
  DateUtil.dealTodayYesterdayLastyearDate(timeOf(message), style)
