import { createHash } from 'node:crypto'
import { type Call, type Routes } from './call'

const hour = 3_600_000
const mostHours = 400 * 24

/** 0 to 1, always the same for the same text. */
function chance(seed: string): number {
  return createHash('sha1').update(seed).digest().readUInt32BE() / 2 ** 32
}

const between = (low: number, high: number, share: number, digits = 0) =>
  Number((low + (high - low) * share).toFixed(digits))

/** Warm afternoons, more people in the evening. */
const dayShape = (date: Date) => (1 - Math.cos(((date.getHours() - 4) / 12) * Math.PI)) / 2

/** What a device measured in an hour, by its service type. */
const readings: Record<string, (day: number, luck: number) => unknown> = {
  10: (day, luck) => ({
    temp: between(19, 24, day * 0.7 + luck * 0.3, 1),
    hum: between(42, 60, 1 - day * 0.6 - luck * 0.4),
  }),
  11: (day, luck) => ({ aqi: between(25, 95, day * 0.4 + luck * 0.6) }),
  69: (day, luck) => ({ co2: between(450, 1400, day * 0.6 + luck * 0.4) }),
  70: (_, luck) => ({ voc: between(0.1, 0.5, luck, 2) }),
  71: (_, luck) => ({ hcho: between(0.01, 0.08, luck, 3) }),
  80: (_, luck) => ({ nh3: between(0.05, 0.6, luck, 2) }),
  81: (_, luck) => ({ h2s: between(0.01, 0.3, luck, 2) }),
  1: (day, luck) => between(0, 60, day * luck),
  9: (day, luck) => between(4, 240, day * luck),
  46: (day, luck) => between(180, 2400, day * 0.7 + luck * 0.3),
}

const two = (value: number) => String(value).padStart(2, '0')
const dayKey = (date: Date) =>
  `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`

/** Phones read the end of a key: the hour, the month and day, or the month. */
const keys: Record<string, (date: Date) => string> = {
  1: (date) => `${dayKey(date)} ${two(date.getHours())}`,
  2: dayKey,
  3: (date) => dayKey(date).slice(0, 7),
}

/** Energy adds up over the day and the month, so that all charts tell the same. */
function statistics(call: Call) {
  const read = readings[call.text('serviceId')]
  const keyOf = keys[call.text('dataType')]
  if (!read || !keyOf) return {}
  const end = Math.min(Number(call.text('endTime')), Date.now())
  const first = Math.max(Number(call.text('startTime')), end - mostHours * hour)
  const points: Record<string, unknown> = {}
  for (let time = first; time <= end; time += hour) {
    const date = new Date(time)
    const key = keyOf(date)
    const luck = chance(`${call.text('deviceId')} ${Math.floor(time / hour)}`)
    const value = read(dayShape(date), luck)
    points[key] = typeof value === 'number' ? Number(points[key] ?? 0) + value : value
  }
  return points
}

export const statisticsRoutes: Routes = {
  'GET /iot/v7/device/history/statistics': statistics,
}
