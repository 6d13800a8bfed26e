import { type SvcRecord } from '@/app/store'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { attribute } from '@/app/store/record'
import { wholeNumber } from '@/app/store/values'
import { type TextKey } from '@/i18n'
import { isDeepEqual } from '@/ui/isDeepEqual'

import { listOnDevice } from '../listOnDevice'
import {
  describeDimmerState,
  draftError,
  describeLightState,
  parseDimmerState,
  parseLightState,
  serializeDimmerState,
  serializeLightState,
  type DimmerState,
  type LightDraft,
  type LightState,
} from '../lightState'
import { lightTypeOf } from '../panels/light/lightTypes'
import { modeName, type DimmingModeRecord } from '../panels/light/modes'

export type LightMode = DimmingModeRecord & Partial<DimmerState> & LightState

/**
 * Form state of the mode editor. Dimmers use `dimmer`, with levels and times; all other lights use
 * `light`, with colours and white levels.
 */
export interface ModeDraft {
  name: string
  dimmer: DimmerState
  light: LightDraft
}

interface ModeFields extends ModeDraft {
  /** Position in the list of modes. */
  num: LightMode['num']
}

export const isDimmer = (svcId: string) => svcId === SvcType.svcDimmingBtn

/**
 * Initial values of a new mode. For colour light controllers `level` is the separate white channel,
 * which starts at 0.
 */
const newLight = (svcId: SvcId): LightDraft => ({
  ...parseLightState(svcId, undefined),
  level: svcId === SvcType.svcColorLightController ? 0 : 20,
  cold: 20,
  warm: 20,
})

/**
 * Name to save for a mode: its own name, or the name of a built-in mode. Empty if the mode has
 * neither: the app then shows the mode's id, which mustn't be saved as a name.
 */
const nameToKeep = (svcId: string, mode: LightMode) =>
  mode.name || lightTypeOf(svcId).modes.names[mode.id] ? modeName(mode, lightTypeOf(svcId)) : ''

export const readMode = (svcId: SvcId, mode?: LightMode): ModeDraft => ({
  name: mode ? nameToKeep(svcId, mode) : '',
  dimmer: parseDimmerState(mode),
  light: parseLightState(svcId, mode, newLight(svcId)),
})

export function modeError(svcId: SvcId, { name, light }: ModeDraft): TextKey | undefined {
  if (!name.trim()) return 'smart_not_no_name'
  return isDimmer(svcId) ? undefined : draftError(svcId, light)
}

function stateOf(record: SvcRecord, { dimmer, light }: ModeDraft, old?: LightMode) {
  const { svcId } = record
  if (isDimmer(svcId)) {
    // The levels weren't edited: keep the stored values, as the code below would overwrite `sLight`
    // (the start level) with the current level.
    if (old?.type && isDeepEqual(dimmer, parseDimmerState(old)))
      return { type: old.type, time: old.time, sLight: old.sLight, eLight: old.eLight }
    // Type 2 fades from the current level, and stores that level in `sLight`.
    const sLight = dimmer.type === 2 ? wholeNumber(attribute(record, 2)) : dimmer.sLight
    return serializeDimmerState({ ...dimmer, sLight })
  }
  const state = serializeLightState(svcId, light)
  return 'c' in state ? { ...state, c: String(state.c) } : state
}

/** List adapter for the modes that a light stores. A changed mode keeps its id and position. */
export const modesIn = (record: SvcRecord) => {
  const { devId, ep, svcId } = record
  const light = { devId, epNum: Number(ep), svcId, attribute: lightTypeOf(svcId).modes.list }
  // Dimmers may still reject a command that they have received.
  const isAccepted = (status: number) => status > 0 && !isDimmer(svcId)
  return listOnDevice<LightMode, ModeFields>(
    { ...light, make: '7', change: '9', isAccepted },
    {
      fieldsOf: (mode) => ({ ...readMode(svcId, mode), num: mode.num }),
      entryOf: (fields, old) =>
        ({
          ...(old && { id: old.id }),
          name: fields.name.trim(),
          ...stateOf(record, fields, old),
          ...(old && { num: fields.num }),
        }) as LightMode,
    },
  )
}

const copiedFields: Partial<Record<string, (keyof LightMode)[]>> = {
  [SvcType.svcDimmingBtn]: ['type', 'time', 'sLight', 'eLight'],
  [SvcType.svcColorLight]: ['light', 'color'],
  [SvcType.svcWarmLight]: ['light', 'temp'],
}

/**
 * Copy of a mode for another light, with only those fields that a new mode has. The name of a
 * built-in mode depends on its id, so the copy stores the name as text.
 */
export const copied = (svcId: string, mode: LightMode) =>
  ({
    name: nameToKeep(svcId, mode),
    ...Object.fromEntries((copiedFields[svcId] ?? []).map((name) => [name, mode[name]])),
  }) as LightMode

/** True for the first mode of a colour lamp, which cycles through all colours and can't be edited. */
export const isFixed = (svcId: string, { id }: LightMode) =>
  String(id) === '1' && !!lightTypeOf(svcId).disc

/** Text that describes the light state of a mode, such as "Brightness: 51% Color value: #FF0010". */
export function modeWords(svcId: string, mode: LightMode) {
  if (isDimmer(svcId)) return describeDimmerState(parseDimmerState(mode))
  return svcId === SvcType.svcColorLightController && isFixed(svcId, mode)
    ? ''
    : describeLightState(mode)
}
