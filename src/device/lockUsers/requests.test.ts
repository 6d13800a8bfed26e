/*
 * Runs the lock requests against a simulated lock on a fake clock. A mocked bridge answers the
 * commands, `table` stands for the lock's list of keys, and `report` emits the events with which a
 * lock announces results. A typical test starts a request without awaiting it, advances the clock
 * until the request is listening, reports events and only then awaits the result. The queues in
 * the tested module outlive each test, so the order of tests and the running clock matter.
 */
import { appActions } from '@/app/actions'
import { store } from '@/app/store'
import { TovikSDKEmitter, TovikSDKManager, type SvcCmd } from '@/platform/bridge'
import { randomBits } from '@/platform/random'

import { type LockKey } from './keys'
import {
  clearUserScene,
  deleteKey,
  enrol,
  makeOneTimeCode,
  makePasscode,
  setUserScene,
  type KeyUser,
} from './requests'

// 42 lies below the limit for rejected random numbers and is padded to six digits, so the code is
// 000042 unless a test has queued another number.
jest.mock('@/platform/random', () => ({ randomBits: jest.fn(() => 42) }))

const lock = { devId: 'door', ep: 1 }
/**
 * The default count of 1 makes a one-time passcode, while 10000 is the count that `makePasscode`
 * sends. Without a user and a nick, the key counts as one that nobody owns yet.
 */
const key = (keyId: string, count = 1): LockKey => ({
  userId: '',
  nick: '',
  keyId,
  type: '1',
  count,
})
/**
 * The mock looks this up at each read, so a test changes what the lock lists by assigning a new
 * array.
 */
let table: LockKey[]

/**
 * The device, endpoint, service and attribute must pass the filter in `keyEvents`, otherwise the
 * requests never see the event.
 */
const report = (attrValue: object) =>
  TovikSDKEmitter.emit('svc_attrsChangeCallback', {
    devId: 'door',
    attrsInfo: [{ endpoint: 1, svcId: '2', attrId: '16', attrValue }],
  })

/** Mocks the lock: `status` returns the status of each command, and reading the keys returns `table`. */
const mockLock = (status: (cmd: SvcCmd) => number) =>
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockImplementation(async (devId, cmds) => ({
    devId,
    info: cmds.map((cmd) => ({
      ...cmd,
      ...(cmd.cmdId === '3' ? { status: 0, content: table } : { status: status(cmd) }),
    })),
  }))

/**
 * Long enough for pending promises to settle and the request to start listening, yet shorter than
 * the timeouts under test.
 */
const soon = () => jest.advanceTimersByTimeAsync(500)

const loseLink = () =>
  TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState: 'DISCONNECT' })

const makeUserPasscode = () => makePasscode(lock, '123456', { active: '', dead: '' })

/**
 * Grows across tests. If the clock went back, `busyUntil` and `repeatedUntil` left over from an
 * earlier test would lie in the future, and errors would be held back as possibly meant for
 * another passcode.
 */
let now = 0
beforeEach(() => {
  // Each test starts later than the one before it has ended, as on a real clock.
  jest.useFakeTimers({ now: (now += 3_600_000) })
  table = [key('6'), key('1', 10000)]
})
afterEach(() => jest.useRealTimers())

test('a new one-time passcode replaces the previous one', async () => {
  const sent = mockLock(() => 1)
  const made = makeOneTimeCode(lock)
  await soon()
  // The old passcode is deleted in the same request, ahead of the new one. Key 1 isn't a one-time
  // passcode, so it stays.
  expect(sent.mock.lastCall![1].map(({ cmdId, cmdValue }) => [cmdId, cmdValue])).toEqual([
    ['7', '6'],
    ['12', '000042'],
  ])
  // The lock has given the new key the id of the deleted key.
  report({ type: '1', errCode: '0', keyId: '6' })
  expect(await made).toEqual({ keyId: '6', code: '000042', isOldOver: true })

  // This time the new id is 7, so key 6 has to disappear. The table keeps listing it, and the wait
  // gives up after 15 s with `isOldOver` false.
  const next = makeOneTimeCode(lock)
  await soon()
  report({ type: '1', errCode: '0', keyId: '7' })
  await jest.advanceTimersByTimeAsync(15_000)
  expect(await next).toMatchObject({ isOldOver: false })
})

