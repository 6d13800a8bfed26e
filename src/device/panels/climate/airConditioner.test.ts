/*
 * Checks that withWholeState expands a command only when attrId16 is filled.
 */
import { type SvcRecord } from '@/app/store'

import { withWholeState } from './airConditioner'

const unit = (attrId16: string) =>
  ({
    attrId1: '1',
    attrId2: '2',
    attrId3: '22',
    attrId8: '0',
    attrId9: '3',
    attrId16,
  }) as unknown as SvcRecord

const temperature = { cmdId: '3', cmdValue: '24' }

test('a command is sent alone, or with the complete state if the unit needs it', () => {
  expect(withWholeState(unit(''), temperature)).toEqual([temperature])
  const all = withWholeState(unit('1'), temperature)
  // The new 24 replaces the stored 22, and attributes 8 and 9 go out as commands 7 and 8.
  expect(all.map(({ cmdId, cmdValue }) => [cmdId, cmdValue])).toEqual([
    ['1', '1'],
    ['2', '2'],
    ['3', '24'],
    ['7', '0'],
    ['8', '3'],
  ])
})
