import { sevKey, store } from '@/app/store'
import { userSecret } from '@/app/userSecret'

import { type Lock } from './askLock'

/**
 * Purpose of a saved passcode: to open the lock, or to manage its users. A lock can have a saved
 * passcode for each purpose.
 */
export type PasscodePurpose = 'unlock' | 'checkManager'

/**
 * Whether fingerprint or face recognition replaces typing the passcode, for one lock and one
 * purpose. `isOn` is false if the user prefers typing. `passcode` is missing until the user has
 * entered it.
 */
export interface LockBiometricEntry {
  isOn: boolean
  passcode?: string
}

interface KeptLock extends Partial<Record<PasscodePurpose, LockBiometricEntry>> {
  houseId: string
}

type KeptLocks = Record<string, KeptLock>

const currentHouse = () => store.getState().gwStore.houseInfo.houseId ?? ''

const secret = userSecret<KeptLocks>('lockPasscodes', {})

/**
 * Locks with a saved passcode, as "<device id>_<endpoint>". Updated on each access to the secure
 * storage.
 */
let known: string[] = []

async function updateKnown(reading: Promise<KeptLocks>) {
  const locks = await reading
  known = Object.keys(locks)
  return locks
}

async function change(edit: (locks: KeptLocks) => KeptLocks): Promise<void> {
  await updateKnown(secret.change(edit))
}

/**
 * Passcodes of locks in the phone's secure storage. They are used once fingerprint or face
 * recognition has identified the user.
 */
export const savedPasscodes = {
  async get({ devId, ep }: Lock, use: PasscodePurpose): Promise<LockBiometricEntry | undefined> {
    return (await updateKnown(secret.get()))[sevKey(devId, ep)]?.[use]
  },

  set({ devId, ep }: Lock, use: PasscodePurpose, entry: LockBiometricEntry) {
    const key = sevKey(devId, ep)
    const houseId = currentHouse()
    return change((locks) => ({ ...locks, [key]: { ...locks[key], houseId, [use]: entry } }))
  },

  /** Deletes all passcodes for which the callback returns false. */
  keepOnly: (isKept: (key: string, houseId: string) => boolean) =>
    change((locks) =>
      Object.fromEntries(
        Object.entries(locks).filter(([key, { houseId }]) => isKept(key, houseId)),
      ),
    ),

  known: () => known,

  isEmpty: async () => Object.keys(await updateKnown(secret.get())).length === 0,
}
