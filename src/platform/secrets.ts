import * as SecureStore from 'expo-secure-store'

/**
 * Passwords, tokens and keys, in the phone's secure storage. Readable while the phone is locked, as
 * a push may start the app then.
 */
export const secrets = {
  get: (name: string) => SecureStore.getItemAsync(name),
  set: (name: string, value: string) =>
    SecureStore.setItemAsync(name, value, {
      keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
    }),
  remove: (name: string) => SecureStore.deleteItemAsync(name),
}
