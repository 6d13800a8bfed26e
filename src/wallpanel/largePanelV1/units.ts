import { sevKey } from '@/app/store'
import { chunk } from '@/ui/chunk'

import { type Picked } from '../pickers/pick'
import { type PanelItem } from '../records'

import { climateTypes, kindOf, addOptionOf, type AddOptionName } from './kinds'

/*
 * Data of large panels with first-generation firmware: one list of units. A unit is a block on the
 * panel, with slots for one or more items. Unknown fields are written back unchanged.
 */

/** Item in a slot of a unit. An empty object is a free slot. */
export type Slot = (PanelItem & { kind?: 'set1' }) | Record<string, never>

export interface Unit {
  type?: string
  mivoType?: string
  data?: Slot[] | null
  /** URL of the background picture. */
  bg?: string
}

const SWITCHES = 'switch1'

/** Accepts units of every type: those that this app doesn't know are written back unchanged. */
export const isUnit = (entry: unknown): entry is Unit => !!entry && typeof entry === 'object'

/**
 * Placeholder for the column with the "Add" button. It can be sorted among the units, but is never
 * saved.
 */
export const adder: Unit = { type: 'add' }

const slotsOf = ({ data }: Unit, count: number): Slot[] =>
  Array.from({ length: count }, (_, index) => data?.[index] ?? {})

export const shownIn = (unit: Unit, index: number): PanelItem | undefined => {
  const slot = unit.data?.[index]
  return slot && Object.keys(slot).length ? (slot as PanelItem) : undefined
}

/**
 * Curtains in a unit for two curtains, one opaque and one sheer, as `<device id>_<endpoint>`. The
 * picker excludes them, as the same curtain can't be both.
 */
export const curtainsIn = (unit: Unit): string[] =>
  kindOf(unit)?.picture === 'wide'
    ? slotsOf(unit, 2).flatMap((slot) => ('devId' in slot ? [sevKey(slot.devId, slot.ep)] : []))
    : []

/**
 * Splits units with more than two switches. The panel joins adjacent switches into one unit, but
 * the editor shows every two of them as a separate unit.
 */
export const splitSwitches = (units: Unit[]): Unit[] =>
  units.flatMap((unit) => {
    const { type } = unit
    const data = unit.data ?? []
    if (type !== SWITCHES || data.length <= 2) return [unit]
    return chunk(data, 2).map(([first, second = {}]) => ({ type, data: [first!, second] }))
  })

/**
 * Units in the form that the panel stores: adjacent switches are joined into one unit, and the
 * placeholder for the "Add" button (`adder`) is left out.
 */
export function joinSwitches(units: Unit[]): Unit[] {
  const written: Unit[] = []
  for (const unit of units) {
    const last = written.at(-1)
    if (last?.type === SWITCHES && unit.type === SWITCHES) {
      written[written.length - 1] = { ...last, data: [...(last.data ?? []), ...(unit.data ?? [])] }
    } else written.push(unit)
  }
  return written.filter((unit) => unit !== adder)
}

/**
 * Inserts new units before the last column, which is the "Add" button (`adder`) unless the user has
 * moved it.
 */
export const withUnits = (units: Unit[], added: Unit[]) => [
  ...units.slice(0, -1),
  ...added,
  ...units.slice(-1),
]

function slotOf(picked: Picked): Slot {
  if ('sceneId' in picked) return { sceneId: picked.sceneId }
  if ('tileId' in picked) return { kind: 'set1', zoneId: picked.zoneId, tileId: picked.tileId }
  return { devId: picked.devId, ep: picked.ep }
}

const typeFor = (option: AddOptionName, { svcId }: Picked) =>
  (option === 'climate' && svcId && climateTypes[svcId]) || addOptionOf(option).type

/** Creates units for the selected items; units with two slots get two items each. */
export function unitsOf(option: AddOptionName, picked: Picked[], bg?: string): Unit[] {
  const { type, mivoType = '' } = addOptionOf(option)
  const kind = kindOf({ type })
  const size = kind?.slots ?? 1
  return chunk(picked, size).map((own) => ({
    type: typeFor(option, own[0]!),
    mivoType,
    data: slotsOf({ data: own.map(slotOf) }, size),
    ...(kind?.picture && bg && { bg }),
  }))
}

/**
 * Puts the picked item into a slot of the unit. For a device or a tile, the unit also gets the
 * matching type; a scene leaves the type unchanged. A curtain unit without a background picture
 * gets `bg`.
 */
export function withSlot(
  unit: Unit,
  index: number,
  option: AddOptionName,
  picked: Picked,
  bg?: string,
): Unit {
  const data = slotsOf(unit, kindOf(unit)?.slots ?? 1)
  data[index] = slotOf(picked)
  if ('sceneId' in picked) return { ...unit, data }
  const type = typeFor(option, picked)
  const picture = kindOf({ type })?.picture && bg && !unit.bg && { bg }
  return { ...unit, type, mivoType: addOptionOf(option).mivoType ?? '', data, ...picture }
}

export const withoutSlot = (unit: Unit, index: number): Unit => ({
  ...unit,
  data: slotsOf(unit, kindOf(unit)?.slots ?? 1).map((slot, i) => (i === index ? {} : slot)),
})

export const withSwappedSlots = (unit: Unit): Unit => ({
  ...unit,
  data: slotsOf(unit, 2).reverse(),
})
