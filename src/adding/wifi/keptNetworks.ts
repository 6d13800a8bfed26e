import { userSecret } from '@/app/userSecret'

/** By "wifi_" and the name of the network, the latest last. */
const secret = userSecret<Record<string, string>>('wifiPasswords', {})

/** A phone's secure storage takes no long texts. */
const MOST = 10

const keyOf = (name: string) => `wifi_${name}`

/** Saved passwords of networks, so that a retry or the next device needs less typing. */
export const keptNetworks = {
  passwordOf: async (name: string): Promise<string | undefined> =>
    (await secret.get())[keyOf(name)],

  keep: (name: string, password: string) =>
    secret.change(({ [keyOf(name)]: _, ...others }) =>
      Object.fromEntries([...Object.entries(others), [keyOf(name), password]].slice(-MOST)),
    ),
}
