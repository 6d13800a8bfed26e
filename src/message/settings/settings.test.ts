/*
 * Checks the pure helpers behind the push settings: time zone texts, the conversion of quiet
 * hours, the order of endpoints and the path of a room.
 */
import { type DevStore, type SvcRecord } from '@/app/store'

import { endpointList, fullPlace } from './deviceSwitches'
import { getTimeZone, quietHours } from './pushInfo'

test.each([
  [-480, 'GMT+0800'],
  [300, 'GMT-0500'],
  [-330, 'GMT+0530'],
  [210, 'GMT-0330'],
  [0, 'GMT-0000'],
])('a phone %i minutes west of Greenwich is in %s', (minutes, zone) => {
  expect(getTimeZone(minutes)).toBe(zone)
})

// The phone is fixed at GMT+08:00. In the third row the shift is 480 - 420 = 60 minutes, so 23:00
// becomes (1380 + 60 + 1440) % 1440 = 0, shown as 00:00. Equal times count as ending the next day,
// and an empty zone means no shift.
test.each([
  ['22:00,22:00', 'GMT+0800', '22:00', '22:00', true],
  ['22:00,23:00', '', '22:00', '23:00', false],
  ['23:00,07:00', 'GMT+07:00', '00:00', '08:00', false],
  ['00:15,07:00', 'GMT+0930', '22:45', '05:30', true],
  ['10:00,23:00', 'GMT-0330', '21:30', '10:30', true],
])('quiet hours %s of %s are shown at GMT+0800', (notDisturbTime, timeZone, ...shown) => {
  const info = { messageType: 6, pushFlag: '1', notDisturbTime, timeZone }
  const { start, end, endsNextDay } = quietHours(info, 'GMT+08:00')
  expect([start, end, endsNextDay]).toEqual(shown)
})

test('endpoints are sorted by type, then by name (Chinese by pronunciation), then by number', () => {
  const service = (svcId: string, svcName: string, ep = 1) =>
    ({ devId: 'a', svcId, svcName, ep }) as SvcRecord
  const services = [
    service('2', 'Door'),
    service('1', '厨房', 10),
    service('1', '厨房', 2),
    service('1', '阳台'),
    service('103', 'Gateway'),
  ]
  // Types are compared as text, which puts "103" between "1" and "2", whereas endpoint numbers are
  // compared as numbers, which puts 2 before 10.
  expect(endpointList(services)).toEqual(['a-2-1', 'a-10-1', 'a-1-1', 'a-1-103', 'a-1-2'])
})

test('the path of a room contains the floor, the room and the sub-room', () => {
  const home = {
    floorlist: [{ floorId: 'f', name: 'First', num: 1 }],
    roomlist: [
      { zoneId: '1', name: 'Suite', floorId: 'f', num: 1 },
      { zoneId: '2', name: 'Bedroom', floorId: 'f', num: 2, isSub: '1', masterZone: '1' },
    ],
  } as unknown as DevStore
  expect(fullPlace('2', home)).toBe('First/Suite/Bedroom')
  // A zone that matches no room gives the text for an unassigned one.
  expect(fullPlace('9', home)).toBe('Not set')
})
