import { sevKey, store } from '@/app/store'
import { userSecret } from '@/app/userSecret'

import { type Lock } from './askLock'

/** What a kept passcode is for: each lock has one to open it and one to manage its users. */
export type PasscodePurpose = 'unlock' | 'checkManager'

/** Without a passcode the user is yet to give it; switched off, he wants to type it each time. */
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

/** The locks that have a passcode here, by device and endpoint, as far as it was looked up. */
let known: string[] = []

async function updateKnown(reading: Promise<KeptLocks>) {
  const locks = await reading
  known = Object.keys(locks)
  return locks
}

async function change(edit: (locks: KeptLocks) => KeptLocks): Promise<void> {
  await updateKnown(secret.change(edit))
}

/** Passcodes that open locks for the phone's user, once it has recognised him. */
export const savedPasscodes = {
  async get({ devId, ep }: Lock, use: PasscodePurpose): Promise<LockBiometricEntry | undefined> {
    return (await updateKnown(secret.get()))[sevKey(devId, ep)]?.[use]
  },

  set({ devId, ep }: Lock, use: PasscodePurpose, entry: LockBiometricEntry) {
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

  isEmpty: async () => Object.keys(await updateKnown(secret.get())).length === 0,
}
