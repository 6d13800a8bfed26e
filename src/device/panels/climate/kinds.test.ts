/*
 * Checks the tables of several climate devices without rendering a panel: fake records go straight
 * into the functions of each table, and the results are compared. Covered are the options on
 * offer, the ends of the dial, the temperature texts and the condition for emergency heating.
 */
import { type SvcRecord } from '@/app/store'

import { airPurifier } from './airPurifier'
import { freshAir } from './freshAir'
import { hvacController } from './hvacController'
import { type ClimateKind, type CodeSetting } from './kind'
import { thermostat } from './thermostat'

/**
 * The cast lets a test name only the attributes it needs. `attributes` is spread last, so a test
 * can also replace `cmds`.
 */
const device = (attributes: object) => ({ cmds: ['3'], ...attributes }) as unknown as SvcRecord

/**
 * Searches the tiles and the separate mode buttons alike. The `typeof` check comes first because
 * the list also holds 'power' and possibly undefined, on which `in` would throw. Timers are
 * skipped, as they have no `codes`. An unknown title gives undefined despite the `!`, so the test
 * then fails on the next access.
 */
const settingOf = ({ rows = [], modes }: ClimateKind, title: string) =>
  [...rows.flat(), modes].find(
    (setting): setting is CodeSetting =>
      typeof setting === 'object' && setting.title === title && 'codes' in setting,
  )!

test.each([
  [hvacController, 'device_mode', { attrId7: '1', attrId3Range: '1|2|3|4|5' }, ['1', '2', '3']],
  [hvacController, 'device_wind_speed', { attrId4Range: '1|2|3' }, ['1', '2', '3']],
  [freshAir, 'device_mode', { attrId2Range: '1|2|7' }, ['1', '2']],
  [freshAir, 'device_wind_speed', { attrId3Range: '0~3' }, ['0', '1', '2', '3']],
  [airPurifier, 'device_mode', { attrId2Range: '0|1|5' }, ['1', '5']],
  [airPurifier, 'device_mode', {}, []],
])('case %#: only supported options are offered', (kind, title, attributes, codes) => {
  expect(settingOf(kind, title).codes(device(attributes))).toEqual(codes)
})

test('the dial ends at the highest fan speed', () => {
  expect(freshAir.dial.bounds(device({ attrId3Range: '0~3' }))).toEqual([0, 3])
  expect(airPurifier.dial.bounds(device({ attrId3Range: '0~3' }))).toEqual([0, 3])
})

test('a thermostat shows °C or °F, and its range in automatic mode', () => {
  // Attribute 3 is left out, which counts as °F. The texts are rounded: 21 °C is 69.8 °F and shows
  // as 70, and 24 °C is 75.2 °F and shows as 75.
  const fahrenheit = device({ attrId5: '1', attrId12: '21', attrId13: '18', attrId14: '24' })
  expect(thermostat.dial.text?.(24, fahrenheit)).toBe('75℉')
  expect(thermostat.dialContent(fahrenheit, '75℉')).toMatchObject({
    main: '75℉',
    reading: 'Indoor: 70℉',
  })
  // Mode 3 is automatic. The main text then comes from attributes 13 and 14, not from the text
  // passed in: 18 and 24 °C become 64 and 75 °F.
  const auto = { ...fahrenheit, attrId5: '3' }
  expect(thermostat.dialContent(auto, '').main).toBe('64-75℉')
  expect(thermostat.dialContent({ ...auto, attrId3: '0' }, '').main).toBe('18-24℃')
})

test('only heat pumps have emergency heating', () => {
  const { shownIf } = settingOf(thermostat, 'device_82_emergency_heating')
  expect(['0301', '0402', '0201'].map((attrId4) => shownIf?.(device({ attrId4 })))).toEqual([
    true,
    true,
    false,
  ])
})
