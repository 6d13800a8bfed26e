import { type MqttData } from '@/platform/bridge'
import { isRecord } from '@/platform/schema'
import { log } from '@/platform/log'
import { secrets } from '@/platform/secrets'
import { storage } from '@/platform/storage'

import { validService, validSlice } from './schema'
import { initialDevStore } from './devStore'
import { initialGwStore } from './gwStore'
import { type RootState, type SevMap, type SvcRecord, type UserInfo, type UserStore } from './types'
import { initialUserStore } from './userStore'

const ENTRY = 'root'
/**
 * Number of parts into which the services are split in storage. There may be thousands of services,
 * but a report changes only one of them. Only the part that contains this service is then written.
 */
const PARTS = 64
const partNames = Array.from({ length: PARTS }, (_, part) => `${ENTRY}/devices/${part}`)
const WRITE_DELAY = 500

const persisted = ['userStore', 'devStore', 'gwStore'] as const
export type PersistedState = Pick<RootState, (typeof persisted)[number]>

/**
 * The `root` entry in storage: the persisted slices, except for secrets and services, which are
 * stored separately. `devices` lists the services' keys, to restore their order.
 */
type Stored = Record<string, unknown>

/**
 * Fields of `userStore` that are stored in the phone's secure storage instead of the `root` entry.
 * `uid` and `user` are stored in both: in browsers, a tab with another account may have written
 * that entry, and the token is only valid for its own user.
 */
interface UserSecrets {
  userinfo: Pick<Partial<UserInfo>, 'pass' | 'token' | 'secretKey' | 'uid' | 'user'>
  mqttData: Pick<MqttData, 'accessToken' | 'accessKeySecret' | 'mqttUser'>[]
}

function takeSecrets({ userinfo, mqttData, ...rest }: UserStore) {
  const { pass, token, secretKey, ...user } = userinfo
  const links = mqttData.map(({ accessToken, accessKeySecret, mqttUser, ...link }) => ({
    open: link,
    secret: { accessToken, accessKeySecret, mqttUser },
  }))
  return {
    open: { ...rest, userinfo: user, mqttData: links.map(({ open }) => open) },
    secret: {
      userinfo: { pass, token, secretKey, uid: user.uid, user: user.user },
      mqttData: links.map(({ secret }) => secret),
    } satisfies UserSecrets,
  }
}

const putBack = (user: UserStore, secret: UserSecrets): UserStore => ({
  ...user,
  userinfo: { ...user.userinfo, ...secret.userinfo },
  mqttData: user.mqttData.map((link, index) => ({ ...link, ...secret.mqttData[index] })),
})

const kindOf = (value: unknown) =>
  value === null ? 'null' : Array.isArray(value) ? 'list' : typeof value

/** Restores a slice from storage. Fields whose type has changed get their initial value. */
function fittingStored<Slice extends object>(initial: Slice, stored: unknown): Slice {
  if (!isRecord(stored)) return initial
  const fields = Object.entries(initial).flatMap(([name, value]) => {
    const kept = stored[name]
    return kindOf(kept) === kindOf(value) ? [[name, kept]] : []
  })
  return { ...initial, ...validSlice(Object.fromEntries(fields)) }
}

/**
 * Number of the part in which a service is stored. It is a hash of the service's key, so it stays
 * the same after a restart.
 */
function partOf(key: string): number {
  let sum = 0
  for (let place = 0; place < key.length; place++) sum = (sum * 31 + key.charCodeAt(place)) | 0
  return Math.abs(sum) % PARTS
}

function parsed(text: string | null): Record<string, unknown> {
  try {
    const value: unknown = JSON.parse(text ?? '{}')
    return isRecord(value) ? value : {}
  } catch {
    return {}
  }
}

/**
 * Restores `sevmap`, with the services in their original order. Older app versions stored `sevmap`
 * inside the `root` entry.
 */
function restoreServices({ devices, devStore }: Stored, parts: (string | null)[]): SevMap {
  const inEntry = isRecord(devStore) && isRecord(devStore.sevmap) ? devStore.sevmap : undefined
  const records = inEntry ?? Object.assign({}, ...parts.map(parsed))
  const keys = inEntry ? Object.keys(inEntry) : Array.isArray(devices) ? devices : []
  return Object.fromEntries(
    keys.flatMap((key) => {
      const record = records[key]
      return isRecord(record) ? [[key, validService(record)]] : []
    }),
  )
}

