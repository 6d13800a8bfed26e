/*
 * Checks how an alarm is picked from unread or pushed messages, and how it competes with the scan
 * animation for the security tile. The fixtures share one base time, so `smoke` is the alarm
 * expected from each message of sensor `a` with code 010061 at that time.
 */
import { type SvcRecord } from '@/app/store'
import { type TileContent } from '@/ui'

import { unreadAlarm, pushedAlarm, securityFace } from './alarm'

/**
 * Built from local time parts, to match the clock '21:04' in `smoke`.
 */
const at = new Date(2025, 4, 17, 21, 4).getTime()
const message = (deviceId: string, messageCode: string, time = at) => ({
  messageType: '1',
  deviceId,
  epNum: '1',
  messageCode,
  time,
})
const sensor = (devId: string, more: object = {}): SvcRecord => ({
  ...{ devId, ep: 1, svcId: '16', devType: 'Ee', state: '1' },
  ...{ svcName: `Sensor ${devId}`, zone: 'kitchen', shortcut: 1 },
  ...more,
})
const smoke = { devId: 'a', name: 'Sensor a', text: '21:04 detected smoke' }

test('the oldest unread alarm is shown if it is from a sensor of the tile', () => {
  const unread = [
    // The next two messages are no alarms: they report that the sensor was armed and disarmed.
    message('a', '010012', at - 1),
    message('a', '010022', at + 3),
    message('b', '010061', at + 2),
    message('a', '010061'),
    message('b', '010031', at + 1),
  ]
  // Messages are listed out of order. Sorted by time, the alarms are `a` at +0, `b` at +1 and `b`
  // at +2.
  expect(unreadAlarm(unread, [sensor('a'), sensor('b')])).toEqual(smoke)
  // The oldest alarm is chosen before the sensors are compared, so the alarms of `b` don't step in
  // for that of `a`.
  expect(unreadAlarm(unread, [sensor('b')])).toBeUndefined()
  expect(unreadAlarm(unread, [sensor('a'), sensor('b')], 'newest')?.devId).toBe('b')
})

test('the first pushed alarm of a sensor of the tile is shown', () => {
  const services = [sensor('a'), sensor('b')]
  // One has an alarm code but an unknown device, the other a known sensor but no alarm code.
  const others = [message('door', '010011'), message('a', '010012')]
  expect(pushedAlarm(others, services)).toBeUndefined()
  expect(pushedAlarm([...others, message('a', '010061')], services)).toEqual(smoke)
})

test('an alarm comes before the scan animation, but is hidden while a sensor is offline', () => {
  const armed: { name: string; face: TileContent } = {
    name: 'Security',
    face: { state: 'online', text: 'Guarded' },
  }
  const textOf = (own: typeof armed, more: Parameters<typeof securityFace>[2]) => {
    const { name, face } = securityFace(own, [sensor('a')], more)
    return `${name}: ${face.state} ${face.text}`
  }
  expect(textOf(armed, { scan: 'allright' })).toBe('Security: allright No exceptions')
  expect(textOf(armed, { alarm: smoke, scan: 'allright' })).toBe(
    'Sensor a: warning 21:04 detected smoke',
  )
  // An alarm without text still puts the sensor's name on the tile, but keeps the tile's own face.
  expect(textOf(armed, { alarm: { ...smoke, text: '' } })).toBe('Sensor a: online Guarded')
  expect(textOf(armed, { alarm: { ...smoke, devId: 'z' } })).toBe('Security: online Guarded')
  const offline = { ...armed, face: { state: 'offline', text: 'Offline' } as const }
  expect(textOf(offline, { alarm: smoke, scan: 'loading' })).toBe('Security: offline Offline')
})
