import { sevKey, store } from '@/app/store'
import { userSecret } from '@/app/userSecret'

import { type Lock } from './askLock'

/** What a kept passcode is for: each lock has one to open it and one to manage its users. */
export type Use = 'unlock' | 'checkManager'

/** Without a passcode the user is yet to give it; switched off, he wants to type it each time. */
export interface LockBiometricEntry {
  isOn: boolean
  passcode?: string
}

interface KeptLock extends Partial<Record<Use, LockBiometricEntry>> {
  houseId: string
}

type KeptLocks = Record<string, KeptLock>

const currentHouse = () => store.getState().gwStore.houseInfo.houseId ?? ''

const secret = userSecret<KeptLocks>('lockPasscodes', {})

/** The locks that have a passcode here, by device and endpoint, as far as it was looked up. */
let known: string[] = []

async function noted(reading: Promise<KeptLocks>) {
  const locks = await reading
  known = Object.keys(locks)
  return locks
}

async function change(edit: (locks: KeptLocks) => KeptLocks): Promise<void> {
  await noted(secret.change(edit))
}

/** Passcodes that open locks for the phone's user, once it has recognised him. */
export const keptPasscodes = {
  async get({ devId, ep }: Lock, use: Use): Promise<LockBiometricEntry | undefined> {
    return (await noted(secret.get()))[sevKey(devId, ep)]?.[use]
  },

  set({ devId, ep }: Lock, use: Use, entry: LockBiometricEntry) {
    const key = sevKey(devId, ep)
    const houseId = currentHouse()
    return change((locks) => ({ ...locks, [key]: { ...locks[key], houseId, [use]: entry } }))
  },

  /** Leaves what is still the user's. */
  keepOnly: (isHis: (key: string, houseId: string) => boolean) =>
    change((locks) =>
      Object.fromEntries(Object.entries(locks).filter(([key, { houseId }]) => isHis(key, houseId))),
    ),

  known: () => known,

  isEmpty: async () => Object.keys(await noted(secret.get())).length === 0,
}