test.each([
  ['already in use', { errCode: '1' }, { keyId: '6', code: '000042', isOldOver: true }],
  ['failed', { errCode: '2' }, { error: 'device_lock_set_failure_2' }],
])(
  'after a lost connection the one-time passcode is sent again; answer: %s',
  async (_, event, result) => {
    const sent = mockLock(() => 1)
    const made = makeOneTimeCode(lock)
    await soon()
    loseLink()
    await jest.advanceTimersByTimeAsync(15_000)
    // The second attempt starts after 15 s without a result and carries only the code, not the
    // deletion. "Already in use" then proves that the code is stored, and key 6 is taken for it as
    // the only one-time passcode in the list.
    expect(sent.mock.lastCall![1]).toMatchObject([{ cmdId: '12', cmdValue: '000042' }])
    report({ type: '1', ...event })
    expect(await made).toEqual(result)
  },
)

test('the previous one-time passcode is deleted even if the lock missed the first request', async () => {
  let isReachable = false
  mockLock(({ cmdId, cmdValue }) => {
    if (isReachable && cmdId === '7') table = table.filter(({ keyId }) => keyId !== cmdValue)
    return 1
  })
  const made = makeOneTimeCode(lock)
  await jest.advanceTimersByTimeAsync(15_500)
  // The retry itself doesn't delete key 6. It goes because the list is read again after a retry
  // and the deletion is repeated for old keys that are still there.
  isReachable = true
  table = [...table, key('7')]
  report({ type: '1', errCode: '0', keyId: '7' })
  await jest.advanceTimersByTimeAsync(20_000)
  expect(await made).toEqual({ keyId: '7', code: '000042', isOldOver: true })
})

// In the second row the lock accepts the command, but an event of type 3 says nothing about the
// result, so the request runs into its limit of 120 s. The 130 s below outlast that. In the third
// row the negative status ends it at once.
test.each([
  [1, { type: '1', errCode: '1' }, 'device_lock_password_repeat'],
  [1, { type: '3' }, 'device_link_outtime'],
  [-10001, { type: '3' }, 'device_lock_set_failure_2'],
])('creating a passcode fails with status %i and event %j', async (status, event, error) => {
  mockLock(() => status)
  const made = makeUserPasscode()
  await soon()
  report(event)
  await jest.advanceTimersByTimeAsync(130_000)
  expect(await made).toMatchObject({ error })
})

// Columns: name, request, delays before each lost link, commands expected, result. A user's
// passcode is sent once and awaited for up to 120 s, even after a lost link. A one-time passcode
// is sent again after 15 s. In the last row the links drop at 5 s and 20 s; the second loss falls
// into the second attempt, which therefore gives up at about 30 s, before the event arrives.
test.each([
  ['a passcode', makeUserPasscode, [], ['4'], { keyId: 7 }],
  [
    'a passcode, and the phone reconnects twice',
    makeUserPasscode,
    [5000, 15_000],
    ['4'],
    { keyId: 7 },
  ],
  [
    'a one-time passcode',
    () => makeOneTimeCode(lock),
    [],
    ['12', '12'],
    { keyId: 7, code: '000007' },
  ],
  [
    'a one-time passcode, and the phone reconnects twice',
    () => makeOneTimeCode(lock),
    [5000, 15_000],
    ['12', '12'],
    { error: 'device_link_outtime' },
  ],
])('a lock needs a minute to create %s', async (_, make, lossesAfter, commands, result) => {
  const sent = mockLock(() => 1)
  // `spyOn` returns an existing spy together with its earlier calls, which would spoil the count
  // of commands below.
  sent.mockClear()
  jest.mocked(randomBits).mockReturnValueOnce(7)
  table = []
  const made = make()
  for (const delay of lossesAfter) {
    await jest.advanceTimersByTimeAsync(delay)
    loseLink()
  }
  await jest.advanceTimersByTimeAsync(60_000)
  report({ type: '1', errCode: '0', keyId: 7 })
  expect(await made).toMatchObject(result)
  const created = sent.mock.calls.flatMap(([, cmds]) => cmds).filter(({ cmdId }) => cmdId !== '3')
  expect(created.map(({ cmdId }) => cmdId)).toEqual(commands)
  // A repeat must carry the same digits, or a slow lock could end up with two valid codes.
  expect(new Set(created.map(({ cmdValue }) => cmdValue)).size).toBe(1)
})

