import { userSecret } from '@/app/userSecret'

/** By "wifi_" and the name of the network, the latest last. */
const savedPasswords = userSecret<Record<string, string>>('wifiPasswords', {})

/** A phone's secure storage takes no long texts. */
const MAX_PASSWORDS = 10

const keyOf = (name: string) => `wifi_${name}`

/** Saved passwords of networks, so that a retry or the next device needs less typing. */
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
