/*
 * Checks that the app reloads only if the phone's clock, not just the name of its zone, differs
 * from the engine's.
 */
import { reloadAppAsync } from 'expo'
import { getCalendars } from 'expo-localization'

import { watchTimeZone } from './timeZone'

jest.mock('expo', () => ({ reloadAppAsync: jest.fn() }))
jest.mock('expo-localization', () => ({ getCalendars: jest.fn() }))

const travelTo = (timeZone: string) =>
  jest.mocked(getCalendars).mockReturnValue([{ timeZone } as never])

// The tests run in Berlin's time zone.
test.each([
  ['Europe/Berlin', 0],
  ['Europe/Paris', 0],
  ['Asia/Tokyo', 1],
])('after a journey from Berlin to %s the app reloads %i times', (zone, times) => {
  jest.mocked(reloadAppAsync).mockClear()
  travelTo('Europe/Berlin')
  // Reads the starting zone at once, so Berlin has to be set before and the destination after.
  const reloadInNewTimeZone = watchTimeZone()
  travelTo(zone)
  reloadInNewTimeZone()
  expect(reloadAppAsync).toHaveBeenCalledTimes(times)
})
