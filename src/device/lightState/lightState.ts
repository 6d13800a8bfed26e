import { SvcType, type SvcId } from '@/app/store/svcType'
import { isFilled, parseJson, wholeNumber } from '@/app/store/values'
import { lan_str, withUnit, type TextKey } from '@/i18n'

import { codeOf, colourOfCode } from '../panels/light/colours'

/**
 * State of a light in the device's own format: some levels go up to 255, and some numbers are
 * strings.
 */
export interface LightState {
  /** Red, green and blue from 0 to 255, such as "255,0,0". */
  color?: string
  temp?: string
  light?: number | string
  cold?: string
  warm?: string
  c?: number | string
}

/**
 * State of a light while it is edited in the form, with levels in %. `code` may be an incomplete
 * colour code.
 */
export interface LightDraft {
  level: number
  code: string
  temp: string
  cold: number
  warm: number
}

const newDraft: LightDraft = { level: 10, code: '#FE2424', temp: '50', cold: 10, warm: 10 }

const percentOf255 = (light: unknown) => Math.ceil((100 * wholeNumber(light)) / 255)
const to255 = (percent: number) => Math.floor((255 * percent) / 100)

interface StateType {
  /**
   * Label of the value set with the outer ring of the dial, such as the brightness. The disc in the
   * centre sets the colour or warmth.
   */
  level?: TextKey
  disc?: 'colour' | 'warmth'
  read(state: LightState): Partial<LightDraft>
  write(draft: LightDraft): LightState
}

const colour = ({ color }: LightState) => (color ? { code: codeOf(color) } : {})

/** Omits a field that the saved state doesn't have, so that the form keeps its default. */
const fieldIfSet = (name: 'level' | 'cold' | 'warm', value: unknown, read = wholeNumber) =>
  isFilled(value) ? { [name]: read(value) } : {}

export const stateTypes: Partial<Record<SvcId, StateType>> = {
  [SvcType.svcColorLight]: {
    level: 'device_0_10v_mode_add_brightness',
    disc: 'colour',
    read: (state) => ({ ...colour(state), ...fieldIfSet('level', state.light, percentOf255) }),
    write: ({ code, level }) => ({ color: colourOfCode(code), light: to255(level) }),
  },
  [SvcType.svcWarmLight]: {
    level: 'device_0_10v_mode_add_brightness',
    disc: 'warmth',
    read: ({ temp = '50', light }) => ({
      temp: String(temp),
      ...fieldIfSet('level', light, percentOf255),
    }),
    write: ({ temp, level }) => ({ temp, light: to255(level) }),
  },
  [SvcType.svcWarmLightController]: {
    read: ({ cold, warm }) => ({ ...fieldIfSet('cold', cold), ...fieldIfSet('warm', warm) }),
    write: ({ cold, warm }) => ({ cold: String(cold), warm: String(warm) }),
  },
  [SvcType.svcColorLightController]: {
    level: 'device_light_set_CLight',
    disc: 'colour',
    read: (state) => ({ ...colour(state), ...fieldIfSet('level', state.c) }),
    write: ({ code, level }) => ({ color: colourOfCode(code), c: level }),
  },
}

export function parseLightState(svcId: SvcId, value: unknown, start = newDraft): LightDraft {
  const state = parseJson<LightState>(value)
  return { ...start, ...(state && stateTypes[svcId]?.read(state)) }
}

export const serializeLightState = (svcId: SvcId, draft: LightDraft) =>
  stateTypes[svcId]?.write(draft) ?? {}

/** Validation error that prevents saving, if any. */
export function draftError(svcId: SvcId, { code, temp }: LightDraft): TextKey | undefined {
  const disc = stateTypes[svcId]?.disc
  if (disc === 'colour' && !colourOfCode(code)) return 'device_0_10v_color_value'
  return disc === 'warmth' && temp === '' ? 'device_0_10v_not_no' : undefined
}

/** Describes a state, for example "Brightness: 51% Color value: #FF0010". */
export function describeLightState({ light, temp, color, cold, warm, c }: LightState): string {
  const part = (label: TextKey, value: unknown, shown: string) =>
    isFilled(value) ? `${lan_str(label).replace(/\s*[:：]\s*$/, '')}: ${shown}` : ''
  const percent = (value: unknown) => withUnit(wholeNumber(value), '%')
  return [
    part('device_dimming_brightness', light, withUnit(percentOf255(light), '%')),
    part('device_0_10v_thermostat_data', temp, String(temp)),
    part('device_light_set_hot', warm, percent(warm)),
    part('device_light_set_cool', cold, percent(cold)),
    part('device_light_set_CLight', c, percent(c)),
    part('device_0_10v_light_color_data', color, withUnit(codeOf(String(color)), '')),
  ]
    .filter(Boolean)
    .join(' ')
}
