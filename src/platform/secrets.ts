import * as SecureStore from 'expo-secure-store'

/**
 * Passwords, tokens and keys: the phone's own secure storage. It can be read while the phone is locked,
 * for a push may start the app then.
 */
export const secrets = {
  get: (name: string) => SecureStore.getItemAsync(name),
  set: (name: string, value: string) =>
    SecureStore.setItemAsync(name, value, {
      keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
    }),
  remove: (name: string) => SecureStore.deleteItemAsync(name),
}