async function readSecrets(): Promise<UserSecrets | undefined> {
  const [userinfo, mqttData] = await Promise.all([secrets.get('userinfo'), secrets.get('mqttData')])
  if (!userinfo) return undefined
  return { userinfo: JSON.parse(userinfo), mqttData: JSON.parse(mqttData ?? '[]') }
}

/** Loads the persisted slices; undefined if there are none or they can't be read. */
export async function restore(): Promise<PersistedState | undefined> {
  try {
    const [entry, ...parts] = await storage.getMany([ENTRY, ...partNames])
    if (!entry) return undefined
    const stored = JSON.parse(entry) as Stored
    const lists = fittingStored(initialDevStore, stored.devStore)
    const state: PersistedState = {
      userStore: fittingStored(initialUserStore, stored.userStore),
      devStore: { ...lists, sevmap: restoreServices(stored, parts) },
      gwStore: fittingStored(initialGwStore, stored.gwStore),
    }
    const secret = await readSecrets().catch(() => undefined)
    return secret ? { ...state, userStore: putBack(state.userStore, secret) } : state
  } catch (error) {
    log.error(`the stored state is unreadable: ${error}`)
    return undefined
  }
}

async function writeSecrets(user: UserStore) {
  const { userinfo, mqttData } = takeSecrets(user).secret
  if (!user.isLoginedIn) {
    await Promise.all([secrets.remove('userinfo'), secrets.remove('mqttData')])
    return
  }
  // A signed-in user without a token: the secrets couldn't be read when the app started, so don't
  // overwrite them.
  if (!userinfo.token) return
  await secrets.set('userinfo', JSON.stringify(userinfo))
  await secrets.set('mqttData', JSON.stringify(mqttData))
}

/**
 * Returns the parts to write, as JSON: those in which a service was changed, added or removed, or
 * all parts if the previous map is unknown.
 */
function changedParts(now: SevMap, before?: SevMap): Record<string, string> {
  const parts = Array.from({ length: PARTS }, (): Record<string, SvcRecord> => ({}))
  const changed = new Set(before ? [] : parts.keys())
  for (const [key, record] of Object.entries(now)) {
    const part = partOf(key)
    parts[part]![key] = record
    if (before?.[key] !== record) changed.add(part)
  }
  for (const key of Object.keys(before ?? {})) if (!(key in now)) changed.add(partOf(key))
  return Object.fromEntries(
    [...changed].map((part) => [partNames[part], JSON.stringify(parts[part])]),
  )
}

/**
 * Persists the slices after changes, with several changes in one write. `settled` resolves once the
 * current state is stored, or the write has failed.
 */
export function createWriter(getState: () => RootState) {
  let written: Partial<PersistedState> = {}
  let writtenEntry = ''
  let timer: ReturnType<typeof setTimeout> | undefined
  /** The delay (ms) of the scheduled write. */
  let waits = 0
  let isWriting = false
  let waiting: (() => void)[] = []

  const hasChanged = () => {
    const state = getState()
    return persisted.some((slice) => state[slice] !== written[slice])
  }
  function schedule() {
    if (isWriting || !hasChanged()) return
    // Stores user data at once: the app may be closed right after the sign-in.
    const delay = getState().userStore === written.userStore ? WRITE_DELAY : 0
    if (timer && delay >= waits) return
    clearTimeout(timer)
    waits = delay
    timer = setTimeout(write, delay)
  }

  async function write() {
    const { userStore, devStore, gwStore } = getState()
    const served = waiting
    waiting = []
    timer = undefined
    isWriting = true
    try {
      if (userStore !== written.userStore) await writeSecrets(userStore)
      const { sevmap, ...lists } = devStore
      const parts = changedParts(sevmap, written.devStore?.sevmap)
      const entry = JSON.stringify({
        userStore: takeSecrets(userStore).open,
        devStore: lists,
        gwStore,
        devices: Object.keys(sevmap),
      })
      await storage.setMany(entry === writtenEntry ? parts : { ...parts, [ENTRY]: entry })
      writtenEntry = entry
      written = { userStore, devStore, gwStore }
      isWriting = false
      schedule()
    } catch (error) {
      isWriting = false
      log.warn(`the state could not be stored: ${error}`)
    }
    // If no further write is scheduled, also resolves the promises that were added during this
    // write, as no later write would resolve them.
    if (!timer) served.push(...waiting.splice(0))
    served.forEach((resolve) => resolve())
  }

  async function settled() {
    schedule()
    if (hasChanged()) await new Promise<void>((resolve) => waiting.push(resolve))
  }

  return { schedule, settled }
}