const [userKey, oneTimeKey] = [key('9', 10000), key('8')]
const [inUse, failed] = ['1', '2']
/**
 * Must match `COMMAND_TIMEOUT` in the tested module, after which a one-time passcode is sent
 * again.
 */
const RETRY = 15_000

// Each list of results is a small script: a number lets that many milliseconds pass, a string
// reports an error code, and a key is stored and reported as created. Errors don't name their
// passcode, so with both kinds under way an error is held for 15 s and dropped if a matching
// success follows. With "in use" and then key 8, the one-time request takes key 8, and the error
// remains for the user's passcode.
test.each([
  ['both created', [userKey, oneTimeKey], { keyId: '9' }, { keyId: '8' }],
  ['both created in reverse', [oneTimeKey, userKey], { keyId: '9' }, { keyId: '8' }],
  [
    'passcode in use',
    [inUse, oneTimeKey],
    { error: 'device_lock_password_repeat' },
    { keyId: '8' },
  ],
  [
    'passcode in use, reported last',
    [oneTimeKey, inUse],
    { error: 'device_lock_password_repeat' },
    { keyId: '8' },
  ],
  [
    'one-time passcode fails twice',
    [failed, userKey, RETRY, failed],
    { keyId: '9' },
    { error: 'device_lock_set_failure_2' },
  ],
  [
    'a slow lock has received the one-time passcode twice',
    [RETRY, oneTimeKey, inUse, userKey],
    { keyId: '9' },
    { keyId: '8' },
  ],
])(
  'a passcode and a one-time passcode at the same time: %s',
  async (_, results, userResult, oneTimeResult) => {
    mockLock(() => 1)
    table = []
    const made = Promise.all([makeUserPasscode(), makeOneTimeCode(lock)])
    await soon()
    for (const result of results) {
      if (typeof result === 'number') await jest.advanceTimersByTimeAsync(result)
      else if (typeof result === 'string') report({ type: '1', errCode: result })
      else {
        // The key has to be listed before its event, as the request looks it up to tell which kind
        // was created.
        table = [...table, result]
        report({ type: '1', errCode: '0', keyId: result.keyId })
      }
      await soon()
    }
    await jest.advanceTimersByTimeAsync(15_000)
    expect(await made).toMatchObject([userResult, oneTimeResult])
  },
)

test.each([
  ['one-time passcode', () => makeOneTimeCode(lock), oneTimeKey],
  ['passcode of a new user', makeUserPasscode, userKey],
])(
  'a late "already in use" for a one-time passcode sent twice does not fail the next %s',
  async (_, makeNext, nextKey) => {
    mockLock(() => 1)
    table = []
    const repeated = makeOneTimeCode(lock)
    await jest.advanceTimersByTimeAsync(RETRY + 500)
    table = [key('7')]
    report({ type: '1', errCode: '0', keyId: '7' })
    expect(await repeated).toMatchObject({ keyId: '7' })

    const next = makeNext()
    await soon()
    report({ type: '1', errCode: inUse })
    // The first code was sent twice, so "in use" is held for 30 s instead of 15 s. A success 20 s
    // later still wins for the user's passcode.
    await jest.advanceTimersByTimeAsync(20_000)
    table = [nextKey]
    report({ type: '1', errCode: '0', keyId: nextKey.keyId })
    expect(await next).toMatchObject({ keyId: nextKey.keyId })
  },
)

