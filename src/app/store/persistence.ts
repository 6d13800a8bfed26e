import { type MqttData } from '@/platform/bridge'
import { log } from '@/platform/log'
import { secrets } from '@/platform/secrets'
import { storage } from '@/platform/storage'

import { initialDevStore } from './devStore'
import { initialGwStore } from './gwStore'
import { type DevStore, type RootState, type UserInfo, type UserStore } from './types'
import { initialUserStore } from './userStore'

const ENTRY = 'root'
const WRITE_DELAY = 500

const persisted = ['userStore', 'devStore', 'gwStore'] as const
export type PersistedState = Pick<RootState, (typeof persisted)[number]>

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

/** Takes from what was stored only the fields that are still of the slice's form. */
function fitting<Slice extends object>(initial: Slice, stored: unknown): Slice {
  if (kindOf(stored) !== 'object') return initial
  const fields = Object.entries(initial).map(([name, value]) => {
    const kept = (stored as Record<string, unknown>)[name]
    return [name, kindOf(kept) === kindOf(value) ? kept : value]
  })
  return Object.fromEntries(fields) as Slice
}

async function readSecrets(): Promise<UserSecrets | undefined> {
  const [userinfo, mqttData] = await Promise.all([secrets.get('userinfo'), secrets.get('mqttData')])
  if (!userinfo) return undefined
  return { userinfo: JSON.parse(userinfo), mqttData: JSON.parse(mqttData ?? '[]') }
}

/** The last state of the kept slices, or nothing where there is none that can be read. */
export async function restore(): Promise<PersistedState | undefined> {
  try {
    const entry = await storage.get(ENTRY)
    if (!entry) return undefined
    const stored = JSON.parse(entry) as Record<string, unknown>
    const state: PersistedState = {
      userStore: fitting(initialUserStore, stored.userStore),
      devStore: fitting(initialDevStore, stored.devStore),
      gwStore: fitting(initialGwStore, stored.gwStore),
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

const recordTexts = new WeakMap<object, string>()

/** A report changes one record of thousands; the others keep the text that they had. */
function recordText(record: object): string {
  const text = recordTexts.get(record) ?? JSON.stringify(record)
  recordTexts.set(record, text)
  return text
}

/** The state as JSON, put together so that a large home doesn't hold up the screen. */
function entryText({ devStore, ...slices }: { devStore: DevStore; [slice: string]: object }) {
  const { sevmap, ...lists } = devStore
  const records = Object.entries(sevmap).map(
    ([key, record]) => `${JSON.stringify(key)}:${recordText(record)}`,
  )
  const others = JSON.stringify({ ...slices, devStore: lists }).slice(0, -2)
  return `${others},"sevmap":{${records.join()}}}}`
}

/** Writes the kept slices back after they changed; changes close together are written once. */
export function createWriter(getState: () => RootState) {
  let written: Partial<PersistedState> = {}
  let timer: ReturnType<typeof setTimeout> | undefined

  const hasChanged = () => {
    const state = getState()
    return persisted.some((slice) => state[slice] !== written[slice])
  }
  const schedule = () => {
    if (timer || !hasChanged()) return
    // Who has just signed in may close the app at once.
    const isUrgent = getState().userStore !== written.userStore
    timer = setTimeout(write, isUrgent ? 0 : WRITE_DELAY)
  }

  async function write() {
    const { userStore, devStore, gwStore } = getState()
    try {
      if (userStore !== written.userStore) await writeSecrets(userStore)
      const entry = { userStore: takeSecrets(userStore).open, devStore, gwStore }
      await storage.set(ENTRY, entryText(entry))
      written = { userStore, devStore, gwStore }
      timer = undefined
      schedule()
    } catch (error) {
      timer = undefined
      log.warn(`the state could not be stored: ${error}`)
    }
  }

  return schedule
}
