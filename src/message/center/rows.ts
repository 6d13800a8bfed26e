import { isAlarm, isAutomation, timeOf, unreadOf, type HouseMessage } from '../list/messages'

/**
 * Row of the message centre. It stands for all messages of an endpoint, or for all automation
 * messages, and shows the newest of them.
 */
export interface MessageRow {
  key: string
  message: HouseMessage
  isAutomation: boolean
  /**
   * Ids of the messages to which the row's actions apply (mark as read, pin, delete). For an
   * endpoint, these are all its loaded messages; for the row of automation messages, only the
   * newest message.
   */
  ids: string[]
  unread: number
  hasAlarm: boolean
  isPinned: boolean
}

const AUTOMATION = 'automation'

const newestFirst = (a: HouseMessage, b: HouseMessage) => timeOf(b) - timeOf(a)

function rowOf(key: string, messages: HouseMessage[]): MessageRow {
  const sorted = [...messages].sort(newestFirst)
  const message = sorted[0]!
  const isOfTasks = key === AUTOMATION
  return {
    key,
    message,
    isAutomation: isOfTasks,
    ids: (isOfTasks ? [message] : sorted).map(({ messageId }) => String(messageId)),
    unread: unreadIn(messages),
    hasAlarm: !isOfTasks && messages.some(isAlarm),
    isPinned: !!Number(message.topFlag),
  }
}

/** System messages of a device are neither shown nor counted. */
const isSystem = ({ messageType }: HouseMessage) => Number(messageType) === 2

export const unreadIn = (messages: HouseMessage[]) =>
  messages.reduce((sum, message) => sum + (isSystem(message) ? 0 : unreadOf(message)), 0)

const keyOf = (message: HouseMessage) =>
  isAutomation(message) ? AUTOMATION : `${message.deviceId}_${message.epNum}`

/**
 * Groups messages into the rows of the message centre. Pinned rows come first; apart from that,
 * rows are sorted by their newest message, newest first.
 */
export function rowsOf(messages: HouseMessage[]): MessageRow[] {
  const groups = new Map<string, HouseMessage[]>([[AUTOMATION, []]])
  for (const message of messages) {
    if (isSystem(message)) continue
    const key = keyOf(message)
    const group = groups.get(key)
    if (group) group.push(message)
    else groups.set(key, [message])
  }
  return [...groups]
    .filter(([, group]) => group.length)
    .map(([key, group]) => rowOf(key, group))
    .sort((a, b) => Number(b.isPinned) - Number(a.isPinned) || newestFirst(a.message, b.message))
}
