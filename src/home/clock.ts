import { useAppSelector } from '@/app/store'
import { useClock } from '@/ui'

export { useClock }

/** Dawn and dusk, in seconds before sunrise and after sunset. */
const TWILIGHT = 1440

/** It is day as long as nobody knows when the sun rises. */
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

/** Minutes of the day that a text such as "21:30" names. */
export function parseTime(text: unknown): number | undefined {
  const [, hours, minutes] = /^(\d\d).(\d\d)/.exec(String(text ?? '')) ?? []
  return hours && minutes ? Number(hours) * 60 + Number(minutes) : undefined
}
