import { type SvcRecord } from '@/app/store'
import { DateUtil } from '@/app/utils/dateUtil'
import { lan_str, lan_str_of } from '@/i18n'
import { type MessageRecord } from '@/platform/bridge'
import { type TileContent } from '@/ui'

/** Unread alarm of a sensor. */
export interface Alarm {
  devId: string
  name: string
  text: string
}

/** Codes of messages from locks, for which the tile has no text. */
const codesWithoutText = ['010191', '010201']

function alarmOf(message: MessageRecord, { devId, svcName = '' }: SvcRecord): Alarm {
  const { messageCode, time = 0 } = message
  const clock = DateUtil.getLocalTime(time).slice(0, 5)
  const text = codesWithoutText.includes(messageCode)
    ? ''
    : lan_str_of(`message_home_${messageCode}`, { time: clock })
  return { devId, name: svcName, text }
}

const isFrom =
  ({ deviceId, epNum }: MessageRecord) =>
  ({ devId, ep }: SvcRecord) =>
    devId === deviceId && String(ep) === String(epNum)

/** Sensors also report that they were armed or disarmed: those messages are no alarms. */
const isAlarm = ({ messageCode }: MessageRecord) => messageCode?.[5] === '1'

/**
 * The oldest or newest unread alarm; undefined if it isn't from one of the tile's sensors. The tile
 * starts with the oldest, and shows the newest after a reconnect.
 */
export function unreadAlarm(
  messages: MessageRecord[],
  services: SvcRecord[],
  which: 'oldest' | 'newest' = 'oldest',
): Alarm | undefined {
  const sorted = messages.filter(isAlarm).sort((a, b) => Number(a.time) - Number(b.time))
  const message = sorted.at(which === 'oldest' ? 0 : -1)
  const service = message && services.find(isFrom(message))
  return service && alarmOf(message, service)
}

/** Alarm for the first pushed message that comes from one of the tile's sensors. */
export function pushedAlarm(messages: MessageRecord[], services: SvcRecord[]): Alarm | undefined {
  for (const message of messages) {
    const service = services.find(isFrom(message))
    if (service && isAlarm(message)) return alarmOf(message, service)
  }
  return undefined
}

const scans = {
  loading: 'device_scanning',
  allright: 'device_safety',
} as const

/** Stage of the scan animation that a tap starts. */
export type Scan = keyof typeof scans

/**
 * Content of the security tile. An alarm has priority over all other content, as long as all
 * sensors are online.
 */
export function securityFace(
  own: { name: string; face: TileContent },
  services: SvcRecord[],
  { alarm, scan }: { alarm?: Alarm; scan?: Scan },
): { name: string; face: TileContent } {
  if (own.face.state !== 'online') return own
  if (alarm && services.some(({ devId }) => devId === alarm.devId)) {
    const name = alarm.name || own.name
    if (alarm.text) {
      return { name, face: { state: 'warning', text: alarm.text, isUrgent: true } }
    }
    return { name, face: own.face }
  }
  if (!scan) return own
  return { name: own.name, face: { state: scan, text: lan_str(scans[scan]), backgroundOpacity: 1 } }
}
