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

/** A mode as its editor holds it. A dimmer has levels and times, the others colours and whites. */
export interface ModeDraft {
  name: string
  dimmer: DimmerState
  light: LightDraft
}

interface ModeFields extends ModeDraft {
  /** Its place among the others. */
  num: LightMode['num']
}

export const isDimmer = (svcId: string) => svcId === SvcType.svcDimmingBtn

/** What a new mode begins with; the light between the colours is off then. */
const newLight = (svcId: SvcId): LightDraft => ({
  ...parseLightState(svcId, undefined),
  level: svcId === SvcType.svcColorLightController ? 0 : 20,
  cold: 20,
  warm: 20,
})

/** What the light has given no name goes by its number in the list, which is none to be kept. */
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
    // Edits are told from what is stored, which the light's present level is no part of.
    if (old?.type && isDeepEqual(dimmer, parseDimmerState(old)))
      return { type: old.type, time: old.time, sLight: old.sLight, eLight: old.eLight }
    // A fade from the present level still tells which one that was.
    const sLight = dimmer.type === 2 ? wholeNumber(attribute(record, 2)) : dimmer.sLight
    return serializeDimmerState({ ...dimmer, sLight })
  }
  const state = serializeLightState(svcId, light)
  return 'c' in state ? { ...state, c: String(state.c) } : state
}

/** The modes that a light keeps; a changed one keeps its number and its place. */
export const modesIn = (record: SvcRecord) => {
  const { devId, ep, svcId } = record
  const light = { devId, epNum: Number(ep), svcId, attribute: lightTypeOf(svcId).modes.list }
  // A dimmer that only says that it has heard may still refuse.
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

/** What another light gets of a mode: it numbers it by itself, and a built-in name goes by the number. */
export function copied(svcId: string, mode: LightMode) {
  const { id, num, ...state } = mode
  return { ...state, name: nameToKeep(svcId, mode) } as LightMode
}

/** The first one of a colour lamp runs through all colours, and is nothing to be edited. */
export const isFixed = (svcId: string, { id }: LightMode) =>
  String(id) === '1' && !!lightTypeOf(svcId).disc

/** Such as "Brightness: 51% Color value: #FF0010". */
export function modeWords(svcId: string, mode: LightMode) {
  if (isDimmer(svcId)) return describeDimmerState(parseDimmerState(mode))
  return svcId === SvcType.svcColorLightController && isFixed(svcId, mode)
    ? ''
    : describeLightState(mode)
}
