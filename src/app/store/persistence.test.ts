/*
 * Runs the writer and `restore` against storage and secrets under fake timers. The variable
 * `state` takes the place of the store's state: the writer reads it through a getter, so a test
 * assigns a changed copy, schedules a write, advances the clock and checks what `restore` returns.
 * Changes are detected by object identity, so a slice has to be replaced, not mutated, to be
 * written.
 */
import { secrets } from '@/platform/secrets'
import { storage } from '@/platform/storage'

import { createWriter, restore } from './persistence'

import { store, type RootState } from '.'

/**
 * The secret values are upper-case words, so that one pattern can search the `root` entry for all
 * of them.
 */
const userinfo = { user: 'anna', pass: 'PASS', token: 'TOKEN', uid: '7', secretKey: 'KEY' }
const link = {
  accessToken: 'TOKEN',
  accessKeySecret: 'KEY',
  mqttUser: { user: 'BROKER', pwd: 'BROKER-PASS' },
  uuid: '7',
  isWifi: false,
  innerIp: '10.0.0.2',
  mqttUri: {} as never,
}

let state: RootState
let writer: ReturnType<typeof createWriter>

beforeEach(() => {
  jest.useFakeTimers()
  const initial = store.getState()
  // Without the sign-in flag a write would remove the secrets, and without a token it would skip
  // them.
  const userStore = { ...initial.userStore, isLoginedIn: true, userinfo, mqttData: [link] }
  state = { ...initial, userStore }
  // A new writer has no record of earlier writes, so the first write of each test covers all
  // slices and parts.
  writer = createWriter(() => state)
})
afterEach(() => jest.useRealTimers())

const write = () => {
  writer.schedule()
  // 500 ms is the writer's longest delay. The async variant also lets promises proceed, which the
  // write needs after its timer has fired.
  return jest.advanceTimersByTimeAsync(500)
}
const signOut = () => {
  // `mqttData` stays in the state, so its secrets disappear because of the flag, not because the
  // list is empty.
  state = { ...state, userStore: { ...state.userStore, isLoginedIn: false, userinfo: {} } }
}

test('secrets are stored separately, restored at the next start and deleted at the sign-out', async () => {
  await write()
  const entry = await storage.get('root')
  expect(entry).toContain('anna')
  expect(entry).not.toMatch(/PASS|TOKEN|KEY|BROKER/)
  expect(await restore()).toEqual({
    userStore: state.userStore,
    devStore: state.devStore,
    gwStore: state.gwStore,
  })

  signOut()
  await write()
  expect(await secrets.get('userinfo')).toBeNull()
  expect(await secrets.get('mqttData')).toBeNull()
})

test('the user fits the token, even if a tab with another account has written last', async () => {
  await write()
  const entry = JSON.parse((await storage.get('root'))!)
  // Secret fields are spread over those of the entry, so 'anna' and '7' from the secrets replace
  // 'ben' and '8'.
  entry.userStore.userinfo = { user: 'ben', uid: '8' }
  await storage.set('root', JSON.stringify(entry))
  expect((await restore())?.userStore.userinfo).toEqual(userinfo)
})

test('secrets that could not be written are written with the next change', async () => {
  // The rejection ends the write before it records `userStore` as written. Changing only
  // `devStore` afterwards is therefore enough to make the next write try the secrets again.
  jest.mocked(secrets.set).mockRejectedValueOnce(new Error('locked'))
  await write()
  state = { ...state, devStore: { ...state.devStore } }
  await write()
  expect((await restore())?.userStore.userinfo).toEqual(userinfo)
})

test('user data are stored at once, without the delay of earlier changes', async () => {
  await write()
  state = { ...state, gwStore: { ...state.gwStore } }
  writer.schedule()
  // The `gwStore` change is waiting for 500 ms. A changed `userStore` has a delay of 0, which is
  // shorter, so it replaces that timer and 1 ms suffices below.
  signOut()
  writer.schedule()
  await jest.advanceTimersByTimeAsync(1)
  expect((await restore())?.userStore.isLoginedIn).toBe(false)
})

