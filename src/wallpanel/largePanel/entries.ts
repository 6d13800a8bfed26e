import { sevKey } from '@/app/store'

import { tileKey, type Picked } from '../pickers/pick'
import { type CurtainPage, type DevicePage, type SwitchEntry } from '../records'

import { lights, type EditableCategory } from './categories'
import { shownAt, withEntries, withSlot } from './columns'
import { curtainsOf, withCurtain, withCurtains } from './curtains'
import { type PanelContent } from './panelContent'

/**
 * Free slot in a category. `index` is the index of the column or curtain page, `slot` the position
 * in that column or page (0 or 1).
 */
export interface FreeSlot {
  index: number
  slot: number
}

const FIRST_MOOD_LIGHTS = 26_000_000
const AFTER_MOOD_LIGHTS = 27_000_000

function entryOf(picked: Picked): SwitchEntry[] {
  if ('sceneId' in picked) return []
  if ('tileId' in picked) {
    const { zoneId, tileId } = picked
    const isWide = tileId >= FIRST_MOOD_LIGHTS && tileId < AFTER_MOOD_LIGHTS
    return [{ type: isWide ? 'tile2' : 'tile1', zoneId, tileId }]
  }
  const { devId, ep, svcId } = picked
  return [{ type: svcId && lights.includes(svcId) ? 'light' : 'switch', devId, ep }]
}

const devicesOf = (picked: Picked[]): DevicePage[] =>
  picked.flatMap((one) => ('devId' in one ? [{ devId: one.devId, ep: one.ep }] : []))

const newCurtains = (curtains: DevicePage[], bg: string): CurtainPage =>
  withCurtains({ devId0: '', ep0: 0, bg, type: 'curtain_mid' }, curtains)

/** Adds the selected items to a category: to the free slot if one is given, otherwise at the end. */
export function withPicked(
  content: PanelContent,
  category: EditableCategory,
  picked: Picked[],
  { free, background }: { free?: FreeSlot; background: string },
): PanelContent[EditableCategory] {
  const devices = devicesOf(picked)
  if (category === 'switch') {
    const entries = picked.flatMap(entryOf)
    const [first] = entries
    if (!free || !first) return withEntries(content.switch, entries)
    return withSlot(content.switch, free.index, free.slot, first)
  }
  if (category === 'curtain') {
    if (!free) return [...content.curtain, newCurtains(devices, background)]
    const fill = (page: CurtainPage) => withCurtain(page, free.slot, devices[0])
    return content.curtain.map((page, index) => (index === free.index ? fill(page) : page))
  }
  return [...content[category], ...devices]
}

/**
 * Devices and tiles that a category already shows, as `<device id>_<endpoint>` or `<room id>_<tile
 * id>`.
 */
export function shownKeys(content: PanelContent, category: EditableCategory): string[] {
  const keyOf = ({ devId, ep }: DevicePage) => sevKey(devId, ep)
  if (category === 'curtain') {
    return content.curtain
      .flatMap(curtainsOf)
      .flatMap((curtain) => (curtain ? [keyOf(curtain)] : []))
  }
  if (category !== 'switch') return content[category].map(keyOf)
  return content.switch.flat().flatMap((entry) => {
    const shown = shownAt(entry)
    if (!shown || 'sceneId' in shown) return []
    return ['tileId' in shown ? tileKey(shown) : keyOf(shown)]
  })
}
