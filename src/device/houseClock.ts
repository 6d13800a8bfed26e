import { useState } from 'react'

import { readAttributes } from '@/app/gateway/requests'
import { useAppSelector } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { today, useQuery, useClock } from '@/ui'

/** What the clocks of a place show, as if they showed universal time. */
export interface ZonedClock {
  toLocalTime(instant: number): number
  toTimestamp(wall: number): number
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

/** The clock of a time zone such as "Asia/Tokyo"; the phone's where it knows no such zone. */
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
    // The second look counts where the clocks were changed in between.
    toTimestamp: (wall) => wall - offsetAt(wall - offsetAt(wall)),
  }
}

/** The house may be where it is another hour, or another day, than at the phone. */
async function houseClock(gwId: string): Promise<ZonedClock> {
  const zone = { endpoint: 1, svcId: SvcType.svcGateway, attrId: '9' }
  const [{ status, attrValue }] = await readAttributes(gwId, zone)
  const [name] = status === 0 ? String(attrValue ?? '').split(',') : []
  return clockOf(name || undefined)
}

/** The clock of the present house; nothing until the house has told its time zone. */
export const useHouseClock = (): ZonedClock | undefined =>
  useQuery(
    useAppSelector(({ gwStore }) => gwStore.houseInfo.mainGwId ?? ''),
    houseClock,
  ).data

const dayAt = ({ toLocalTime }: ZonedClock, now: Date) =>
  new Date(toLocalTime(now.getTime())).toISOString().slice(0, 10)

/** The day that it is in the house, such as "2024-05-06"; the phone's until the house has told its zone. */
export function useHouseDay(): string {
  const clock = useHouseClock()
  return useClock((now) => (clock ? dayAt(clock, now) : today()))
}

const HOUR = 3_600_000

/** The time at which a chart was opened, or later the start of the current hour. */
export function useChartTime(): number {
  const [time, setTime] = useState(Date.now)
  const hour = useClock((now) => Math.floor(now.getTime() / HOUR))
  if (Math.floor(time / HOUR) !== hour) setTime(hour * HOUR)
  return time
}
