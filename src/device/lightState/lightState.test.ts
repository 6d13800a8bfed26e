/*
 * Checks the conversions between stored states and the values that the forms edit, for dimmers and
 * for four types of light.
 */
import {
  describeDimmerState,
  parseDimmerState,
  keepDistance,
  serializeDimmerState,
} from './dimmerState'
import { draftError, parseLightState, serializeLightState } from './lightState'

test('dimmer states are parsed, serialized and described', () => {
  const stored = { type: 2, time: 120, sLight: 40, eLight: 80 }
  // For type 2, the stored start level of 40 is read as 0.
  expect(parseDimmerState(JSON.stringify(stored))).toEqual({ ...stored, sLight: 0 })
  const still = { type: 1, time: 10, sLight: 5, eLight: 60 } as const
  expect(JSON.stringify(serializeDimmerState(still))).toBe(
    '{"type":1,"time":0,"sLight":0,"eLight":60}',
  )
  // Valid JSON that isn't an object still gives a usable state.
  expect(parseDimmerState('17').eLight).toBe(100)
  expect(describeDimmerState({ type: 4, time: 4, sLight: 10, eLight: 90 })).toBe(
    'Breathe Brightness 10-90% | Time 4s',
  )
})

// In all four results the levels are at least 30 apart and `sLight` is at most 50. The second case
// lowers 70 to 50 although the gap was already 30.
test.each([
  ['eLight', [0, 20], [0, 30]],
  ['sLight', [70, 100], [50, 100]],
  ['sLight', [60, 80], [50, 80]],
  ['eLight', [40, 55], [25, 55]],
] as const)('when %s of a pattern moves, levels %j become %j', (moved, [sLight, eLight], shown) => {
  expect(Object.values(keepDistance(moved, { sLight, eLight }))).toEqual(shown)
})

// 127 of 255 is 49.8 %, read as 50; writing 50 % gives 127.5, rounded down to 127 again.
test.each([
  ['52', { color: '254,36,36', light: 127 }, { code: '#FE2424', level: 50 }],
  ['53', { temp: '0', light: 255 }, { temp: '0', level: 100 }],
  ['85', { cold: '70', warm: '30' }, { cold: 70, warm: 30 }],
  ['86', { color: '0,0,255', c: 37 }, { code: '#0000FF', level: 37 }],
] as const)(
  'the state of a light of type %s is the same after parsing and serializing',
  (svcId, state, draft) => {
    const read = parseLightState(svcId, JSON.stringify(state))
    // A partial match, because the draft also holds defaults for fields that this type of light
    // doesn't use.
    expect(read).toMatchObject(draft)
    expect(serializeLightState(svcId, read)).toEqual(state)
  },
)

test('an incomplete colour code and a missing colour temperature are errors', () => {
  const draft = parseLightState('52', undefined)
  expect(draftError('52', { ...draft, code: '#1234' })).toBe('device_0_10v_color_value')
  expect(draftError('53', { ...draft, temp: '' })).toBe('device_0_10v_not_no')
  expect(draftError('52', draft)).toBeUndefined()
})
