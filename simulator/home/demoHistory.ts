import { type Messages } from '../cloud/messages'
import { type Gateway } from '../gateway/gateway'
import { deviceMessage, type MessageDraft } from '../gateway/messageDrafts'
import { pictures } from '../pictures'
import { idOf } from '../tasks/smart'

const minute = 60_000
const day = 24 * 60 * minute

type Event = [minutes: number, name: string, messageCode: string, operator?: string]

/** Messages of an ordinary day: minutes after midnight, device or task, event, and operator. */
const ordinary: Event[] = [
  [405, 'Up for school', '020192'],
  [406, 'Good morning', '020052', 'Up for school'],
  [438, 'Kitchen light', '010042', 'Anna'],
  [451, 'Front door', '010072', 'Ben'],
  [480, 'Leaving home', '020012', 'Anna'],
  [482, 'Front door', '010072', 'Anna'],
  [790, 'Front door', '010072', 'Emma'],
  [791, 'Light in the hallway', '020202'],
  [905, 'Video doorbell', '010131'],
  [907, 'Front door camera', '010151'],
  [1040, 'Air conditioner', '010032', 'Ben'],
  [1215, 'Film night', '020072', 'Anna'],
  [1330, 'Air conditioner', '010042', 'Ben'],
]

/** Number of days ago → additional messages of that day. */
const unusual: Record<number, Event[]> = {
  0: [[62, 'Cellar ventilation', '010242']],
  1: [[1275, 'Guest door', '010181']],
  2: [[700, 'Terrace door', '010011']],
  4: [
    [1088, 'Under the sink', '010041'],
    [1089, 'Water on the floor', '020202'],
  ],
  5: [[1148, 'Smoke alarm', '010061']],
}

const lists = { scenes: 3, timers: 4, routines: 5 } as const

function noticeOf(
  gateway: Gateway,
  [, name, messageCode, operator]: Event,
): MessageDraft | undefined {
  for (const [list, messageType] of Object.entries(lists)) {
    const task = gateway[list as keyof typeof lists].find((other) => other.name === name)
    if (task) return { messageType, name, smartId: idOf(task), messageCode, operator }
  }
  const service = [...gateway.services()].find(({ facts }) => facts.svcName === name)
  return service && deviceMessage(service, messageCode, operator)
}

/** Fills the cloud with messages of the past week. All messages except today's are marked as read. */
export function addDemoHistory(gateway: Gateway, messages: Messages) {
  const midnight = new Date().setHours(0, 0, 0, 0)
  for (let ago = 6; ago >= 0; ago--) {
    const events = [...ordinary, ...(unusual[ago] ?? [])].sort(([a], [b]) => a - b)
    for (const event of events) {
      const [minutes, name, messageCode] = event
      // Shift the times by some minutes, so that the days differ.
      const time = midnight - ago * day + (minutes + ((ago * 7 + minutes) % 13)) * minute
      const notice = noticeOf(gateway, event)
      if (!notice || time > Date.now()) continue
      if (name === 'Front door camera' && ago % 2) notice.extData = pictures.alarmClip
      // Code 010242 means that a device has gone offline. Such messages have type 2 (device
      // status).
      if (messageCode === '010242') notice.messageType = 2
      const message = messages.add(gateway, notice, time)
      if (ago > 0) message.count = 0
    }
  }
}
