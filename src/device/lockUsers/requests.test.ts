import { appActions } from '@/app/actions'
import { store } from '@/app/store'
import { TovikSDKEmitter, TovikSDKManager, type SvcCmd } from '@/platform/bridge'

import { type LockKey } from './keys'
import {
  clearUserScene,
  deleteKey,
  enrol,
  makeOneTimeCode,
  makePasscode,
  setUserScene,
} from './requests'

jest.mock('@/platform/random', () => ({ randomBits: () => 42 }))

const lock = { devId: 'door', ep: 1 }
const key = (keyId: string, count = 1): LockKey => ({
  userId: '',
  nick: '',
  keyId,
  type: '1',
  count,
})
let table: LockKey[]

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

const soon = () => jest.advanceTimersByTimeAsync(500)

beforeEach(() => {
  jest.useFakeTimers()
  table = [key('6'), key('1', 10000)]
})
afterEach(() => jest.useRealTimers())

test('a new one-time passcode replaces the previous one', async () => {
  const sent = mockLock(() => 1)
  const made = makeOneTimeCode(lock)
  await soon()
  expect(sent.mock.lastCall![1].map(({ cmdId, cmdValue }) => [cmdId, cmdValue])).toEqual([
    ['7', '6'],
    ['12', '000042'],
  ])
  // The lock has given the new key the id of the deleted key.
  report({ type: '1', errCode: '0', keyId: '6' })
  expect(await made).toEqual({ keyId: '6', code: '000042', isOldOver: true })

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
    TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState: 'DISCONNECT' })
    await jest.advanceTimersByTimeAsync(15_000)
    expect(sent.mock.lastCall![1]).toMatchObject([{ cmdId: '12', cmdValue: '000042' }])
    report({ type: '1', ...event })
    expect(await made).toEqual(result)
  },
)

test.each([
  [1, { type: '1', errCode: '1' }, 'device_lock_password_repeat'],
  [1, { type: '3' }, 'device_link_outtime'],
  [-10001, { type: '3' }, 'device_lock_set_failure_2'],
])('creating a passcode fails with status %i and event %j', async (status, event, error) => {
  mockLock(() => status)
  const made = makePasscode(lock, '123456', { active: '', dead: '' })
  await soon()
  report(event)
  await jest.advanceTimersByTimeAsync(130_000)
  expect(await made).toMatchObject({ error })
})

test.each([
  ['a passcode', () => makePasscode(lock, '123456', { active: '', dead: '' })],
  ['a one-time passcode', () => makeOneTimeCode(lock)],
])('a slow lock reports %s after a minute', async (_, make) => {
  mockLock(() => 1)
  table = []
  const made = make()
  await jest.advanceTimersByTimeAsync(60_000)
  report({ type: '1', errCode: '0', keyId: 7 })
  expect(await made).toMatchObject({ keyId: 7 })
})

test('a lock that refuses to list its keys can create a one-time passcode', async () => {
  const sent = jest
    .spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
    .mockImplementation(async (devId, cmds) => ({
      devId,
      info: cmds.map((cmd) => ({ ...cmd, status: cmd.cmdId === '12' ? 1 : -10001 })),
    }))
  const made = makeOneTimeCode(lock)
  await soon()
  expect(sent.mock.lastCall![1]).toMatchObject([{ cmdId: '12' }])
  report({ type: '1', errCode: '0', keyId: '7' })
  expect(await made).toMatchObject({ keyId: '7', isOldOver: true })
})

test('a passcode that another phone creates at the same time is ignored', async () => {
  mockLock(() => 1)
  table = [key('6'), { ...key('7', 10000), userId: 'anna' }, key('8', 10000)]
  const made = makePasscode(lock, '123456', { active: '', dead: '' })
  for (const keyId of ['6', '7', '8']) {
    report({ type: '1', errCode: '0', keyId })
    await soon()
  }
  expect(await made).toEqual({ keyId: '8' })
})

test("a key is deleted once it is gone from the lock's table", async () => {
  mockLock(() => 1)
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
  mockLock(() => -10047)
  expect(await deleteKey(lock, { keyId: '6' })).toBe('device_lock_delete_note_hint')
})

test('the scene of a renamed guest is set by the new nick; it fails without keys', async () => {
  const sent = mockLock(({ cmdValue }) => ((cmdValue as LockKey).nick === 'Tom' ? 0 : -10001))
  sent.mockClear()
  table = [{ ...key('5'), nick: 'Tom', sceneId: '' }]
  const guest = { userId: '', nick: 'Uncle Tom', keyId: 5 }
  expect(await setUserScene(lock, guest, 'welcome')).toBe(true)
  expect(await clearUserScene(lock, guest)).toBe(true)
  expect(sent.mock.calls.flatMap(([, [cmd]]) => (cmd!.cmdId === '3' ? [] : cmd))).toMatchObject([
    { cmdId: '14', cmdValue: { nick: 'Tom', sceneId: 'welcome' } },
    { cmdId: '15', cmdValue: { nick: 'Tom' } },
  ])

  table = []
  expect(await setUserScene(lock, guest, 'welcome')).toBe(false)
})

test.each([
  ['a lock that is slow to reply', true],
  ['a phone without a link', false],
])('enrolment with %s counts as started: %s', async (_, isLinked) => {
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
