import { type TextKey } from '@/i18n'

/** Settings that are sent to the air conditioner to try a code set. */
export interface Trial {
  mode: Mode
  temperature: number
  speed: number
  upDown: 0 | 1
  leftRight: 0 | 1
}

export type Mode = keyof typeof modes

/** Modes by their names in the code library, in the order in which the mode key cycles through them. */
export const modes = {
  auto: 'device_auto',
  cold: 'device_cryogen',
  dry: 'device_dehumidification',
  wind: 'device_air_supply',
  hot: 'device_heating',
} satisfies Record<string, TextKey>

export const firstTrial: Trial = {
  mode: 'cold',
  temperature: 23,
  speed: 0,
  upDown: 0,
  leftRight: 0,
}

/** Fan speeds and temperatures that a code set supports in each mode. */
export type Limits = Partial<Record<string, { speed?: unknown[]; temperature?: unknown[] }>>

export const hasTemperature = ({ mode }: Trial) => mode === 'cold' || mode === 'hot'

const nextIn = <Item>(list: Item[], current: Item) =>
  list[(list.indexOf(current) + 1) % list.length]

export const nextMode = (trial: Trial): Trial => ({
  ...trial,
  mode: nextIn(Object.keys(modes) as Mode[], trial.mode)!,
  speed: 0,
})

export const nextSpeed = (trial: Trial, limits: Limits): Trial => ({
  ...trial,
  speed: nextIn((limits[trial.mode]?.speed ?? []).map(Number), trial.speed) ?? 0,
})

/**
 * Raises or lowers the temperature by one degree. At the limit it returns the same object, so that
 * the caller sends nothing.
 */
export function stepTemperature(trial: Trial, limits: Limits, by: 1 | -1): Trial {
  const all = (limits[trial.mode]?.temperature ?? []).map(Number)
  const [lowest, highest] = [all[0] ?? 16, all.at(-1) ?? 30]
  const canGo = by > 0 ? trial.temperature < highest : trial.temperature > lowest
  return hasTemperature(trial) && canGo ? { ...trial, temperature: trial.temperature + by } : trial
}
