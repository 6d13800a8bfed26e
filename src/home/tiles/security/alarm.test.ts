import { type SvcRecord } from '@/app/store'
import { type TileContent } from '@/ui'

import { unreadAlarm, pushedAlarm, securityFace } from './alarm'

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

test('the oldest unread alarm is told, if it is from here', () => {
  const unread = [
    // Armed and disarmed.
    message('a', '010012', at - 1),
    message('a', '010022', at + 3),
    message('b', '010061', at + 2),
    message('a', '010061'),
    message('b', '010031', at + 1),
  ]
  expect(unreadAlarm(unread, [sensor('a'), sensor('b')])).toEqual(smoke)
  expect(unreadAlarm(unread, [sensor('b')])).toBeUndefined()
  expect(unreadAlarm(unread, [sensor('a'), sensor('b')], 'newest')?.devId).toBe('b')
})

test('of a push, the first alarm of a sensor on the tile counts', () => {
  const services = [sensor('a'), sensor('b')]
  const others = [message('door', '010011'), message('a', '010012')]
  expect(pushedAlarm(others, services)).toBeUndefined()
  expect(pushedAlarm([...others, message('a', '010061')], services)).toEqual(smoke)
})

test('an alarm is never covered by the look around, and only shown while the sensors answer', () => {
  const guarded: { name: string; face: TileContent } = {
    name: 'Security',
    face: { state: 'online', text: 'Guarded' },
  }
  const told = (own: typeof guarded, more: Parameters<typeof securityFace>[2]) => {
    const { name, face } = securityFace(own, [sensor('a')], more)
    return `${name}: ${face.state} ${face.text}`
  }
  expect(told(guarded, { scan: 'allright' })).toBe('Security: allright No exceptions')
  expect(told(guarded, { alarm: smoke, scan: 'allright' })).toBe(
    'Sensor a: warning 21:04 detected smoke',
  )
  expect(told(guarded, { alarm: { ...smoke, text: '' } })).toBe('Sensor a: online Guarded')
  expect(told(guarded, { alarm: { ...smoke, devId: 'z' } })).toBe('Security: online Guarded')
  const offline = { ...guarded, face: { state: 'offline', text: 'Offline' } as const }
  expect(told(offline, { alarm: smoke, scan: 'loading' })).toBe('Security: offline Offline')
})
