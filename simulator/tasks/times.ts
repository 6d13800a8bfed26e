import { sunTimes } from '../sun'
import { type TimeCondition } from './task'

const minute = 60_000

export interface Place {
  latitude: number
  longitude: number
}

function minuteOfDay(clock = ''): number {
  const [hours = 0, minutes = 0] = clock.split(':').map(Number)
  return hours * 60 + minutes
}

function dayBeside(date: Date, days: number): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days, 12)
}

function isDay({ type, startDate, selectWeek = '' }: TimeCondition, date: Date): boolean {
  if (type === 2) return true
  if (type === 3) return selectWeek.split(':')[(date.getDay() + 6) % 7] === '1'
  const [year, month, day] = (startDate ?? '').split('-').map(Number)
  return date.getFullYear() === year && date.getMonth() + 1 === month && date.getDate() === day
}

/** A window that ends before it starts goes on into the next day. */
export function isWindowOpen(condition: TimeCondition, now: Date): boolean {
  const start = minuteOfDay(condition.startTime)
  const end = minuteOfDay(condition.deadTime)
  const time = now.getHours() * 60 + now.getMinutes()
  if (start <= end) return isDay(condition, now) && start <= time && time <= end
  return (
    (isDay(condition, now) && time >= start) ||
    (isDay(condition, dayBeside(now, -1)) && time <= end)
  )
}

function momentOn(condition: TimeCondition, day: Date, place: Place): Date {
  const { sunFlag, express, mins, startTime } = condition
  if (!sunFlag) {
    const time = minuteOfDay(startTime)
    return new Date(day.getFullYear(), day.getMonth(), day.getDate(), 0, time)
  }
  const { sunrise, sunset } = sunTimes(place, day)
  const side = { 1: -1, 3: 1 }[express ?? ''] ?? 0
  return new Date((sunFlag === '1' ? sunrise : sunset) * 1000 + side * Number(mins) * minute)
}

/** Whether the moment lies in this minute. Hours after sunset may already be the next day. */
export function isMoment(condition: TimeCondition, now: Date, place: Place): boolean {
  return [-1, 0, 1]
    .map((days) => dayBeside(now, days))
    .filter((day) => isDay(condition, day))
    .some((day) => {
      const moment = momentOn(condition, day, place)
      return Math.floor(moment.getTime() / minute) === Math.floor(now.getTime() / minute)
    })
}
