import { lan_str, lan_str_of, withRTLMark, withUnit, type TextValues } from '@/i18n'
import { type MessageRecord } from '@/platform/bridge'

import { parseJson } from '../store/values'

type Extra = Partial<Record<string, string | number>>
type Fill = (extra: Extra) => TextValues

const lockUser: Fill = ({ lockUsername: user }) => ({ user })
const lockUserOrKey: Fill = ({ lockUsername, lockKeyId }) => ({ user: lockUsername || lockKeyId })
const lockKey: Fill = ({ lockKeyId: user }) => ({ user })
const operator: Fill = ({ operator }) => ({ operator })
const service: Fill = ({ serviceName, lockUsername: user }) => ({ serviceName, user })
const opened: Fill = ({ percent }) => ({
  degree: (percent ?? '') === '' ? '' : withUnit(percent!, '%'),
})
const place: Fill = ({ operator, ...extra }) => {
  const names = [extra.operaterFloorName, extra.operaterRoomName, extra.operaterSubRoomName]
  return {
    operator,
    operaterRoomName: names.filter(Boolean).join('/') || lan_str('device_unpartitioned'),
  }
}

/**
 * Functions that take placeholder values from a message's `extData`, each with the message codes
 * for which it is used.
 */
const fillings: [fill: Fill, codes: string][] = [
  [lockUser, '010072 010082 010092 010102 010152'],
  [lockUserOrKey, '010332 010342 010352 010362'],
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

const isNotEmpty = ([, value]: [string, unknown]) => (value ?? '') !== ''

/**
 * Values for the placeholders in a message's text. They come from the message's own fields, and
 * from those fields of `extData` that belong to its message code.
 */
export function messageValues(message: MessageRecord): TextValues {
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
  const extra = parseJson<Extra>(message.extData)
  for (const [fill, codes] of extra ? fillings : []) {
    if (!codes.includes(message.messageCode)) continue
    Object.assign(values, Object.fromEntries(Object.entries(fill(extra!)).filter(isNotEmpty)))
  }
  return values
}

/** Text of a message, without the gaps and the leading colon that empty placeholders leave. */
export function messageText(key: string, values: TextValues): string {
  const text = lan_str_of(`message_${key}`, values)
    .replace(/\s+/g, ' ')
    .replace(/ (?=[:：])/g, '')
    .replace(/^[\s:：]+/, '')
    .trim()
  return text && withRTLMark(text)
}

/**
 * Message codes that also have a short text, without the room and the device's name. The short text
 * is used where room and device are shown beside it.
 */
export const codesWithShortText = new Set(
  (
    '010201 010231 010252 010262 020011 020012 020021 020022 020031 020032 020041 020042 020052 ' +
    '020062 020072 020082 020092 020102 020112 020122 020132 020142 020152 020162 020172 020182 ' +
    '020192 020202'
  ).split(' '),
)

/** Text of an event, for places that show the room and the device beside the text. */
export function eventText(message: MessageRecord): string {
  const { messageCode } = message
  const values = messageValues(message)
  if (!codesWithShortText.has(messageCode)) return messageText(messageCode, values)
  // The Chinese text uses the placeholder `name` for the service.
  return messageText(`${messageCode}_inside`, { ...values, name: values.serviceName })
}
