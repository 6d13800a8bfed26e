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
/** A report changes one service of up to thousands, so they lie in parts and only its own is written. */
const PARTS = 64
const partNames = Array.from({ length: PARTS }, (_, part) => `${ENTRY}/devices/${part}`)
const WRITE_DELAY = 500

const persisted = ['userStore', 'devStore', 'gwStore'] as const
export type PersistedState = Pick<RootState, (typeof persisted)[number]>

/** The entry: the slices without their secrets and services, and the keys of the services in order. */
type Stored = Record<string, unknown>

/** What of `userStore` lies in the phone's secure storage instead of the entry. */
interface UserSecrets {
  userinfo: Pick<Partial<UserInfo>, 'pass' | 'token' | 'secretKey'>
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
      userinfo: { pass, token, secretKey },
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

/** Takes from what was stored only what is still of the slice's form. */
function fittingStored<Slice extends object>(initial: Slice, stored: unknown): Slice {
  if (!isRecord(stored)) return initial
  const fields = Object.entries(initial).flatMap(([name, value]) => {
    const kept = stored[name]
    return kindOf(kept) === kindOf(value) ? [[name, kept]] : []
  })
  return { ...initial, ...validSlice(Object.fromEntries(fields)) }
}

/** The same services at each start, whatever the order in which they were stored. */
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

/** The services in the order in which the home listed them; an older entry holds them itself. */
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

/** The last state of the kept slices, or nothing where there is none that can be read. */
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
  // A start that could not read them knows none, and must not write that.
  if (!userinfo.token) return
  await secrets.set('userinfo', JSON.stringify(userinfo))
  await secrets.set('mqttData', JSON.stringify(mqttData))
}

/** The texts of the parts in which a service has changed, come or gone; of all when that isn't known. */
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
 * Writes the kept slices back after they changed; changes close together are written once. `settled` ends
 * once all that has changed until then is stored, or could not be.
 */
export function createWriter(getState: () => RootState) {
  let written: Partial<PersistedState> = {}
  let writtenEntry = ''
  let timer: ReturnType<typeof setTimeout> | undefined
  /** How long the timer was set for. */
  let waits = 0
  let isWriting = false
  let waiting: (() => void)[] = []

  const hasChanged = () => {
    const state = getState()
    return persisted.some((slice) => state[slice] !== written[slice])
  }
  function schedule() {
    if (isWriting || !hasChanged()) return
    // Who has just signed in may close the app at once.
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
    // Without another write to come, nobody is to wait for one.
    if (!timer) served.push(...waiting.splice(0))
    served.forEach((tell) => tell())
  }

  async function settled() {
    schedule()
    if (hasChanged()) await new Promise<void>((resolve) => waiting.push(resolve))
  }

  return { schedule, settled }
}
