import { waitForLinkLoss, waitForEvent } from '@/app/gateway/waitForEvent'
import { isConnected, sendToDevice, NO_ANSWER, sendToDeviceWithRetry } from '@/app/gateway/requests'
import { sevKey } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { parseList, parseJson } from '@/app/store/values'
import { awaitSleep, createQueue, withTimeout } from '@/app/utils/async'
import { type TextKey } from '@/i18n'
import { type AttrReport } from '@/platform/bridge'
import { randomBits } from '@/platform/random'

import { type Lock } from '../lock/askLock'

import { guest, isOneTime, type KeyOwner, type LockKey } from './keys'

/** Timeout (ms) for the lock to finish a command that it has accepted. */
const COMMAND_TIMEOUT = 15_000
/** The same for a new passcode: some locks store it only once somebody wakes them up. */
const CREATE_TIMEOUT = 120_000
const POLL_INTERVAL = 1000
/** How long (ms) to wait for a reply or an event before going on without it. */
const LATE_REPLY_TIMEOUT = 5000

/** Event from a lock: its list of keys has changed, or a passcode was created or rejected. */
export interface KeyEvent {
  type: string
  errCode?: string
  keyId?: string | number
}
const TABLE_CHANGED = '3'
const CREATED = '1'

export function keyEvents({ devId, ep }: Lock, { devId: from, attrsInfo }: AttrReport) {
  if (from !== devId) return []
  return attrsInfo
    .filter(
      ({ svcId, attrId, endpoint }) =>
        svcId === SvcType.svcSmartLock && attrId === '16' && Number(endpoint) === ep,
    )
    .flatMap(({ attrValue }) => parseJson<KeyEvent>(attrValue) ?? [])
}

const waitForKeyEvent = (lock: Lock, type: string, limit: number) =>
  waitForEvent(
    'svc_attrsChangeCallback',
    (report) => keyEvents(lock, report).find((event) => String(event.type) === type),
    limit,
  )

const command = ({ ep: endpoint }: Lock, cmdId: string, cmdValue: unknown = '') => ({
  endpoint,
  svcId: SvcType.svcSmartLock,
  cmdId,
  cmdValue,
})

const sendCommand = async (lock: Lock, cmdId: string, cmdValue?: unknown) =>
  (await sendToDevice(lock.devId, command(lock, cmdId, cmdValue)))[0]

async function requestKeys(lock: Lock) {
  const [{ status, content }] = await sendToDeviceWithRetry(lock.devId, command(lock, '3', ''))
  return { status, table: status === 0 ? parseList<LockKey>(content) : undefined }
}

/** Reads the list of keys from the lock; undefined on a timeout or an error. */
export const readKeys = async (lock: Lock) => (await requestKeys(lock)).table

/** Waits until the lock's list of keys fulfils the condition; false after the timeout. */
async function waitForTable(
  lock: Lock,
  isDone: (table: LockKey[]) => boolean,
  limit = COMMAND_TIMEOUT,
) {
  const end = Date.now() + limit
  for (;;) {
    const left = end - Date.now()
    const change = waitForKeyEvent(
      lock,
      TABLE_CHANGED,
      Math.max(0, Math.min(left, LATE_REPLY_TIMEOUT)),
    )
    const table = await readKeys(lock)
    const isOver = !!table && isDone(table)
    if (isOver || left <= 0) {
      change.stop()
      return isOver
    }
    await change.result
  }
}

/**
 * Sends commands that change the lock's list of keys; returns true if the change was made. Without
 * a reply that says so, checks the list: the lock may still be busy, only the reply may have been
 * lost, or another phone may have made the same change.
 */
async function sendAndVerify(
  lock: Lock,
  isDone: (table: LockKey[]) => boolean,
  ...commands: ReturnType<typeof command>[]
) {
  const answers = await sendToDevice(lock.devId, ...commands)
  if (answers.every(({ status }) => status === 0)) return true
  const isRejected = answers.some(({ status }) => status < NO_ANSWER)
  return waitForTable(lock, isDone, isRejected ? 0 : LATE_REPLY_TIMEOUT)
}

/** `isResultMissing`: the passcode may exist, but the lock hasn't reported a result. */
type CreateResult = { keyId: string | number } | { error: TextKey; isResultMissing?: boolean }

const IN_USE = '1'
const FAILED = '2'
const createErrors: Partial<Record<string, TextKey>> = {
  [IN_USE]: 'device_lock_password_repeat',
  [FAILED]: 'device_lock_set_failure_2',
  3: 'device_lock_user_full',
}

/**
 * Whether the event reports that the passcode with this id was created. The id alone isn't enough,
 * as locks reuse the ids of deleted keys.
 */
export const isNewKey = ({ type, errCode, keyId }: KeyEvent, id: string | number) =>
  String(type) === CREATED && String(errCode) === '0' && String(keyId) === String(id)

