/*
 * Checks the functions that turn a device record into commands and texts for the drying rack, the
 * range hood and the vacuum robot. They take plain records, so no panel has to be rendered.
 */
import { type SvcRecord } from '@/app/store'

import { rackCommand, timeLeft } from './dryingRackPanel'
import { hoodState } from './rangeHoodPanel'
import { padCommand, waterCommand } from './vacuum'

/**
 * The cast lets each case list only the attributes that matter to it.
 */
const device = (attributes: object) => attributes as SvcRecord

// In the third row, '1,0' still counts as running although no minutes are left, so the press stops
// the programme with '0,0'.
test.each([
  ['air', {}, '5', '1,30'],
  ['air', { attrId9: '45' }, '5', '1,45'],
  ['heat', { attrId7: '1,0' }, '6', '0,0'],
  ['disinfection', { attrId10: '15' }, '7', '1,15'],
  ['light', { attrId4: '1' }, '4', '0'],
  ['down', {}, '1', '0'],
])('%s on a rack with %j', (button, attributes, cmdId, cmdValue) => {
  expect(rackCommand(button, device(attributes))).toEqual({ cmdId, cmdValue })
})

test('the remaining time is shown in minutes, and the last minute as "less than 1 min"', () => {
  // `timeLeft` reads only these two fields of a programme.
  const programme = { attribute: 6, left: 'drying_rack_time_1' } as Parameters<typeof timeLeft>[1]
  const texts = ['1,25', '1,1', '1,0', '0,9'].map((attrId6) =>
    timeLeft(device({ attrId6 }), programme),
  )
  // The last two are empty for different reasons: '1,0' has no minutes left, and '0,9' isn't
  // running, so its 9 is ignored.
  expect(texts).toEqual(['Air dry time left: 25 min', 'Air dry time left: less than 1 min', '', ''])
})

// In the second row the fan mode '0' has no name, which leaves "Standby". In the last row mode '4'
// is ignored because the hood is off.
test.each([
  [{ attrId1: '1', attrId2: '1', attrId3: '2' }, 'Ordinary | Light'],
  [{ attrId1: '1', attrId2: '0', attrId3: '0' }, 'Standby'],
  [{ attrId1: '0', attrId2: '1', attrId3: '0' }, 'Light'],
  [{ attrId1: '0', attrId2: '0', attrId3: '4' }, 'Closed'],
])('a hood with %j is described as "%s"', (attributes, text) => {
  expect(hoodState(device(attributes))).toBe(text)
})

test('the pad starts an idle robot and steers a moving one', () => {
  const [resting, working] = [device({ attrId3: '0' }), device({ attrId3: '1' })]
  expect(padCommand('left', resting)).toEqual({ cmdId: '2', cmdValue: '1' })
  expect(padCommand('left', working)).toEqual({ cmdId: '4', cmdValue: '3' })
  expect(padCommand('centre', working)).toEqual({ cmdId: '3', cmdValue: '0' })
})

test('the water level cycles; there is no command while it is unknown', () => {
  // An unexpected level such as '7' gives no command either, just like an unknown one.
  const values = ['0', '2', '', undefined, '7'].map(
    (attrId6) => waterCommand(device({ attrId6 }))?.cmdValue,
  )
  expect(values).toEqual(['1', '0', undefined, undefined, undefined])
})
