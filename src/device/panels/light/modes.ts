/*
 * Reads the modes from the attribute that the light type names, and chooses the text for each.
 */
import { type SvcRecord } from '@/app/store'
import { parseList } from '@/app/store/values'
import { listsort } from '@/app/utils/listSort'
import { lan_str } from '@/i18n'
import { isRecord } from '@/platform/schema'

import { type LightType } from './lightTypes'

export interface DimmingModeRecord {
  id: string | number
  /** Empty for a built-in mode. */
  name?: string
  num?: string | number
}

/** Modes that are stored in the light, sorted by `num`. */
export function modesOf(record: SvcRecord | undefined, { modes: { list } }: LightType) {
  // Entries that aren't objects are dropped before their fields are read.
  const modes = parseList<DimmingModeRecord>(record?.[`attrId${list}`])
    .filter(isRecord)
    .map((mode) => ({
      ...mode,
      num: Number(mode.num),
    }))
  // Sorts in place. The numbers matter here: as text, '10' would come before '2'.
  listsort(modes, { num: 'ascending' })
  return modes
}

export function modeName({ id, name }: DimmingModeRecord, { modes }: LightType): string {
  // Without a built-in name, the mode's own name is used, then its id.
  const builtIn = modes.names[id]
  return builtIn && (modes.fixedNames || !name) ? lan_str(builtIn) : name || String(id)
}
