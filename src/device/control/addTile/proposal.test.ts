/*
 * Checks which kind and name of tile is proposed for a choice of devices.
 */
import { type SvcRecord } from '@/app/store'

import { getCreateTileType } from './proposal'

const services = (codes: string) =>
  codes.split(' ').map((svcId) => ({ svcId, svcName: `Name ${svcId}` }) as SvcRecord)

// "26" alone stays type 1, since type 26 takes at least two devices; "1 26" does too, since a "1"
// rules it out.
test.each([
  ['12 79', 2],
  ['9 9', 9],
  ['1 26', 1],
  ['26 52', 26],
  ['26', 1],
  ['30 85', 1],
  ['79 79', 1],
])('the service types %s get a tile of type %d', (codes, type) => {
  expect(getCreateTileType(services(codes), '').type).toBe(type)
})

test('a tile of one device has its name, one of several the entered or the default name', () => {
  expect(getCreateTileType(services('1'), 'Mine').tileName).toBe('Name 1')
  expect(getCreateTileType(services('1 9'), 'Mine')).toMatchObject({
    tileName: 'Mine',
    svcNames: '{Name 1}, {Name 9}',
  })
  expect(getCreateTileType(services('1 9'), '   ').tileName).toBe('New magnet')
})
