import { reloadAppAsync } from 'expo'
import { getCalendars } from 'expo-localization'

const currentZone = () => getCalendars()[0]?.timeZone

/** Whether the JS engine shows another time than a clock in this time zone. */
function isClockWrong(timeZone: string | null | undefined) {
  const now = new Date()
  const engineTime = new Date(now.getTime() - now.getTimezoneOffset() * 60_000)
  try {
    const shown = now.toLocaleString('en-US', { timeZone: timeZone ?? undefined })
    return shown !== engineTime.toLocaleString('en-US', { timeZone: 'UTC' })
  } catch {
    // `Intl` doesn't know the time zone.
    return true
  }
}

/**
 * Call this at the start of the app. The returned function reloads the app if the phone's clock has
 * changed since, by a journey to another time zone: the JS engine reads the time zone only once.
 */
export function watchTimeZone() {
  const startedIn = currentZone()
  return () => {
    const zone = currentZone()
    if (zone !== startedIn && isClockWrong(zone)) void reloadAppAsync('another time zone')
  }
}
