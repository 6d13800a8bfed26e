import { sevKey, store } from '@/app/store'
import { structured } from '@/app/store/values'
import { secrets } from '@/platform/secrets'

import { type Lock } from './askLock'

const ENTRY = 'lockPasscodes'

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

interface Kept {
  uid: string
  locks: Record<string, KeptLock>
}

const currentUser = () => store.getState().userStore.userinfo.uid ?? ''
const currentHouse = () => store.getState().gwStore.houseInfo.houseId ?? ''

/** The locks that have a passcode here, by device and endpoint, as far as it was looked up. */
let known: string[] = []

/** Whatever another user of this phone has left counts as nothing. */
async function read(): Promise<Kept['locks']> {
  const kept = structured<Kept>(await secrets.get(ENTRY))
  const locks = kept?.uid === currentUser() ? kept.locks : {}
  known = Object.keys(locks)
  return locks
}

let lastChange: Promise<unknown> = Promise.resolve()

/** Changes come one after the other, so that none undoes another. */
function inTurn(work: () => Promise<void>) {
  const next = lastChange.then(work)
  lastChange = next.catch(() => undefined)
  return next
}

function change(edit: (locks: Kept['locks']) => Kept['locks']) {
  const uid = currentUser()
  return inTurn(async () => {
    const locks = edit(await read())
    // Whoever has signed in meanwhile gets nothing of it.
    if (!uid || uid !== currentUser()) return
    await secrets.set(ENTRY, JSON.stringify({ uid, locks }))
    known = Object.keys(locks)
  })
}

/** Passcodes that open locks for the phone's user, once it has recognised him. */
export const keptPasscodes = {
  async get({ devId, ep }: Lock, use: Use): Promise<LockBiometricEntry | undefined> {
    await lastChange
    return (await read())[sevKey(devId, ep)]?.[use]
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

  forgetAll: () => inTurn(() => secrets.remove(ENTRY)),

  known: () => known,

  async isEmpty() {
    await lastChange
    return Object.keys(await read()).length === 0
  },
}
