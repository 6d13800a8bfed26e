import { secrets } from '@/platform/secrets'

import { store } from './store'
import { parseJson } from './store/values'
import { createQueue } from './utils/async'

const currentUser = () => store.getState().userStore.userinfo.uid ?? ''

const names = ['lockPasscodes', 'wifiPasswords', 'sunTimes'] as const

// Changes come one after the other, so that none undoes another.
const next = createQueue()

/** What the phone keeps for its user alone, such as passwords. Whatever another one has left counts as nothing. */
export function userSecret<Kept extends object>(name: (typeof names)[number], nothing: Kept) {
  async function read(): Promise<Kept> {
    const found = parseJson<{ uid: string; kept: Kept }>(await secrets.get(name))
    return found?.uid === currentUser() ? found.kept : nothing
  }

  return {
    /** What is there once all changes are done. */
    get: () => next(read),

    /** Gives what is kept then. */
    change(edit: (kept: Kept) => Kept): Promise<Kept> {
      const uid = currentUser()
      return next(async () => {
        const kept = edit(await read())
        // Whoever has signed in meanwhile gets nothing of it.
        if (!uid || uid !== currentUser()) return read()
        await secrets.set(name, JSON.stringify({ uid, kept }))
        return kept
      })
    },
  }
}

/** They go with the user's session. */
export const forgetUserSecrets = () =>
  next(async () => void (await Promise.all(names.map((name) => secrets.remove(name)))))
