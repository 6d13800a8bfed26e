/*
 * Tests how the requests of the house list keep the store in step with the cloud and the gateway.
 * The cloud client and the native bridge are replaced by mocks, while the store is the real one
 * and shared by all tests. Each test therefore starts from the same current house 'old', and fake
 * timers let the retries after joining a house run without real waiting.
 */
import { HttpClient, type CloudReply } from '@/app/cloud'
import { gwActions } from '@/app/actions'
import { noHouse, type CloudHouse } from '@/app/sign-in/loginProcess'
import { store } from '@/app/store'
import { TovikSDKManager, type SvcCmdsReply } from '@/platform/bridge'

import { gatewayModel } from '../gateways'

import {
  answerInvitation,
  deleteHouse,
  enterOnlyHouse,
  loadFirstHouses,
  loadHouses,
  noteJoined,
  syncCurrentHouse,
  type Invitation,
} from './requests'

/**
 * The gateway id is derived from the house id, so house 'a' has 'gw-a', which differs from the
 * initial 'gw-old'.
 */
const house = (houseId: string, houseStatus: number): CloudHouse => ({
  houseId,
  houseName: houseId,
  houseRole: 0,
  houseStatus,
  devices: [{ deviceId: `gw-${houseId}`, deviceState: '1', adminFlag: 1 }],
})
const current = () => store.getState().gwStore.houseInfo

/**
 * Paths of the POST requests in the order sent, to check that a switch was requested, or that none
 * was.
 */
let posted: string[]
beforeEach(() => {
  jest.useFakeTimers()
  posted = []
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ ...noHouse, houseId: 'old', mainGwId: 'gw-old' }))
  jest.spyOn(HttpClient, 'get').mockResolvedValue({ resultCode: 0 })
  jest.spyOn(HttpClient, 'post').mockImplementation(async (path) => {
    posted.push(path)
    return { resultCode: 0 } as CloudReply<never>
  })
  // Calls back at once, so a switch doesn't wait for the native side.
  jest.spyOn(TovikSDKManager, 'gw_toggleHouse').mockImplementation((_, done) => done(null, 0))
})
afterEach(() => {
  // Drops pending timers while the fake clock is still active, so no leftover retry reaches the
  // next test.
  jest.clearAllTimers()
  jest.useRealTimers()
})

// Each row gives the houses, the expected current id and the expected POST requests. 'old' means
// that the store was left alone, and '' that it was cleared.
test.each([
  ['the one that the cloud names', [house('a', 1), house('b', 0)], 'a', []],
  ['the only one, selected automatically', [house('a', 0)], 'a', ['/iot/v7/user/house/switch']],
  ['none of several until one is chosen', [house('a', 0), house('b', 0)], 'old', []],
  ['none when there is none', [], '', []],
])('current house: %s', async (_, houses, houseId, requests) => {
  await syncCurrentHouse(houses)
  expect(current().houseId).toBe(houseId)
  expect(posted).toEqual(requests)
})

test('after an accepted invitation, an empty list of houses is loaded again', async () => {
  const countAfter = async (reqId: string, agrees: boolean) => {
    // The first reply has no houses and later ones list 'a'. One retry comes after 1000 ms, so
    // advancing by 2000 ms is enough.
    jest
      .spyOn(HttpClient, 'get')
      .mockResolvedValue({ resultCode: 0, data: { houses: [house('a', 1)] } })
      .mockResolvedValueOnce({ resultCode: 0 })
    await answerInvitation({ reqId } as Invitation, agrees)
    const loading = loadFirstHouses()
    await jest.advanceTimersByTimeAsync(2000)
    return (await loading)?.length
  }
  // The declined invitation must come first: accepting sets the time of joining for the whole
  // module, and an empty list would then be retried in the other case too.
  expect([await countAfter('1', false), await countAfter('2', true)]).toEqual([0, 1])
})

test('a first house that the cloud lists late is entered', async () => {
  // `enterOnlyHouse` does nothing while there is a current gateway, so the initial house has to
  // go.
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE(noHouse))
  jest
    .spyOn(HttpClient, 'get')
    .mockResolvedValue({ resultCode: 0, data: { houses: [house('a', 1)] } })
    .mockResolvedValueOnce({ resultCode: 0 })
  noteJoined()
  // Not awaited, as it sleeps on the fake clock, which moves only in the next step.
  void enterOnlyHouse()
  await jest.advanceTimersByTimeAsync(2000)
  expect(current().houseId).toBe('a')
})

test('an incomplete list of houses is treated as a failed request', async () => {
  // One entry without an id makes the whole page undefined. A shortened list could make a house
  // look as if the user had left it.
  const houses = [house('a', 1), { ...house('b', 0), houseId: undefined }]
  jest.spyOn(HttpClient, 'get').mockResolvedValue({ resultCode: 0, data: { houses } })
  expect(await loadHouses(1)).toBeUndefined()
})

// The mocked cloud lists no houses, so -10001 would count as deleted if it were handled like a
// timeout. The expected 'old' shows that it is taken as a refusal.
test.each([
  [0, ''],
  [-10001, 'old'],
])('a house counts as deleted only if its gateway accepted that: %s', async (status, houseId) => {
  const answer = { devId: 'gw-old', info: [{ svcId: '103', cmdId: '6', status }] } as SvcCmdsReply
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockResolvedValue(answer)
  expect(await deleteHouse()).toBe(status === 0)
  expect(current().houseId).toBe(houseId)
})

test('a gateway without a name shows the name of its model', () => {
  // The name is an empty string here, not undefined, so a fallback with `??` alone would not be
  // enough.
  expect(gatewayModel('gwq47', '').name).toBe('Mini gateway')
  expect(gatewayModel('gwq99', 'Own').name).toBe('Own')
})
