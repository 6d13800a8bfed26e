import { parseJson } from '@/app/store/values'
import { lan_str, withUnit } from '@/i18n'

/**
 * Types of a dimmer's state: a constant level, a fade from one level to another, or a repeating
 * pattern.
 */
export const DimmerKind = { still: 1, fadeFromPresent: 2, fade: 3, breathe: 4, flash: 5 } as const

/**
 * State of a dimmer, with levels in % and the time in seconds. The device needs the fields in this
 * order.
 */
export interface DimmerState {
  type: 1 | 2 | 3 | 4 | 5
  time: number
  sLight: number
  eLight: number
}

export const tabs = {
  still: { label: 'device_0_10v_mode_add_quiet', kinds: [1] },
  fade: { label: 'device_0_10v_mode_add_dynamic', kinds: [2, 3] },
  pattern: { label: 'device_0_10v_mode_continuous', kinds: [4, 5] },
} as const
export type DimmerTab = keyof typeof tabs

export const tabOf = ({ type }: DimmerState): DimmerTab =>
  type === DimmerKind.still ? 'still' : type <= DimmerKind.fade ? 'fade' : 'pattern'

export const newDimmerState: DimmerState = { type: 1, time: 10, sLight: 0, eLight: 100 }

/** Parses a saved state; any other value gives the default state. */
export function parseDimmerState(value: unknown): DimmerState {
  const { type, time, sLight, eLight } = parseJson<Partial<DimmerState>>(value) ?? {}
  if (!type) return newDimmerState
  const kind = Number(type)
  return {
    type: (kind >= 1 && kind <= 4 ? kind : DimmerKind.flash) as DimmerState['type'],
    time: Number(time) || 0,
    sLight: kind === DimmerKind.fadeFromPresent ? 0 : Number(sLight) || 0,
    eLight: Number(eLight) || 0,
  }
}

/**
 * State in the format that the device accepts: a constant level has neither a time nor a start
 * level, so both are 0.
 */
export const serializeDimmerState = ({ type, time, sLight, eLight }: DimmerState): DimmerState =>
  type === DimmerKind.still ? { type, time: 0, sLight: 0, eLight } : { type, time, sLight, eLight }

const GAP = 30

/**
 * Keeps a minimum distance between the two levels of a pattern: if the user moves one level too
 * close to the other, the other level moves as well.
 */
export function keepDistance(
  moved: 'sLight' | 'eLight',
  { sLight, eLight }: Pick<DimmerState, 'sLight' | 'eLight'>,
) {
  if (moved === 'eLight') {
    const end = Math.max(eLight, GAP)
    return { sLight: Math.min(sLight, end - GAP), eLight: end }
  }
  const start = Math.min(sLight, 50)
  return { sLight: start, eLight: Math.max(eLight, start + GAP) }
}

/** Describes a state, for example "Breathe Brightness 10-90% | Time 4s". */
export function describeDimmerState({ type, time, sLight, eLight }: DimmerState): string {
  const brightness = lan_str('device_0_10v_mode_add_brightness')
  if (type === DimmerKind.still) return `${brightness} ${withUnit(eLight, '%')}`
  const start =
    type === DimmerKind.fadeFromPresent ? lan_str('device_0_10v_mode_add_current') : sLight
  const levels = `${brightness} ${withUnit(`${start}-${eLight}`, '%')}`
  const pattern = `${levels} | ${lan_str('device_0_10v_mode_add_time_1')} ${withUnit(time, 's')}`
  if (type === DimmerKind.breathe) return `${lan_str('device_0_10v_mode_breathe')} ${pattern}`
  return type === DimmerKind.flash
    ? `${lan_str('device_0_10v_mode_add_flashing')} ${pattern}`
    : pattern
}
