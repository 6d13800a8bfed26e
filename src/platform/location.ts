import * as Location from 'expo-location'

const MAX_AGE = 300_000

/** Position of the phone; undefined without permission. */
async function current(): Promise<{ latitude: number; longitude: number } | undefined> {
  const { granted } = await Location.requestForegroundPermissionsAsync()
  if (!granted) return undefined
  const known = await Location.getLastKnownPositionAsync({ maxAge: MAX_AGE })
  const { coords } =
    known ?? (await Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.Low }))
  return { latitude: coords.latitude, longitude: coords.longitude }
}

/** Requests the location permission, which is also required to read the Wi-Fi's name. */
const ask = async () => (await Location.requestForegroundPermissionsAsync()).granted

const isAllowed = async () => (await Location.getForegroundPermissionsAsync()).granted

export const location = { current, ask, isAllowed }
