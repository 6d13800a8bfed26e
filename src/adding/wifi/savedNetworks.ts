import { userSecret } from '@/app/userSecret'

/**
 * Saved passwords: "wifi_<name of the network>" → password. The most recently saved password is at
 * the end.
 */
const savedPasswords = userSecret<Record<string, string>>('wifiPasswords', {})

/** Maximum number of saved passwords, as a phone's secure storage can't hold long texts. */
const MAX_PASSWORDS = 10

const keyOf = (name: string) => `wifi_${name}`

/** Saved Wi-Fi passwords, which are filled in for a retry or for the next device. */
export const savedNetworks = {
  passwordOf: async (name: string): Promise<string | undefined> =>
    (await savedPasswords.get())[keyOf(name)],

  keep: (name: string, password: string) =>
    savedPasswords.change(({ [keyOf(name)]: _, ...others }) =>
      Object.fromEntries(
        [...Object.entries(others), [keyOf(name), password]].slice(-MAX_PASSWORDS),
      ),
    ),
}
