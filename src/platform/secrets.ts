import * as SecureStore from 'expo-secure-store'

/** Passwords, tokens and keys: the phone's own secure storage. */
export const secrets = {
  get: (name: string) => SecureStore.getItemAsync(name),
  set: (name: string, value: string) =>
    SecureStore.setItemAsync(name, value, {
      keychainAccessible: SecureStore.WHEN_UNLOCKED_THIS_DEVICE_ONLY,
    }),
  remove: (name: string) => SecureStore.deleteItemAsync(name),
}