type PasscodeKind = 'user' | 'oneTime'

/** Whether a new key of the lock is a passcode of this kind. */
const isNewOfKind: Record<PasscodeKind, (key: LockKey) => boolean> = {
  user: (key) => !isOneTime(key) && !key.userId && !key.nick,
  oneTime: isOneTime,
}

/**
 * Waits for the result of creating a passcode. Skips results for other phones, which may create a
 * passcode at the same time, and for the other kind of passcode. An error doesn't tell which
 * passcode it is about: if this phone has created one of the other kind meanwhile, the error only
 * counts once no success has followed for a while. The same goes for "already in use" if this phone
 * has just sent a one-time passcode twice.
 */
function waitForCreateEvent(lock: Lock, kind: PasscodeKind) {
  const start = Date.now()
  const other = queueOf(lock, kind === 'user' ? 'oneTime' : 'user')
  const isAfterRepeat = start < queueOf(lock, 'oneTime').repeatedUntil
  let end = start + CREATE_TIMEOUT
  let next = waitForKeyEvent(lock, CREATED, CREATE_TIMEOUT)
  async function nextOwnEvent() {
    let error: KeyEvent | undefined
    for (;;) {
      const event = await next.result
      if (!event) return error
      const isError = String(event.errCode) !== '0'
      const mayBeLate = isAfterRepeat && String(event.errCode) === IN_USE
      if (isError && other.busyUntil <= start && !mayBeLate) return event
      if (isError && !error) {
        error = event
        // A lock that was sent a passcode twice has needed over 15 s for it, so wait longer.
        end = Math.min(end, Date.now() + COMMAND_TIMEOUT * (isAfterRepeat ? 2 : 1))
      }
      next = waitForKeyEvent(lock, CREATED, end - Date.now())
      if (isError) continue
      const table = await readKeys(lock)
      const newKey = table?.find(({ keyId }) => String(keyId) === String(event.keyId))
      if (!newKey || isNewOfKind[kind](newKey)) return event
    }
  }
  return { event: nextOwnEvent(), stop: () => next.stop() }
}

/**
 * Creates a passcode. The reply only means that the command was accepted; the result comes as an
 * event, from a slow lock after more than a minute. If the connection drops and the event is lost,
 * the new key is found by comparing the lock's list of keys with `before`, the list from before the
 * command. If `isRetriable`, the caller sends the passcode again when there is no result, so this
 * doesn't wait for a slow lock.
 */
async function createKey(
  lock: Lock,
  before: LockKey[] | undefined,
  kind: PasscodeKind,
  isRetriable: boolean,
  ...commands: ReturnType<typeof command>[]
): Promise<CreateResult> {
  const { event, stop } = waitForCreateEvent(lock, kind)
  const linkLoss = waitForLinkLoss()
  let isLinkLost = false
  void linkLoss.result.then((isLost) => (isLinkLost = !!isLost))
  let isOver = false

  async function findNewKey(): Promise<KeyEvent | undefined> {
    const table = before && (await readKeys(lock))
    const [newKey, ...others] = (table ?? []).filter(
      (key) =>
        isNewOfKind[kind](key) && !before!.some(({ keyId }) => String(keyId) === String(key.keyId)),
    )
    return newKey && !others.length
      ? { type: CREATED, errCode: '0', keyId: newKey.keyId }
      : undefined
  }
  async function pollTable() {
    for (;;) {
      const found = await findNewKey()
      if (found || isOver) return found
      await awaitSleep(POLL_INTERVAL)
    }
  }
  const send = isRetriable ? sendToDeviceWithRetry : sendToDevice
  const reply = send(lock.devId, ...commands).then((replies) => replies.at(-1)!.status)
  const outcome = reply.then((status) => {
    if (status === NO_ANSWER) return pollTable()
    return status < 0 ? { type: CREATED, errCode: FAILED } : event
  })
  const timeout = awaitSleep(COMMAND_TIMEOUT).then(() => undefined)
  let result = (await Promise.race([event, outcome, timeout])) ?? (await findNewKey())
  // The lock has accepted the command, so it is only slow. After a lost link, the event may be lost
  // too. That ends the wait for a one-time passcode, as the user can simply create another one.
  const isWorthWaiting = !isRetriable && (kind === 'user' || !isLinkLost)
  if (!result && isWorthWaiting && (await reply) >= 0)
    result = (await event) ?? (await findNewKey())
  isOver = true
  stop()
  linkLoss.stop()
  if (!result)
    return { error: 'device_link_outtime', isResultMissing: isLinkLost || (await reply) >= 0 }
  if (String(result.errCode) === '0' && result.keyId !== undefined) return { keyId: result.keyId }
  return { error: createErrors[String(result.errCode)] ?? createErrors[FAILED]! }
}

