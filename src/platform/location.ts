import * as Location from 'expo-location'

const MAX_AGE = 300_000

/** Where the phone is, or nothing when it may not or can't tell. */
async function current(): Promise<{ latitude: number; longitude: number } | undefined> {
  const { granted } = await Location.requestForegroundPermissionsAsync()
  if (!granted) return undefined
  const known = await Location.getLastKnownPositionAsync({ maxAge: MAX_AGE })
  const { coords } =
    known ?? (await Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.Low }))
  return { latitude: coords.latitude, longitude: coords.longitude }
}

/** The name of the Wi-Fi counts as a hint of where the phone is. */
const ask = async () => (await Location.requestForegroundPermissionsAsync()).granted

const isAllowed = async () => (await Location.getForegroundPermissionsAsync()).granted

export const location = { current, ask, isAllowed }
