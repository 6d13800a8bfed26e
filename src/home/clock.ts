import { useAppSelector } from '@/app/store'
import { useClock } from '@/ui'

export { useClock }

/** Seconds of twilight before sunrise and after sunset, which count as day. */
const TWILIGHT = 1440

/** Whether it is day, twilight included; true while the sunrise is unknown. */
export function isDaylight(now: Date, sunrise: number, sunset: number) {
  const seconds = now.getTime() / 1000
  return !sunrise || (seconds > sunrise - TWILIGHT && seconds < sunset + TWILIGHT)
}

export function useDaylight() {
  const sunrise = useAppSelector(({ appState }) => appState.sunrise)
  const sunset = useAppSelector(({ appState }) => appState.sunset)
  return useClock((now) => isDaylight(now, sunrise, sunset))
}

export const minuteOfDay = (now: Date) => now.getHours() * 60 + now.getMinutes()

/** Minute of the day for a text such as "21:30"; undefined if it isn't a time. */
export function parseTime(text: unknown): number | undefined {
  const [, hours, minutes] = /^(\d\d).(\d\d)/.exec(String(text ?? '')) ?? []
  return hours && minutes ? Number(hours) * 60 + Number(minutes) : undefined
}
