/*
 * Tests the app-wide event handlers from outside: emits bridge events or dispatches to the store,
 * then checks the store's state and the spied calls. Importing the hub is enough, as it adds its
 * listeners and its store subscription on load. These, the store and the hub's set of connected
 * links outlive a single test, so a test starts from what the ones before it have left.
 */
import { HttpClient } from '@/app/cloud'
import { GatewayDataUtil } from '@/app/gateway/gatewayData'
import { gw_initMQTT, gw_loginLan, switchLink, isLinkOnHouse } from '@/app/gateway/links'
import { NavigationService } from '@/app/navigation'
import * as dialogs from '@/app/notices/houseDialogs'
import { store } from '@/app/store'
import { AppRunTime } from '@/app/utils/appRunTime'
import {
  TovikSDKEmitter,
  TovikSDKManager,
  type LinkState,
  type LinkType,
  type MessageRecord,
} from '@/platform/bridge'

import './eventHub'

/**
 * Loads are only counted, not carried out. `forgetLoad` below still does its work, as it is spied
 * on without a replacement.
 */
const load = jest.spyOn(GatewayDataUtil, 'requestGatewayData').mockResolvedValue()
const forget = jest.spyOn(GatewayDataUtil, 'forgetLoad')

test('the gateway counts as connected while any link is up, and is reloaded after one was lost', () => {
  const setLinkState = (connType: LinkType, connState: LinkState) => {
    jest.clearAllMocks()
    TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType, connState })
    const { mqttState, mqttAisle, showLanIcon } = store.getState().appState
    // Calls of `forgetLoad`, then loads: '1 1' means that an earlier load was forgotten and a new
    // one started.
    const loads = `${forget.mock.calls.length} ${load.mock.calls.length}`
    return [mqttState, mqttAisle, showLanIcon, loads]
  }
  expect(setLinkState('WAN', 'CONNECTED')).toEqual([true, 'WAN', false, '0 1'])
  // LAN was never up, so its failure isn't a loss and nothing is reloaded.
  expect(setLinkState('LAN', 'CONNFAILED')).toEqual([true, 'WAN', false, '0 0'])
  expect(setLinkState('LAN', 'CONNECTED')).toEqual([true, 'LAN', true, '0 1'])
  // WAN is still up and takes over, so the data is reloaded through it.
  expect(setLinkState('LAN', 'DISCONNECT')).toEqual([true, 'WAN', false, '1 1'])
  // With no link left, `noteLink` returns before it sets the aisle, which therefore stays 'WAN',
  // and before it reloads.
  expect(setLinkState('WAN', 'DISCONNECT')).toEqual([false, 'WAN', false, '1 0'])
})

test('reloads a gateway that is online again', () => {
  store.dispatch({ type: 'REQ_GWCHANGE', houseInfo: { mainGwId: 'G', gwState: '1' } })
  const loadsAt = (state: number, gwId = 'G') => {
    load.mockClear()
    TovikSDKEmitter.emit('gw_onlineStatus', { gwId, state })
    return load.mock.calls.length
  }
  // Only the third report loads: the first takes G offline, the second is about another gateway,
  // and by the fourth G is already online.
  expect([loadsAt(0), loadsAt(1, 'H'), loadsAt(1), loadsAt(1)]).toEqual([0, 0, 1, 0])
})

test('a switch of gateways clears rooms and devices', () => {
  const sevlist = { A_1: { svcId: '1' } as never }
  const enter = (mainGwId: string) =>
    store.dispatch({ type: 'REQ_GWCHANGE', houseInfo: { mainGwId } })
  enter('G')
  store.dispatch({ type: 'REQ_DEVLIST', sevlist })
  store.dispatch({ type: 'REQ_ROOMLIST', roomlist: [{ zoneId: '1' } as never] })
  // Entering the same gateway again must keep the data. The store's subscriber clears it only when
  // the id changes, as it does with H.
  enter('G')
  expect(store.getState().devStore.sevmap).toEqual(sevlist)
  enter('H')
  expect(store.getState().devStore).toMatchObject({ sevmap: {}, roomlist: [] })
})

test('no dialog about a deleted house for the user who has deleted it', () => {
  const dialog = jest.spyOn(dialogs, 'showHouseDeletedDialog').mockReturnValue()
  AppRunTime.endedHouseId = 'mine'
  for (const houseId of ['mine', 'other'])
    TovikSDKEmitter.emit('user_houseDeleted', { houseId, houseName: houseId, nickname: 'Anna' })
  // The name equals the id here, so the dialog's first argument tells which house it was shown
  // for.
  expect(dialog.mock.calls.map(([name]) => name)).toEqual(['other'])
})

