/*
 * Exercises when saved passcodes disappear: on sign-out, when their lock leaves the device list,
 * and when the user loses the house. Store actions and a mocked cloud answer trigger the cleanup,
 * and reading the passcodes back shows what is left.
 */
import { HttpClient } from '@/app/cloud'
import { appActions, gwActions, userActions } from '@/app/actions'
import { store, type SevMap } from '@/app/store'
import { secrets } from '@/platform/secrets'

import { startPasscodeCleanup } from './passcodeCleanup'
import { savedPasscodes } from './savedPasscodes'

const front = { devId: 'front', ep: 1 }
const back = { devId: 'back', ep: 1 }
const entry = { isOn: true, passcode: '1234' }
const cloud = jest.spyOn(HttpClient, 'get')

const signIn = (uid: string) =>
  store.dispatch(userActions.loginSuccess({ user: uid, uid, token: 'T', secretKey: 'K' }))
const enter = (houseId: string) =>
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ houseId, mainGwId: houseId }))
const holds = (...devices: string[]) => {
  const sevlist = Object.fromEntries(devices.map((devId) => [`${devId}_1`, { devId, ep: 1 }]))
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: sevlist as unknown as SevMap })
}
const kept = async () =>
  (await Promise.all([front, back].map((lock) => savedPasscodes.get(lock, 'unlock')))).map(Boolean)

beforeAll(startPasscodeCleanup)
// The house has to be entered before saving, because `set` stores the current house with each
// lock, here "home".
beforeEach(async () => {
  signIn('anna')
  enter('home')
  holds('front', 'back', 'lamp')
  await savedPasscodes.set(front, 'unlock', entry)
  await savedPasscodes.set(back, 'unlock', entry)
})

test('a passcode is saved for one user and one purpose, and deleted on sign-out', async () => {
  expect(await savedPasscodes.get(front, 'unlock')).toEqual(entry)
  expect(await savedPasscodes.get(front, 'checkManager')).toBeUndefined()

  // The stored text is put back after the sign-out, so that the check for "ben" has data of "anna"
  // to refuse instead of an empty storage.
  const left = await secrets.get('lockPasscodes')
  store.dispatch(userActions.loginOut())
  await savedPasscodes.get(front, 'unlock')
  expect(await secrets.get('lockPasscodes')).toBeNull()

  await secrets.set('lockPasscodes', left!)
  signIn('ben')
  expect(await kept()).toEqual([false, false])
})

test('a passcode is deleted with its lock, but not when the user switches houses', async () => {
  holds('front', 'lamp')
  expect(await kept()).toEqual([true, false])
  holds()
  // The list with only "jetty" belongs to "lake", so "front", saved under "home", stays; "back"
  // was already deleted above.
  enter('lake')
  holds('jetty')
  expect(await kept()).toEqual([true, false])
})

test('passcodes of a house are deleted when the user no longer belongs to it', async () => {
  const houses = (...ids: string[]) =>
    cloud.mockResolvedValue({
      resultCode: 0,
      resultDesc: '',
      data: { houses: ids.map((houseId) => ({ houseId })) },
    })
  const link = async (isUp: boolean) => {
    store.dispatch(appActions.mqtt_state_change(isUp))
    // A timer runs after pending promise callbacks, so the mocked answer has been handled before
    // the checks.
    await new Promise((resolve) => setTimeout(resolve))
  }
  // A failed request says nothing about the user's houses, so it must not delete anything.
  cloud.mockRejectedValueOnce(new Error('no network'))
  await link(true)
  expect(await kept()).toEqual([true, true])
  await link(false)
  houses('home', 'lake')
  await link(true)
  expect(await kept()).toEqual([true, true])
  await link(false)
  houses('lake')
  await link(true)
  expect(await kept()).toEqual([false, false])
})