test('a lock that refuses to list its keys can create a one-time passcode', async () => {
  const sent = jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockImplementation(async (devId, cmds) => ({
      devId,
      info: cmds.map((cmd) => ({ ...cmd, status: cmd.cmdId === '12' ? 1 : -10001 })),
    }))
  // Without a list no old key is known, so the request contains no deletion and `isOldOver` is
  // true.
  const made = makeOneTimeCode(lock)
  await soon()
  expect(sent.mock.lastCall![1]).toMatchObject([{ cmdId: '12' }])
  report({ type: '1', errCode: '0', keyId: '7' })
  expect(await made).toMatchObject({ keyId: '7', isOldOver: true })
})

test('a passcode that another phone creates at the same time is ignored', async () => {
  mockLock(() => 1)
  // Key 6 is a one-time passcode and key 7 already has an owner, so their events are skipped. Only
  // key 8 fits a new passcode for a user.
  table = [key('6'), { ...key('7', 10000), userId: 'anna' }, key('8', 10000)]
  const made = makeUserPasscode()
  for (const keyId of ['6', '7', '8']) {
    report({ type: '1', errCode: '0', keyId })
    await soon()
  }
  expect(await made).toEqual({ keyId: '8' })
})

test("a key is deleted once it is gone from the lock's table", async () => {
  mockLock(() => 1)
  // A successful deletion yields undefined, so this marker tells a pending request from a finished
  // one.
  let fault: unknown = 'under way'
  void deleteKey(lock, { keyId: '6' }).then((result) => (fault = result))
  await soon()
  report({ type: '3' })
  await soon()
  expect(fault).toBe('under way')
  table = []
  report({ type: '3' })
  await soon()
  expect(fault).toBeUndefined()

  table = [key('6')]
  // This status is final: the error text is returned without waiting for the list to change.
  mockLock(() => -10047)
  expect(await deleteKey(lock, { keyId: '6' })).toBe('device_lock_delete_note_hint')
})

test('the scene of a renamed guest is set by the new nick; it fails without keys', async () => {
  // Only the current nick is accepted. The stale "Uncle Tom" works because the nick is looked up
  // by key id, where the number 5 matches the string "5".
  const sent = mockLock(({ cmdValue }) => ((cmdValue as LockKey).nick === 'Tom' ? 0 : -10001))
  sent.mockClear()
  table = [{ ...key('5'), nick: 'Tom', sceneId: '' }]
  // This lock omits empty fields, such as the `userId` of a guest.
  const guest = { nick: 'Uncle Tom', keyId: 5 } as KeyUser
  expect(await setUserScene(lock, guest, 'welcome')).toBe(true)
  expect(await clearUserScene(lock, guest)).toBe(true)
  expect(sent.mock.calls.flatMap(([, [cmd]]) => (cmd!.cmdId === '3' ? [] : cmd))).toMatchObject([
    { cmdId: '14', cmdValue: { userId: '', nick: 'Tom', sceneId: 'welcome' } },
    { cmdId: '15', cmdValue: { userId: '', nick: 'Tom' } },
  ])

  // The stale nick is now sent and rejected. The list is then checked just once, and no keys
  // doesn't count as having the scene.
  table = []
  expect(await setUserScene(lock, guest, 'welcome')).toBe(false)
})

test.each([
  ['a lock that is slow to reply', true],
  ['a phone without a link', false],
])('enrolment with %s counts as started: %s', async (_, isLinked) => {
  // Both rows get the same rejection after 8 s. `enrol` stops waiting after 5 s and counts as
  // started if there is a link; otherwise it waits for the reply, which fails.
  store.dispatch(appActions.mqtt_state_change(isLinked))
  jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockImplementation(
      () => new Promise((_, reject) => setTimeout(() => reject(new Error('no link')), 8000)),
    )
  const started = enrol(lock, '')
  await jest.advanceTimersByTimeAsync(8000)
  expect(await started).toBe(isLinked)
})
