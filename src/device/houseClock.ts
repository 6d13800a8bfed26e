import { useState } from 'react'

import { readAttributes } from '@/app/gateway/requests'
import { useAppSelector } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { today, useQuery, useClock } from '@/ui'

/**
 * Converts timestamps to the local time of a time zone, and back. A local time is a number that
 * shows the right date and time when it is formatted as UTC.
 */
export interface ZonedClock {
  toLocalTime(instant: number): number
  toTimestamp(localTime: number): number
}

const fields = {
  year: 'numeric',
  month: 'numeric',
  day: 'numeric',
  hour: 'numeric',
  minute: 'numeric',
  second: 'numeric',
  hourCycle: 'h23',
} as const

/**
 * Converter for a time zone such as "Asia/Tokyo"; falls back to the phone's time zone if it is
 * unknown.
 */
export function clockOf(timeZone?: string): ZonedClock {
  let format: Intl.DateTimeFormat
  try {
    format = new Intl.DateTimeFormat('en-US', { ...fields, timeZone })
  } catch {
    format = new Intl.DateTimeFormat('en-US', fields)
  }
  const wallOf = (instant: number) => {
    const shown = Object.fromEntries(
      format.formatToParts(instant).map(({ type, value }) => [type, Number(value)]),
    )
    const { year = 0, month = 1, day, hour, minute, second } = shown
    return Date.UTC(year, month - 1, day, hour, minute, second)
  }
  const offsetAt = (instant: number) => wallOf(instant) - instant
  return {
    toLocalTime: wallOf,
    // Looks up the offset twice, as the first result may be wrong close to a daylight saving
    // change.
    toTimestamp: (localTime) => localTime - offsetAt(localTime - offsetAt(localTime)),
  }
}

/** Reads the time zone of the house from its gateway, as the phone may be in another one. */
async function houseClock(gwId: string): Promise<ZonedClock> {
  const zone = { endpoint: 1, svcId: SvcType.svcGateway, attrId: '9' }
  const [{ status, attrValue }] = await readAttributes(gwId, zone)
  const [name] = status === 0 ? String(attrValue ?? '').split(',') : []
  return clockOf(name || undefined)
}

/** Time zone converter for the current house; undefined until its time zone is loaded. */
export const useHouseClock = (): ZonedClock | undefined =>
  useQuery(
    useAppSelector(({ gwStore }) => gwStore.houseInfo.mainGwId ?? ''),
    houseClock,
  ).data

const dayAt = ({ toLocalTime }: ZonedClock, now: Date) =>
  new Date(toLocalTime(now.getTime())).toISOString().slice(0, 10)

/**
 * Current date in the house, such as "2024-05-06". Until the time zone of the house is loaded, this
 * is the date on the phone.
 */
export function useHouseDay(): string {
  const clock = useHouseClock()
  return useClock((now) => (clock ? dayAt(clock, now) : today()))
}

const HOUR = 3_600_000

/**
 * End of a chart's time range: first the time at which the chart was opened, then the start of each
 * new hour.
 */
export function useChartTime(): number {
  const [time, setTime] = useState(Date.now)
  const hour = useClock((now) => Math.floor(now.getTime() / HOUR))
  if (Math.floor(time / HOUR) !== hour) setTime(hour * HOUR)
  return time
}
