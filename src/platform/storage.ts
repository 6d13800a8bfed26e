import AsyncStorage from '@react-native-async-storage/async-storage'

/** The phone's key-value store. Nothing secret belongs here: see `secrets`. */
export const storage = {
  get: (key: string) => AsyncStorage.getItem(key),
  set: (key: string, value: string) => AsyncStorage.setItem(key, value),
  remove: (key: string) => AsyncStorage.removeItem(key),
}