test('ignores reports while the link is still connected to the previous house', async () => {
  const switched = jest.spyOn(TovikSDKManager, 'gw_toggleHouse')
  const switchTo = (mainGwId: string, status: number) => {
    switched.mockImplementation((_, done) => done(null, status))
    store.dispatch({ type: 'REQ_GWCHANGE', houseInfo: { mainGwId } })
    return switchLink(mainGwId)
  }
  const reportedValue = async (devId: string) => {
    const attrsInfo = [{ endpoint: 1, svcId: '1', attrId: '1', attrValue: '1' }]
    TovikSDKEmitter.emit('svc_attrsChangeCallback', { devId, attrsInfo })
    await new Promise(process.nextTick)
    return store.getState().devStore.sevmap[`${devId}_1`]?.attrId1
  }
  // The rejected switch leaves the link on another house, so the report of 'old' is dropped before
  // it reaches the store.
  expect(await switchTo('COTTAGE', -1)).toBe(false)
  expect(await reportedValue('old')).toBeUndefined()
  expect(await switchTo('COTTAGE', 0)).toBe(true)
  expect(await reportedValue('new')).toBe('1')
})

describe('after a switch of houses', () => {
  const enter = (mainGwId: string) =>
    store.dispatch({ type: 'REQ_GWCHANGE', houseInfo: { mainGwId, innerIp: `at ${mainGwId}` } })
  const setLinkState = (connType: LinkType, connState: LinkState) => {
    TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType, connState })
    // Advancing by 0 ms runs timers that are due and lets pending promises settle.
    return jest.advanceTimersByTimeAsync(0)
  }
  /**
   * Fake cloud link: the id of the gateway it is connected to, and the status code that a switch to
   * another house returns (0: success).
   */
  const cloud = { gwId: '', status: 0 }
  const startLink = () => gw_initMQTT('TOWN', [{ innerIp: 'at TOWN' } as never], () => {})

  beforeEach(() => {
    jest.useFakeTimers()
    jest.spyOn(TovikSDKManager, 'gw_initMQTT').mockImplementation((gwId) => (cloud.gwId = gwId))
    jest.spyOn(TovikSDKManager, 'gw_loginLan').mockImplementation((...call) => call[4](null, 0))
    // A rejected switch keeps the previous gateway, as a real link would stay connected to it. The
    // status carries over between tests, so each sets it before switching.
    jest.spyOn(TovikSDKManager, 'gw_toggleHouse').mockImplementation((gwId, done) => {
      if (cloud.status === 0) cloud.gwId = gwId
      done(null, cloud.status)
    })
    enter('TOWN')
    startLink()
  })
  // Waiting starts are cancelled and both links dropped, so that neither reaches the next test.
  // Real timers come last, as `setLinkState` advances the fake ones.
  afterEach(async () => {
    for (const start of [gw_initMQTT, gw_loginLan]) start.cancel()
    for (const link of ['WAN', 'LAN'] as const) await setLinkState(link, 'DISCONNECT')
    jest.useRealTimers()
  })

  // Reaches COTTAGE over LAN alone, while the cloud link is rejected and stays at TOWN. The switch
  // is awaited only after the LAN login, as it is this link that makes it succeed.
  async function switchOverLan() {
    cloud.status = -1
    enter('COTTAGE')
    const isReached = switchLink('COTTAGE')
    gw_loginLan('anna', 'at COTTAGE', 'COTTAGE', '', () => {})
    await setLinkState('LAN', 'CONNECTED')
    expect([await isReached, isLinkOnHouse(), cloud.gwId]).toEqual([true, true, 'TOWN'])
  }

  // The cloud link may follow on an event or just after some time: the second case emits nothing
  // and lets 10 seconds pass.
  test.each([
    ['connects', () => setLinkState('WAN', 'CONNECTED')],
    ['is no longer rejected', () => jest.advanceTimersByTimeAsync(10_000)],
  ])('the cloud link follows the LAN link once it %s', async (_, happen) => {
    await switchOverLan()
    cloud.status = 0
    await happen()
    expect(cloud.gwId).toBe('COTTAGE')
  })

  test('the house is out of reach if the LAN link is lost before the cloud link has followed', async () => {
    await setLinkState('WAN', 'CONNECTED')
    await switchOverLan()
    await setLinkState('LAN', 'DISCONNECT')
    // WAN is still up, but at TOWN, so a connected link alone doesn't count as reaching the house.
    expect(isLinkOnHouse()).toBe(false)
  })

  test('a late list of the previous house is ignored', async () => {
    await switchOverLan()
    const hasStored = async (devId: string) => {
      const attrValue = [{ devId: `lamp of ${devId}`, ep: 1, svcId: '1', state: '1', flag: 1 }]
      const attrsInfo = [{ endpoint: 1, svcId: '103', attrId: '29', attrValue }]
      TovikSDKEmitter.emit('svc_attrsChangeCallback', { devId, attrsInfo })
      await jest.advanceTimersByTimeAsync(100)
      return `lamp of ${devId}_1` in store.getState().devStore.sevmap
    }
    // The LAN link is on the right house, so `isLinkOnHouse` lets both lists through. TOWN's must
    // be recognised by its `devId`.
    expect([await hasStored('TOWN'), await hasStored('COTTAGE')]).toEqual([false, true])
  })

  test('debounced connects do not return to the previous house', async () => {
    const logIn = () => gw_loginLan('anna', 'at TOWN', 'TOWN', '', () => {})
    // These repeated starts for TOWN are still waiting when the house changes.
    for (const start of [startLink, logIn, logIn]) start()
    jest.mocked(TovikSDKManager.gw_loginLan).mockClear()
    cloud.status = 0
    enter('COTTAGE')
    await switchLink('COTTAGE')
    await jest.advanceTimersByTimeAsync(5000)
    // The cloud link was last started with COTTAGE's id and address, although the waiting call had
    // been given TOWN's. The waiting LAN login is dropped.
    expect(jest.mocked(TovikSDKManager.gw_initMQTT).mock.lastCall!.slice(0, 2)).toEqual([
      'COTTAGE',
      [{ innerIp: 'at COTTAGE' }],
    ])
    expect(TovikSDKManager.gw_loginLan).not.toHaveBeenCalled()
  })
})