interface PasscodeQueue {
  run: ReturnType<typeof createQueue>
  /** Infinite while a passcode is being created. */
  busyUntil: number
  /** Until then, a slow lock may still answer "already in use" to a passcode that was sent twice. */
  repeatedUntil: number
}

/** Queues by lock and kind of passcode. */
const queues = new Map<string, PasscodeQueue>()

function queueOf({ devId, ep }: Lock, kind: PasscodeKind) {
  const key = `${sevKey(devId, ep)}_${kind}`
  const queue = queues.get(key) ?? { run: createQueue(), busyUntil: 0, repeatedUntil: 0 }
  queues.set(key, queue)
  return queue
}

/**
 * Creates one passcode of a kind after the other on each lock, as the events don't tell which
 * passcode they are about. The user may have left the page while a slow lock is still busy. The two
 * kinds don't wait for each other: the lock's list of keys tells them apart.
 */
function inTurn<Result>(lock: Lock, kind: PasscodeKind, create: () => Promise<Result>) {
  const queue = queueOf(lock, kind)
  return queue.run(() => {
    queue.busyUntil = Infinity
    return create().finally(() => (queue.busyUntil = Date.now()))
  })
}

export const makePasscode = (lock: Lock, pin: string, times: { active: string; dead: string }) =>
  inTurn(lock, 'user', async () =>
    createKey(
      lock,
      await readKeys(lock),
      'user',
      false,
      command(lock, '4', { nick: '', pin, ...times, count: 10000 }),
    ),
  )

const waitUntilGone = (lock: Lock, keyIds: string[]) =>
  waitForTable(lock, (table) => !table.some(({ keyId }) => keyIds.includes(String(keyId))))

const ADDED_AT_THE_LOCK = -10047

/**
 * Deletes a key of the lock. Returns an error text, or undefined once the lock no longer lists the
 * key.
 */
export async function deleteKey(lock: Lock, { keyId }: Pick<LockKey, 'keyId'>) {
  const { status } = await sendCommand(lock, '7', keyId)
  if (status === ADDED_AT_THE_LOCK) return 'device_lock_delete_note_hint'
  if (status < NO_ANSWER) {
    const table = await readKeys(lock)
    const isGone = table && !table.some((key) => String(key.keyId) === String(keyId))
    return isGone ? undefined : 'smart_set_failure'
  }
  return (await waitUntilGone(lock, [String(keyId)])) ? undefined : 'device_link_outtime'
}

// Largest multiple of a million below 2^32. Random numbers from this value upwards are rejected, so
// that all codes are equally likely.
const RANDOM_LIMIT = 4_294_000_000

function sixDigits(): string {
  const bits = randomBits()
  return bits < RANDOM_LIMIT ? String(bits % 1_000_000).padStart(6, '0') : sixDigits()
}

/**
 * Finds the one-time passcode that this phone has created. Called when the lock answers "already in
 * use", which means that an earlier attempt has stored the passcode. Normally, the passcode is
 * recognised by its new id. But locks may reuse ids: if the lock has only one one-time passcode
 * after a retry, that passcode is the one from this phone.
 */
async function findStoredCode(lock: Lock, oldIds: string[], isRetry: boolean) {
  const keys = (await readKeys(lock))?.filter(isOneTime) ?? []
  if (isRetry && keys.length === 1) return keys[0]
  return keys.find(({ keyId }) => !oldIds.includes(String(keyId)))
}

/**
 * Creates a one-time passcode and deletes the previous one; `isOldOver` is true once the lock no
 * longer lists the previous one. After a reconnect, the same commands are sent again; without a
 * result after 15 s, the new passcode is sent again. This does no harm: if the lock has already
 * stored the new passcode, the lock overwrites it with the same digits or answers "already in use".
 */
export const makeOneTimeCode = (lock: Lock) =>
  inTurn(lock, 'oneTime', () => createOneTimeCode(lock))

