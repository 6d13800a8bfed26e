import { type Messages } from '../cloud/messages'
import { type Gateway } from '../gateway/gateway'
import { deviceMessage, type MessageDraft } from '../gateway/messageDrafts'

const day = 86_400_000
const operators = ['Olivia', 'Max', '']

/** Scenes, timers and routines that no longer exist, but still have messages. */
const tasks = [
  { messageType: 3, messageCode: '020012', name: 'Good morning', smartId: '9001' },
  { messageType: 4, messageCode: '020192', name: 'Water the plants', smartId: '9002' },
  { messageType: 5, messageCode: '020202', name: 'Light in the hallway', smartId: '9003' },
]

/**
 * Generates an endless series of messages: in each round, one for every device that can have
 * messages, then one for every task.
 */
function* happenings(gateway: Gateway): Generator<MessageDraft> {
  for (let round = 0; ; round++) {
    const operator = operators[round % operators.length]
    for (const service of gateway.services()) {
      const codes = Object.values(service.type.messageCodes ?? {})
      const code = codes[round % codes.length]
      if (code) yield deviceMessage(service, code, operator)
    }
    for (const task of tasks) yield { ...task, operator }
  }
}

/**
 * Adds `count` messages, spread evenly over the past `days` days. Messages of the past 24 hours are
 * unread.
 */
export function addHistory(gateway: Gateway, messages: Messages, count: number, days: number) {
  const now = Date.now()
  let number = count
  for (const notice of happenings(gateway)) {
    if (--number < 0) return
    const time = now - Math.round(((number + 0.5) / count) * days * day)
    const message = messages.add(gateway, notice, time)
    if (now - time > day) message.count = 0
  }
}
