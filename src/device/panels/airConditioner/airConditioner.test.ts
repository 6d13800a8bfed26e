/*
 * Checks that `changeOf` sends a single command while attrId16 is empty, and once it is filled the
 * whole state in a fixed order, with the new value in place of the old.
 */
import { type SvcRecord } from '@/app/store'

import { changeOf } from './airConditioner'

const unit = (attrId16: string) =>
  ({
    attrId1: '1',
    attrId2: '2',
    attrId3: '22',
    attrId8: '0',
    attrId9: '3',
    attrId16,
  }) as unknown as SvcRecord

test('a change goes out alone, or with all that the unit does', () => {
  expect(changeOf(unit(''), 'temperature', '24')).toEqual([
    { svcId: '3', cmdId: '3', cmdValue: '24' },
  ])
  const all = changeOf(unit('1'), 'temperature', '24')
  expect(all.map(({ cmdId, cmdValue }) => [cmdId, cmdValue])).toEqual([
    ['1', '1'],
    ['2', '2'],
    ['3', '24'],
    ['7', '0'],
    ['8', '3'],
  ])
})
