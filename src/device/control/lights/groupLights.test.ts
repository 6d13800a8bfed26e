/*
 * Checks the shared brightness arithmetic for tiles that mix light types with different scales.
 * Levels are given in each light's own unit, while averages and targets run from 0 to 255.
 */
import { type SvcRecord } from '@/app/store'

import { brightnessCommands, getShowLightValue, groupsOf, haveBrightness } from './groupLights'

const light = (svcId: string, level: number) =>
  ({
    devId: `${svcId}-${level}`,
    ep: 1,
    svcId,
    [svcId === '86' ? 'attrId9' : 'attrId2']: String(level),
  }) as unknown as SvcRecord

/**
 * Keyed by device, because the order of the commands depends on the direction of the change. The
 * ids are made of type and level, so two lights equal in both would collapse into one entry.
 */
const sent = (lights: SvcRecord[], target: number) =>
  Object.fromEntries(
    brightnessCommands(lights, target).map(({ devId, cmdValue }) => [devId, cmdValue]),
  )

// First case: 40 of 100 is 102, and (102 + 200) / 2 = 151. Reaching 255 needs 208 in total; the
// brighter light can take only 55, so the dimmer gets 153, which is 60 on its scale: 40 + 60 =
// 100.
test.each([
  {
    has: [light('26', 40), light('52', 200)],
    shows: 151,
    to: 255,
    sends: { '52-200': '255', '26-40': '100' },
  },
  {
    has: [light('26', 40), light('52', 200)],
    shows: 151,
    to: 0,
    sends: { '52-200': '0', '26-40': '0' },
  },
  // The dimmer is nearly dark and can only go down by 5 (of 255); the other light makes up the
  // difference.
  {
    has: [light('26', 2), light('52', 200)],
    shows: 102,
    to: 50,
    sends: { '26-2': '0', '52-200': '101' },
  },
  {
    has: [light('52', 100), light('52', 250), light('53', 100)],
    shows: 150,
    to: 200,
    sends: { '52-250': '255', '52-100': '172', '53-100': '172' },
  },
])('the average brightness $shows is changed to $to', ({ has, shows, to, sends }) => {
  expect(getShowLightValue(has)).toBe(shows)
  expect(sent(has, to)).toEqual(sends)
})

test('a light that reports no brightness counts as 0, and so does an empty list', () => {
  expect(
    getShowLightValue([light('52', 200), { devId: 'x', ep: 1, svcId: '26' } as SvcRecord]),
  ).toBe(100)
  expect(getShowLightValue([])).toBe(0)
})

test.each([
  [['26'], true],
  [['85'], false],
  [['85', '26'], false],
  [['85', '26', '53'], true],
  [['85', '86'], true],
])('lights of the types %p have a shared brightness slider: %p', (types, expected) => {
  expect(haveBrightness(groupsOf(types.map((type) => light(type, 50))))).toBe(expected)
})
