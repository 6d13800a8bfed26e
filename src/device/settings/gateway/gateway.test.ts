/*
 * Checks three pure functions behind the gateway settings: which endpoints a room change covers,
 * how the host value is split, and how reported time zones map to known cities. No rendering or
 * device is involved.
 */
import { type SvcRecord } from '@/app/store'
import { timeZoneOf } from '@/app/utils/timeZones'

import { roomChanges } from '../identity/changes'

import { hostOf } from './facts'

/**
 * `more` is spread last, so it overrides defaults such as the empty zone.
 */
const endpoint = (ep: number, more: object = {}): SvcRecord => ({
  ...{ devId: 'gw', ep, svcId: '103', devType: 'gwq41', state: '1', zone: '' },
  ...more,
})

test('setting a room moves the shown endpoint, and with roomAutoLink also those without a room', () => {
  const moved = (...records: [SvcRecord, ...SvcRecord[]]) =>
    roomChanges(records[0], records, 'hall').map(({ endpoint }) => endpoint)
  const others = [endpoint(2), endpoint(3, { zone: 'kitchen' })]
  expect(moved(endpoint(1, { zone: 'attic' }), ...others)).toEqual([1])
  expect(moved(endpoint(1, { zone: 'attic', roomAutoLink: '1' }), ...others)).toEqual([1, 2])
})

// A missing address is fine, but a third part makes the whole value invalid, so even the
// valid-looking 'AB12' is dropped.
test.each([
  ['', '', ''],
  ['AB12', 'AB12', ''],
  ['AB12#192.168.1.2', 'AB12', '192.168.1.2'],
  ['AB12#192.168.1.2#x', '', ''],
])('the host value "%s" is parsed as gateway "%s" at "%s"', (value, mainGwId, mainGwIp) => {
  expect(hostOf(value)).toEqual({ mainGwId, mainGwIp })
})

test('time zones of gateways are mapped to the cities that the app knows', () => {
  expect(timeZoneOf('Asia/Shanghai,CST-8')?.en).toBe('Asia/Beijing')
  expect(timeZoneOf('Africa/Kigali')?.cn).toBe('开罗')
  expect(timeZoneOf('Europe/Berlin,Berlin')).toEqual({ cn: '柏林', en: 'Europe/Berlin' })
  expect(timeZoneOf('Mars/Base')).toBeUndefined()
})
