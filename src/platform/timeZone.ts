import { reloadAppAsync } from 'expo'
import { getCalendars } from 'expo-localization'

const currentZone = () => getCalendars()[0]?.timeZone
const startedIn = currentZone()

/**
 * Reloads the app if the phone's time zone has changed since the start: the JS engine reads the
 * time zone only once.
 */
export function reloadInNewTimeZone() {
  if (currentZone() !== startedIn) void reloadAppAsync('another time zone')
}
