import { reloadAppAsync } from 'expo'
import { getCalendars } from 'expo-localization'

const currentZone = () => getCalendars()[0]?.timeZone
const startedIn = currentZone()

/** Reloads the app if the phone is in another time zone by now: Hermes caches that of the start. */
export function reloadInNewTimeZone() {
  if (currentZone() !== startedIn) void reloadAppAsync('another time zone')
}
