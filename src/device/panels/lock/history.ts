import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { messageText, messageValues } from '@/app/notices/messageValues'
import { parseJson } from '@/app/store/values'
import { DateUtil } from '@/app/utils/dateUtil'
import { lan_str, shortDay } from '@/i18n'
import { type MessageRecord } from '@/platform/bridge'
import { findPicture } from '@/ui'

const MAX_MESSAGES = 4

const key = ({ messageCode, time }: MessageRecord) => `${messageCode} ${time}`

/**
 * Merges two lists of messages and returns the newest ones without duplicates, as a message may
 * arrive both as an event and with the loaded list.
 */
export function mergeMessages(messages: MessageRecord[], others: MessageRecord[]): MessageRecord[] {
  const all = new Map([...messages, ...others].map((message) => [key(message), message]))
  return [...all.values()].sort((a, b) => Number(b.time) - Number(a.time)).slice(0, MAX_MESSAGES)
}

export async function latestMessages({ devId, epNum }: { devId: string; epNum: number }) {
  const data = await dataOrUndefined(
    HttpClient.get<{ histories?: MessageRecord[] }>('/iot/v7/device/history', {
      deviceId: devId,
      epNum,
      startTime: '',
      endTime: '',
      pageSize: MAX_MESSAGES,
      dataType: '1',
      alarmFlag: '0',
    }),
  )
  return data && (data.histories ?? [])
}

/**
 * Message codes that use the picture of another code. All others have a picture of their own, or
 * none.
 */
const pictures: Record<string, string> = Object.fromEntries(
  [
    [
      '010072',
      '010082 010092 010102 010112 010152 010162 010172 010182 010192 010332 010342 010352 010362',
    ],
    ['010101', '010091'],
    ['010141', '010131'],
    ['0103032', '010202'],
    ['0103022', '010212'],
    ['010252', '010262 020072 020082 020132 020142'],
  ].flatMap(([picture = '', codes = '']) => codes.split(' ').map((code) => [code, picture])),
)

export const pictureOfMessage = ({ messageCode }: MessageRecord) =>
  findPicture('deviceIcon', `icon_lock_${pictures[messageCode] ?? messageCode}`)

/**
 * Codes of messages that have a second text, which also names a person, such as the one who opened
 * the door. The second text is used if the message contains data about the person.
 */
const codesWithPerson =
  '010201 010252 020011 020012 020021 020031 020032 020041 020052 020062 020072 020092 020102 ' +
  '020112 020122 020132 020152 020172 020182'

/** Text of a message for the history of a single device. It doesn't repeat the name of the device. */
export function textOfMessage(message: MessageRecord): string {
  const { messageCode, extData } = message
  const isByWhom = codesWithPerson.includes(messageCode) && !!parseJson(extData)
  const text = messageText(isByWhom ? `${messageCode}_inside` : messageCode, messageValues(message))
  return text.charAt(0).toUpperCase() + text.slice(1)
}

export function dayOfMessage({ time }: MessageRecord): string {
  const day = DateUtil.getToday(Number(time))
  return day === DateUtil.getToday(Date.now()) ? lan_str('smart_today') : shortDay(day.slice(-5))
}
