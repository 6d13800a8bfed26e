import { secrets } from '@/platform/secrets'
import { storage } from '@/platform/storage'

import { createWriter, restore } from './persistence'

import { store, type RootState } from '.'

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
let changed: () => void

beforeEach(() => {
  jest.useFakeTimers()
  const initial = store.getState()
  const userStore = { ...initial.userStore, isLoginedIn: true, userinfo, mqttData: [link] }
  state = { ...initial, userStore }
  changed = createWriter(() => state)
})
afterEach(() => jest.useRealTimers())

const write = () => {
  changed()
  return jest.advanceTimersByTimeAsync(500)
}
const signOut = () => {
  state = { ...state, userStore: { ...state.userStore, isLoginedIn: false, userinfo: {} } }
}

test('secrets are kept apart, come back at the next start, and go with the sign-out', async () => {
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

test('secrets that could not be written are written with the next change', async () => {
  jest.mocked(secrets.set).mockRejectedValueOnce(new Error('locked'))
  await write()
  state = { ...state, devStore: { ...state.devStore } }
  await write()
  expect((await restore())?.userStore.userinfo).toEqual(userinfo)
})

test('a change during a slow write is written after it', async () => {
  jest
    .spyOn(storage, 'set')
    .mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 5000)))
  await write()
  signOut()
  changed()
  await jest.advanceTimersByTimeAsync(6000)
  expect((await restore())?.userStore.isLoginedIn).toBe(false)
})

test.each(['null', '{"userStore":'])('a broken entry restores nothing: %s', async (entry) => {
  await storage.set('root', entry)
  expect(await restore()).toBeUndefined()
})

test('fields of another form than they should have begin anew', async () => {
  const devStore = { sevmap: [], roomlist: null, scenelist: [{ sceneId: '1' }] }
  await storage.set('root', JSON.stringify({ userStore: [], devStore }))
  const initial = store.getState()
  expect(await restore()).toEqual({
    userStore: initial.userStore,
    devStore: { ...initial.devStore, scenelist: [{ sceneId: '1' }] },
    gwStore: initial.gwStore,
  })
})
