/*
 * Checks the pure functions on units: splitting and joining switches, creating units from picked
 * items, filling and clearing slots, and inserting new units around `adder`.
 */
import {
  adder,
  shownIn,
  splitSwitches,
  joinSwitches,
  unitsOf,
  withoutSlot,
  withSlot,
  withUnits,
  type Unit,
} from './units'

const lamp = (ep: number) => ({ devId: 'lamp', ep })
const switches = (...eps: number[]): Unit => ({ type: 'switch1', data: eps.map(lamp) })

test('switches are split into pairs and joined again; other units stay unchanged', () => {
  // Covers an odd number of switches, a type without a known kind and a unit without `data`.
  const stored: Unit[] = [
    { type: 'curtain2', mivoType: '', data: [lamp(9)], bg: 'garden.png' },
    switches(1, 2, 3),
    { type: 'weather', city: 'Linz' } as Unit,
    switches(4, 5),
  ]
  const shown = splitSwitches(stored)
  // The three switches become two pairs, the second filled up with `{}`. The unit without `data`
  // stays as it is.
  expect(shown.map(({ data }) => data?.length)).toEqual([1, 2, 2, undefined, 2])
  expect(joinSwitches(shown)).toEqual([
    stored[0],
    { type: 'switch1', data: [lamp(1), lamp(2), lamp(3), {}] },
    ...stored.slice(2),
  ])
  expect(splitSwitches(joinSwitches(shown))).toEqual(shown)
})

test('devices create units of their type, and a slot can be filled and cleared', () => {
  const air = { ...lamp(1), svcId: '4' as const }
  // The service overrides the option's type, which would be `ac1` for `climate`. `svcId` itself
  // isn't stored.
  expect(unitsOf('climate', [air])).toEqual([{ type: 'vmc1', mivoType: '', data: [lamp(1)] }])
  const [pair, single] = unitsOf('light', [lamp(1), lamp(2), lamp(3)])
  expect(single?.data).toEqual([lamp(3), {}])

  const cleared = withoutSlot(pair!, 0)
  expect([0, 1].map((index) => shownIn(cleared, index))).toEqual([undefined, lamp(2)])
  // A scene leaves `mivoType` at `light`, although the option is `scene`.
  expect(withSlot(cleared, 0, 'scene', { sceneId: '7' })).toEqual({
    type: 'switch1',
    mivoType: 'light',
    data: [{ sceneId: '7' }, lamp(2)],
  })
  const pictured = (unit: Unit) => withSlot(unit, 0, 'shade', lamp(1), 'first.png').bg
  // The default picture is used only where the unit has none.
  expect([{ type: 'lock1' }, { type: 'curtain1', bg: 'own.png' }].map(pictured)).toEqual([
    'first.png',
    'own.png',
  ])
})

test('new units go before the last column; the `adder` separates switches and is not saved', () => {
  const later = { component: 'weather' } as Unit
  const added = unitsOf('lock', [lamp(3)])
  expect(joinSwitches(withUnits([later, adder], added))).toEqual([later, ...added])
  const parted = [switches(1, 2), adder, switches(3, 4)]
  expect(joinSwitches(parted)).toEqual([switches(1, 2), switches(3, 4)])
  // `adder` isn't last here, so the new unit goes before the last pair, not before `adder`.
  expect(joinSwitches(withUnits(parted, added))).toEqual([switches(1, 2), ...added, switches(3, 4)])
})
