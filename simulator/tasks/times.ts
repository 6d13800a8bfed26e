import { type Clock } from '../clock'
import { sunTimes } from '../sun'
import { type TimeCondition } from './task'

const minute = 60_000
const day = 24 * 60 * minute

export interface Place {
  latitude: number
  longitude: number
}

function minuteOfDay(clock = ''): number {
  const [hours = 0, minutes = 0] = clock.split(':').map(Number)
  return hours * 60 + minutes
}

function isDay({ type, startDate, selectWeek = '' }: TimeCondition, date: Date): boolean {
  if (type === 2) return true
  if (type === 3) return selectWeek.split(':')[(date.getUTCDay() + 6) % 7] === '1'
  return date.toISOString().slice(0, 10) === startDate
}

/**
 * Whether the time is within the condition's time window. A window that ends earlier than it starts
 * continues into the next day.
 */
export function isWindowOpen(condition: TimeCondition, now: Date, clock: Clock): boolean {
  const start = minuteOfDay(condition.startTime)
  const end = minuteOfDay(condition.deadTime)
  const wall = clock.wallOf(now.getTime())
  const [today, yesterday] = [new Date(wall), new Date(wall - day)]
  const time = today.getUTCHours() * 60 + today.getUTCMinutes()
  if (start <= end) return isDay(condition, today) && start <= time && time <= end
  return (isDay(condition, today) && time >= start) || (isDay(condition, yesterday) && time <= end)
}

function momentOn(condition: TimeCondition, midnight: number, place: Place, clock: Clock): number {
  const { sunFlag, express, mins, startTime } = condition
  if (!sunFlag) return clock.instantOf(midnight + minuteOfDay(startTime) * minute)
  const { sunrise, sunset } = sunTimes(place, new Date(midnight))
  const side = { 1: -1, 3: 1 }[express ?? ''] ?? 0
  return (sunFlag === '1' ? sunrise : sunset) * 1000 + side * Number(mins) * minute
}

/**
 * Whether the local time of two timestamps is the same, to the minute. When the clocks go back, that
 * is also true of two timestamps that are an hour apart.
 */
export const isSameMinute = (one: number, other: number, clock: Clock) =>
  Math.floor(clock.wallOf(one) / minute) === Math.floor(clock.wallOf(other) / minute)

/**
 * Whether the condition's point in time is in the current minute. A time that is relative to sunset
 * can be on the next day.
 */
export function isMoment(condition: TimeCondition, now: Date, place: Place, clock: Clock): boolean {
  const midnight = Math.floor(clock.wallOf(now.getTime()) / day) * day
  return [midnight - day, midnight, midnight + day]
    .filter((one) => isDay(condition, new Date(one)))
    .some((one) => isSameMinute(momentOn(condition, one, place, clock), now.getTime(), clock))
}