async function createOneTimeCode(lock: Lock) {
  // A lock that refuses to list its keys can create a passcode nevertheless.
  const { status, table } = await requestKeys(lock)
  if (status === NO_ANSWER) return { error: 'device_link_outtime' as const }
  const old = (table ?? []).filter(isOneTime).map(({ keyId }) => keyId)
  const oldIds = old.map(String)
  const code = sixDigits()
  let created = await createKey(
    lock,
    table,
    'oneTime',
    true,
    ...old.map((keyId) => command(lock, '7', keyId)),
    command(lock, '12', code),
  )
  // Without a result, either the command or the event was lost, or the lock is slow. A one-time
  // passcode in the lock's list may be the old or the new one, as locks reuse ids. So send the new
  // passcode again: the answer "already in use" proves that the lock has stored it.
  const isRetry = 'error' in created && !!created.isResultMissing
  if (isRetry) {
    created = await createKey(lock, table, 'oneTime', false, command(lock, '12', code))
    queueOf(lock, 'oneTime').repeatedUntil = Date.now() + COMMAND_TIMEOUT
  }
  if ('error' in created && created.error === createErrors[IN_USE]) {
    const stored = await findStoredCode(lock, oldIds, isRetry)
    if (stored) created = { keyId: stored.keyId }
  }
  if ('error' in created) return created
  const newId = String(created.keyId)
  // Leave out the id of the new key: the lock may have given it the id of a deleted key.
  const others = oldIds.filter((keyId) => keyId !== newId)
  // The lock may have missed the first request, which also deletes the previous passcode.
  const left = ((isRetry && (await readKeys(lock))) || []).filter(
    (key) => isOneTime(key) && others.includes(String(key.keyId)),
  )
  if (left.length)
    await sendToDevice(lock.devId, ...left.map(({ keyId }) => command(lock, '7', keyId)))
  return { ...created, code, isOldOver: !others.length || (await waitUntilGone(lock, others)) }
}

const isOf =
  ({ userId, nick }: KeyOwner) =>
  (key: LockKey) =>
    userId ? key.userId === userId : !key.userId && key.nick === nick

export const bindKey = (
  lock: Lock,
  { keyId, type }: Pick<LockKey, 'keyId'> & { type: string | number },
  to: KeyOwner,
) =>
  sendAndVerify(
    lock,
    (table) => table.some((key) => String(key.keyId) === String(keyId) && isOf(to)(key)),
    command(lock, '6', { ...to, keyId, type }),
  )

/** Owner of a key in the format of commands, which need both fields. Some locks omit empty ones. */
const owner = ({ userId, nick }: KeyOwner) => ({ userId: userId || '', nick: userId ? '' : nick })

/** User of the lock, identified by one of their keys. */
export type KeyUser = Pick<LockKey, 'userId' | 'nick' | 'keyId'>

/**
 * Updates the names of guests from the lock's list of keys. The lock identifies guests by name
 * (`nick`), and a guest may have been renamed since the page loaded.
 */
async function withCurrentNicks<Key extends KeyUser>(lock: Lock, keys: Key[]): Promise<Key[]> {
  const table = keys.every(({ userId }) => userId) ? [] : await readKeys(lock)
  const nickOf = ({ keyId }: Key) =>
    table?.find((key) => !key.userId && String(key.keyId) === String(keyId))?.nick
  return keys.map((key) => ({ ...key, nick: nickOf(key) || key.nick }))
}

/** Removes the owner of keys. The keys stay in the lock, without an owner. */
export async function unbindKeys(lock: Lock, keys: LockKey[]) {
  const ids = keys.map(({ keyId }) => String(keyId))
  const named = await withCurrentNicks(lock, keys)
  return sendAndVerify(
    lock,
    (table) => !table.some((key) => ids.includes(String(key.keyId)) && (key.userId || key.nick)),
    ...named.map((key) => command(lock, '16', { ...owner(key), keyId: key.keyId, type: key.type })),
  )
}

export const renameGuest = (lock: Lock, nick: string, newNick: string) =>
  sendAndVerify(
    lock,
    (table) => !table.some(isOf(guest(nick))) && table.some(isOf(guest(newNick))),
    command(lock, '5', { userId: '', nick, newNick }),
  )

const hasScene = (user: KeyOwner, sceneId: string) => (table: LockKey[]) => {
  const keys = table.filter(isOf(owner(user)))
  return keys.length > 0 && keys.every((key) => (key.sceneId ?? '') === sceneId)
}

export async function setUserScene(lock: Lock, key: KeyUser, sceneId: string) {
  const [user = key] = await withCurrentNicks(lock, [key])
  const value = { ...owner(user), keyId: '', type: '', sceneId }
  return sendAndVerify(lock, hasScene(user, sceneId), command(lock, '14', value))
}

export async function clearUserScene(lock: Lock, key: KeyUser) {
  const [user = key] = await withCurrentNicks(lock, [key])
  return sendAndVerify(lock, hasScene(user, ''), command(lock, '15', { ...owner(user), type: 0 }))
}

/**
 * Starts an enrolment at the lock; false if the lock doesn't wait for the new fingerprint, card or
 * passcode.
 */
export async function enrol(lock: Lock, enrolment: string) {
  const reply = sendCommand(lock, '18', enrolment)
  const { status } = await withTimeout(LATE_REPLY_TIMEOUT, reply).catch(() =>
    // No error so far: the lock may be waiting already, and it doesn't wait for long. Without a
    // link, the command hasn't been sent yet.
    isConnected() ? { status: 0 } : reply,
  )
  return status >= 0
}
