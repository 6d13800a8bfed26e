import { type Messages } from '../cloud/messages'
import { type Gateway } from '../gateway/gateway'
import { noticeAbout, type Notice } from '../gateway/notices'

const minute = 60_000
const day = 24 * 60 * minute

/** An ordinary day: minutes after midnight, whose device or task, what happened, and by whom. */
const ordinary: [minutes: number, name: string, messageCode: string, operator?: string][] = [
  [405, 'Up for school', '020192'],
  [406, 'Good morning', '020052', 'Up for school'],
  [438, 'Kitchen light', '010032', 'Anna'],
  [451, 'Front door', '010072', 'Ben'],
  [452, 'Front door contact', '010011'],
  [480, 'Leaving home', '020012', 'Anna'],
  [482, 'Front door', '010072', 'Anna'],
  [790, 'Front door', '010072', 'Emma'],
  [791, 'Hallway motion', '010031'],
  [905, 'Video doorbell', '010131'],
  [1040, 'Air conditioner', '010032', 'Ben'],
  [1130, 'Terrace door', '010011'],
  [1215, 'Film night', '020072', 'Anna'],
  [1330, 'Air conditioner', '010042', 'Ben'],
]

function about(gateway: Gateway, name: string): Omit<Notice, 'messageCode'> | undefined {
  const scene = gateway.scenes.find((other) => other.name === name)
  if (scene) return { messageType: 3, name, smartId: scene.sceneId, zoneId: scene.zoneId }
  const timer = gateway.timers.find((other) => other.name === name)
  if (timer) return { messageType: 4, name, smartId: timer.iftttId }
  const service = [...gateway.services()].find(({ facts }) => facts.svcName === name)
  return service && { messageType: 1, ...noticeAbout(service) }
}

/** The last days, as the cloud remembers them. All but today's messages have been read. */
export function addDemoHistory(gateway: Gateway, messages: Messages) {
  const midnight = new Date().setHours(0, 0, 0, 0)
  for (let ago = 6; ago >= 0; ago--) {
    for (const [minutes, name, messageCode, operator] of ordinary) {
      // No two days are alike to the minute.
      const time = midnight - ago * day + (minutes + ((ago * 7 + minutes) % 13)) * minute
      const notice = about(gateway, name)
      if (!notice || time > Date.now()) continue
      const isLock = notice.serviceId === '2'
      const extData = isLock ? { lockUsername: operator } : undefined
      const message = messages.add(gateway, { ...notice, messageCode, operator, extData }, time)
      if (ago > 0) message.count = 0
    }
  }
}
