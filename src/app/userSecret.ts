import { secrets } from '@/platform/secrets'

import { store } from './store'
import { parseJson } from './store/values'
import { createQueue } from './utils/async'

const currentUser = () => store.getState().userStore.userinfo.uid ?? ''

const names = ['lockPasscodes', 'wifiPasswords', 'sunTimes'] as const

// Serial queue: concurrent changes would overwrite each other.
const next = createQueue()

/**
 * Secure storage for data of the current user, such as passwords. Data that another user has stored
 * are treated as missing.
 */
export function userSecret<Kept extends object>(name: (typeof names)[number], nothing: Kept) {
  async function read(): Promise<Kept> {
    const found = parseJson<{ uid: string; kept: Kept }>(await secrets.get(name))
    return found?.uid === currentUser() ? found.kept : nothing
  }

  return {
    /** Returns the stored value, after all pending changes are done. */
    get: () => next(read),

    /** Updates the stored value and returns the result. */
    change(edit: (kept: Kept) => Kept): Promise<Kept> {
      const uid = currentUser()
      return next(async () => {
        const kept = edit(await read())
        // Race: if somebody else has signed in meanwhile, the data must not be stored for that
        // user.
        if (!uid || uid !== currentUser()) return read()
        await secrets.set(name, JSON.stringify({ uid, kept }))
        return kept
      })
    },
  }
}

/** Deletes the secrets of the user whose session has ended. */
export const forgetUserSecrets = () =>
  next(async () => void (await Promise.all(names.map((name) => secrets.remove(name)))))