test('a doorbell rings once its device is loaded, and again if the end of another call was missed', async () => {
  const opened = jest.spyOn(NavigationService, 'navigate').mockReturnValue()
  const sevlist = { Bell_1: { devId: 'Bell', ep: 1, svcId: '55' } as never }
  const bell = { messageType: 1, messageCode: '010131', deviceId: 'Bell', epNum: '1' }
  const ring = () => TovikSDKEmitter.emit('gw_msgCallback', { msglist: [bell as MessageRecord] })

  ring()
  // The doorbell's attributes may be reported before the device itself is loaded. It must not ring
  // yet.
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: { Bell_1: { attrId4: '66' } as never } })
  // `routeDoorbell` continues in a promise once the device is found, so a page that opens too
  // early would show up only after this wait.
  await new Promise(process.nextTick)
  expect(opened).not.toHaveBeenCalled()
  store.dispatch({ type: 'REQ_DEVLIST', sevlist })
  await new Promise(process.nextTick)
  expect(opened).toHaveBeenCalledTimes(1)
  opened.mockClear()

  // Any result but '0' marks a call as answered elsewhere. The device is loaded by now, so
  // `routeDoorbell` runs without waiting and can be checked at once.
  TovikSDKEmitter.emit('cameraVideoCall', { result: 'Gate' })
  ring()
  expect(opened).not.toHaveBeenCalled()
  // Exactly `CALL_TIMEOUT` later, the call no longer counts as running. With the clock restored it
  // does again, so the last ring below depends on the lost link alone.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 180_000)
  ring()
  clock.mockRestore()
  expect(opened).toHaveBeenCalledTimes(1)
  opened.mockClear()
  // The link must connect first, as only one that was up can be lost and reset the call. The ring
  // has no time, so it never counts as stale, even just after connecting.
  for (const connState of ['CONNECTED', 'DISCONNECT'])
    TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState } as never)
  ring()
  expect(opened.mock.calls.map(([route]) => route)).toEqual(['Eques_DoorBell'])
})

test('ignores visitors who rang while the phone slept; a wrong clock silences no doorbell', async () => {
  jest.useFakeTimers()
  const opened = jest.spyOn(NavigationService, 'navigate').mockReturnValue()
  store.dispatch({
    type: 'REQ_DEVLIST',
    sevlist: { Bell_1: { devId: 'Bell', ep: 1, svcId: '55' } as never },
  })
  const ringsAfter = (age: number) => {
    opened.mockClear()
    const time = Date.now() - age
    const bell = { messageType: 1, messageCode: '010131', deviceId: 'Bell', epNum: '1', time }
    TovikSDKEmitter.emit('gw_msgCallback', { msglist: [bell] })
    return opened.mock.calls.length
  }
  TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState: 'CONNECTED' })
  // Within 5 seconds of connecting, a ring 300 seconds old exceeds the limit of 60 seconds, while
  // one 2 seconds old doesn't.
  expect([ringsAfter(300_000), ringsAfter(2000)]).toEqual([0, 1])
  jest.advanceTimersByTime(10_000)
  // The catch-up time is over, so age is no longer checked.
  expect(ringsAfter(300_000)).toBe(1)

  // Puts the cloud's clock 300 seconds behind the phone's. A ring that looks 300 seconds old to
  // the phone is then new, and one of 600 seconds is 300 old.
  const date = new Date(Date.now() - 300_000).toUTCString()
  const response = new Response('{"resultCode":0}', { headers: { date } })
  jest.spyOn(global, 'fetch').mockResolvedValueOnce(response)
  await HttpClient.get('/a')
  // Connecting again starts a new catch-up time, without which both rings would open a page.
  TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState: 'CONNECTED' })
  expect([ringsAfter(300_000), ringsAfter(600_000)]).toEqual([1, 0])
  jest.useRealTimers()
})
