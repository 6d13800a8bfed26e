import * as SecureStore from 'expo-secure-store'

/**
 * Passwords, tokens and encryption keys, in the phone's secure storage. They are readable while the
 * phone is locked, as a push notification may start the app at that time.
 */
export const secrets = {
  get: (name: string) => SecureStore.getItemAsync(name),
  set: (name: string, value: string) =>
    SecureStore.setItemAsync(name, value, {
      keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
    }),
  remove: (name: string) => SecureStore.deleteItemAsync(name),
}