test('a change during a slow write is written after it', async () => {
  jest
    .spyOn(storage, 'setMany')
    .mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 5000)))
  await write()
  signOut()
  writer.schedule()
  await jest.advanceTimersByTimeAsync(6000)
  expect((await restore())?.userStore.isLoginedIn).toBe(false)
})

test('`settled` resolves once the state is stored, and also if that fails', async () => {
  const end = jest.fn()
  jest
    .spyOn(storage, 'setMany')
    .mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 100)))
  // The write starts at once and takes 100 ms: the promise is still pending at 50 ms and resolved
  // at 150 ms.
  void writer.settled().then(end)
  await jest.advanceTimersByTimeAsync(50)
  expect(end).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(100)
  expect(end).toHaveBeenCalledTimes(1)

  signOut()
  jest.spyOn(storage, 'setMany').mockRejectedValueOnce(new Error('full'))
  void writer.settled().then(end)
  await jest.advanceTimersByTimeAsync(50)
  expect(end).toHaveBeenCalledTimes(2)
})

const services = (keys: string[], value = '0') =>
  Object.fromEntries(keys.map((key) => [key, { svcId: '1', attrId1: value } as never]))

test('services are restored in their order, and a change writes only its own part', async () => {
  // As 7 and 200 have no common factor, each number from 0 to 199 occurs once: 0, 7, 14 and so on.
  // This order is neither sorted nor grouped by part, so only the stored key list can restore it.
  const keys = Array.from({ length: 200 }, (_, index) => `device${(index * 7) % 200}_1`)
  const setServices = (sevmap: RootState['devStore']['sevmap']) => {
    state = { ...state, devStore: { ...state.devStore, sevmap } }
  }
  setServices(services(keys))
  await write()
  expect(Object.keys((await restore())!.devStore.sevmap)).toEqual(keys)

  const writes = jest.spyOn(storage, 'setMany')
  // The spread keeps the other records' identity and the position of `device7_1`. Only one part
  // differs, and the `root` entry, with the same key list, is left out of the write.
  setServices({ ...state.devStore.sevmap, ...services(['device7_1'], '1') })
  await write()
  expect(Object.keys(writes.mock.lastCall![0])).toEqual([expect.stringMatching('^root/devices/')])
  expect((await restore())!.devStore).toEqual(state.devStore)

  // After a restart the writer doesn't know what is stored, so its first write replaces everything.
  writer = createWriter(() => state)
  setServices({})
  await write()
  expect(await storage.getMany(['root', 'root/devices/3'])).not.toContain('device')
  expect((await restore())!.devStore.sevmap).toEqual({})
})

test('migrates an old entry that contains the services', async () => {
  // B before A shows that the order comes from the entry's own `sevmap`, as there is no `devices`
  // list.
  const devStore = { ...state.devStore, sevmap: services(['B_1', 'A_1']) }
  await storage.set('root', JSON.stringify({ userStore: {}, devStore, gwStore: {} }))
  state = { ...state, ...(await restore()) }
  expect(Object.keys(state.devStore.sevmap)).toEqual(['B_1', 'A_1'])
  await write()
  expect((await restore())!.devStore).toEqual(devStore)
  expect(await storage.get('root')).not.toContain('attrId1')
})

// The first text is valid JSON, but reading a slice from null throws; the second already fails in
// the parser. Both end in the same `catch`.
test.each(['null', '{"userStore":'])('a broken entry restores nothing: %s', async (entry) => {
  await storage.set('root', entry)
  expect(await restore()).toBeUndefined()
})

test('drops invalid fields', async () => {
  // A field of another kind than its initial value, such as null for a list, gets the initial
  // value. `scenelist` is a list, so it is kept and checked by entry: null is dropped, and the
  // missing name becomes ''.
  const devStore = { sevmap: [], roomlist: null, scenelist: [null, { sceneId: '1' }] }
  await storage.set('root', JSON.stringify({ userStore: [], devStore }))
  const initial = store.getState()
  expect(await restore()).toEqual({
    userStore: initial.userStore,
    devStore: { ...initial.devStore, scenelist: [{ sceneId: '1', name: '' }] },
    gwStore: initial.gwStore,
  })
})
