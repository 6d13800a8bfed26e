import { numbers } from '@/ui'

/** Hourly time signal: whether it is on, and at which hours it sounds. */
export interface HourlySignal {
  isOn: boolean
  hours: number[]
}

export const dayHours = numbers(0, 23)

/**
 * Parses the stored setting: "11" (on) or "01" (off), followed by six hexadecimal digits with one
 * bit per hour.
 */
export function parseHourlySignal(setting: unknown): HourlySignal {
  const text = String(setting ?? '')
  const bits = parseInt(text.slice(2, 8), 16) || 0
  return { isOn: text.startsWith('1'), hours: dayHours.filter((hour) => bits & (1 << hour)) }
}

export function serializeHourlySignal({ isOn, hours }: HourlySignal) {
  const bits = hours.reduce((all, hour) => all | (1 << hour), 0)
  return `${isOn ? '11' : '01'}${bits.toString(16).padStart(6, '0')}`
}
