import { sevKey } from '@/app/store'
import { chunk } from '@/ui/chunk'

import { type Picked } from '../pickers/pick'
import { type PanelItem } from '../records'

import { climateTypes, kindOf, addOptionOf, type AddOptionName } from './kinds'

/*
 * Large panels with their first software show one strip of units. What isn't known of it goes back as it
 * came.
 */

/** An empty one keeps its place. */
export type Slot = (PanelItem & { kind?: 'set1' }) | Record<string, never>

export interface Unit {
  type?: string
  mivoType?: string
  data?: Slot[]
  /** The address of a picture. */
  bg?: string
}

const SWITCHES = 'switch1'

/** Entries of other software are none that this app knows, and are kept. */
export const isUnit = (entry: unknown): entry is Unit => !!entry && typeof entry === 'object'

/** Stands among the units where new ones are added, and is never saved. */
export const adder: Unit = { type: 'add' }

const slotsOf = ({ data = [] }: Unit, count: number): Slot[] =>
  Array.from({ length: count }, (_, place) => data[place] ?? {})

export const shownIn = (unit: Unit, place: number): PanelItem | undefined => {
  const slot = unit.data?.[place]
  return slot && Object.keys(slot).length ? (slot as PanelItem) : undefined
}

/** Keys of the curtains in a unit of cloth and gauze: no curtain is both. */
export const curtainsIn = (unit: Unit): string[] =>
  kindOf(unit)?.picture === 'wide'
    ? (unit.data ?? []).flatMap((slot) => ('devId' in slot ? [sevKey(slot.devId, slot.ep)] : []))
    : []

/** The panel joins switches that stand side by side; here each pair is a unit of its own. */
export const splitSwitches = (units: Unit[]): Unit[] =>
  units.flatMap((unit) => {
    const { type, data = [] } = unit
    if (type !== SWITCHES || data.length <= 2) return [unit]
    return chunk(data, 2).map(([first, second = {}]) => ({ type, data: [first!, second] }))
  })

/** What the panel gets: switches that stand side by side as one unit, and no `adder`. */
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

/** New units go in front of the last column, which is the `adder` unless the user has moved it. */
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

const typeFor = (offer: AddOptionName, { svcId }: Picked) =>
  (offer === 'climate' && svcId && climateTypes[svcId]) || addOptionOf(offer).type

/** New units: those with room for two take two each. */
export function unitsOf(offer: AddOptionName, picked: Picked[], bg?: string): Unit[] {
  const { type, mivoType = '' } = addOptionOf(offer)
  const kind = kindOf({ type })
  const size = kind?.slots ?? 1
  return chunk(picked, size).map((own) => ({
    type: typeFor(offer, own[0]!),
    mivoType,
    data: slotsOf({ data: own.map(slotOf) }, size),
    ...(kind?.picture && bg && { bg }),
  }))
}

/** A scene leaves the unit what it is; a curtain brings the picture `bg` where there is none yet. */
export function withSlot(
  unit: Unit,
  place: number,
  offer: AddOptionName,
  picked: Picked,
  bg?: string,
): Unit {
  const data = slotsOf(unit, kindOf(unit)?.slots ?? 1)
  data[place] = slotOf(picked)
  if ('sceneId' in picked) return { ...unit, data }
  const type = typeFor(offer, picked)
  const picture = kindOf({ type })?.picture && bg && !unit.bg && { bg }
  return { ...unit, type, mivoType: addOptionOf(offer).mivoType ?? '', data, ...picture }
}

export const withoutSlot = (unit: Unit, place: number): Unit => ({
  ...unit,
  data: slotsOf(unit, kindOf(unit)?.slots ?? 1).map((slot, index) => (index === place ? {} : slot)),
})

export const withSwappedSlots = (unit: Unit): Unit => ({
  ...unit,
  data: slotsOf(unit, 2).reverse(),
})
