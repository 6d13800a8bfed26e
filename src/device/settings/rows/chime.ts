import { numbers } from '@/ui'

/** Whether the hour is struck, and which ones are. */
export interface HourlySignal {
  isOn: boolean
  hours: number[]
}

export const dayHours = numbers(0, 23)

/** The device holds "11" or "01" and six hexadecimal digits with a bit for each hour. */
export function parseHourlySignal(setting: unknown): HourlySignal {
  const text = String(setting ?? '')
  const bits = parseInt(text.slice(2, 8), 16) || 0
  return { isOn: text.startsWith('1'), hours: dayHours.filter((hour) => bits & (1 << hour)) }
}

export function serializeHourlySignal({ isOn, hours }: HourlySignal) {
  const bits = hours.reduce((all, hour) => all | (1 << hour), 0)
  return `${isOn ? '11' : '01'}${bits.toString(16).padStart(6, '0')}`
}
