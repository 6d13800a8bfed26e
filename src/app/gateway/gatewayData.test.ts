/*
 * Checks how the data of a house are loaded from its gateway: which commands go out and in what
 * order, when a load is retried, skipped or cancelled, and when the house counts as loaded. The
 * bridge is mocked: the ids of the service commands are noted in `sent`, and `answer` supplies
 * what a test wants to differ in the replies. Time is faked, so timed waits of a load end when a
 * test advances the clock. The store lives on from test to test; before each one, the gateway data
 * are cleared and gateway `G` is chosen.
 */
import { TovikSDKEmitter, TovikSDKManager, type SvcCmdsReply } from '@/platform/bridge'

import { gwActions } from '../actions'
import { store } from '../store'

import { GatewayDataUtil } from './gatewayData'

let sent: string[]
/**
 * Gives the fields that replace those of the default reply, judged by the first command of a
 * request. A test may also throw in it, or emit events before the reply arrives.
 */
let answer: (cmdId: string, gwId: string) => Partial<SvcCmdsReply>

/**
 * If true, command '58' brings no report of devices by itself, and the test sends one when it
 * wants.
 */
let isSlow: boolean

function reportDevices(devId: string, attrId = '30', attrValue: object[] = []) {
  const attrsInfo = [{ endpoint: 1, svcId: '103', attrId, attrValue }]
  TovikSDKEmitter.emit('svc_attrsChangeCallback', { devId, attrsInfo })
}

beforeEach(() => {
  jest.useFakeTimers()
  isSlow = false
  // Also lifts the limit on loading the same gateway again within 8 s, which could otherwise carry
  // over from the previous test.
  GatewayDataUtil.clearGatewayData()
  sent = []
  answer = (_, devId) => ({ devId })
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockImplementation(async (gwId, cmds) => {
    sent.push(...cmds.map(({ cmdId }) => cmdId))
    if (cmds[0]!.cmdId === '58' && !isSlow) reportDevices(gwId)
    // One empty item per command stands for a reply without content, which leads to an empty list.
    // An `info` from `answer` replaces all these items.
    return { info: cmds.map(() => ({})), ...answer(cmds[0]!.cmdId, gwId) } as SvcCmdsReply
  })
  // Each value names its attribute, which shows where it ends up: attribute 1 becomes the country,
  // attribute 2 the city.
  jest.spyOn(TovikSDKManager, 'dev_featureRequest').mockImplementation(async (devId, items) => ({
    devId,
    info: items.map((item) => ({ ...item, attrValue: `value ${item.attrId}` })),
  }))
  setGateway('G')
})
afterEach(async () => {
  // Has to come first: a load that keeps retrying would set a new timer each time, so the timers
  // would never run out.
  GatewayDataUtil.clearGatewayData()
  await jest.runAllTimersAsync()
  jest.restoreAllMocks()
  jest.useRealTimers()
})

const setGateway = (mainGwId: string) =>
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId }))

/** Starts loading the gateway's data and lets the first steps run; doesn't wait for the rest. */
async function load() {
  // Awaiting the load here could block, as its timers depend on the clock that the next line
  // advances.
  void GatewayDataUtil.requestGatewayData()
  await jest.advanceTimersByTimeAsync(1)
}

/**
 * Commands of a full load when the reply to '14' lists no rooms. If it lists some, '41' follows it
 * to fetch their tiles.
 */
const everything = ['57', '58', '50', '14', '18', '25', '33']

test('loads the lists of the house and its location', async () => {
  answer = (cmdId, devId) => {
    const content = cmdId === '14' ? [{ zoneId: '1', num: 1 }] : { zoneId: '1', tiles: [] }
    return ['14', '41'].includes(cmdId) ? { devId, info: [{ content } as never] } : { devId }
  }
  await load()
  expect(sent).toEqual(['57', '58', '50', '14', '41', '18', '25', '33'])
  expect(store.getState().devStore.tileInfo).toEqual({ '1': { zoneId: '1', tiles: [] } })
  expect(store.getState().appState).toMatchObject({ countryCode: 'value 1', cityName: 'value 2' })
})

test('rooms that are missing in the reply keep their tiles', async () => {
  const set = (zoneId: string, ...tiles: object[]) => ({ zoneId, tiles }) as never
  store.dispatch({ type: 'SAVE_TILE_INFO', info: { 2: set('2', { tile: 1, svcs: [] }) } })
  answer = (cmdId, devId) => {
    if (cmdId === '14')
      return { devId, info: [{ content: [{ zoneId: 1 }, { zoneId: 2 }] } as never] }
    // The house has two rooms, but this reply has the tiles of room 1 only.
    return cmdId === '41' ? { devId, info: [{ content: set('1') } as never] } : { devId }
  }
  await load()
  expect(store.getState().devStore.tileInfo).toEqual({
    1: set('1'),
    2: set('2', { tile: 1, svcs: [] }),
  })
  // A room without tiles in the reply doesn't make the load incomplete.
  expect(loadState().unread).toEqual([])
})

test('the same gateway is not loaded again within 8 s, another one is', async () => {
  await load()
  await jest.advanceTimersByTimeAsync(7000)
  await load()
  expect(sent).toEqual(everything)
  setGateway('H')
  await load()
  expect(sent).toHaveLength(2 * everything.length)
  // The 8 s now count from the load of `H`, not from that of `G`.
  await jest.advanceTimersByTimeAsync(8000)
  await load()
  expect(sent).toHaveLength(3 * everything.length)
})

test('no gateway, no load', async () => {
  setGateway('')
  await load()
  expect(sent).toEqual([])
})

test('a gateway that is not ready is queried every 10 s before anything else is loaded', async () => {
  // An error code takes the place of the gateway's id in the reply.
  answer = () => ({ devId: '-20003' })
  await load()
  await jest.advanceTimersByTimeAsync(19_000)
  expect(sent).toEqual(['57', '57'])
  answer = (_, devId) => ({ devId })
  // The queries go out at 0, 10 and 20 s. The third one succeeds, so its '57' is the first entry
  // of `everything`.
  await jest.advanceTimersByTimeAsync(1000)
  expect(sent).toEqual(['57', '57', ...everything])
})

test('a gateway that can not be reached through the cloud is offline until it replies', async () => {
  store.dispatch({ type: 'APP_MQTT_AISLE_CHANGE', connType: 'WAN' })
  answer = () => ({ devId: '-20003' })
  await load()
  expect(store.getState().gwStore.houseInfo.gwState).toBe('0')
  answer = (_, devId) => ({ devId })
  await jest.advanceTimersByTimeAsync(10_000)
  expect(store.getState().gwStore.houseInfo.gwState).toBe('1')
})

test('clearing the data cancels a pending load, also if a new one follows at once', async () => {
  answer = () => ({ devId: '-20003' })
  await load()
  GatewayDataUtil.clearGatewayData()
  await jest.advanceTimersByTimeAsync(20_000)
  expect(sent).toEqual(['57'])

  await load()
  GatewayDataUtil.clearGatewayData()
  answer = (_, devId) => ({ devId })
  // If the cancelled load took this new one for its own, it would go on and send one more '57'
  // after 10 s.
  await load()
  await jest.advanceTimersByTimeAsync(20_000)
  expect(sent).toEqual(['57', '57', ...everything])
})

test('the members stay until the user switches to another house', () => {
  store.dispatch(gwActions.request_house_members([{ uid: '1' } as never]))
  GatewayDataUtil.clearGatewayData()
  // Changes the gateway but not `houseId`, so the members have to stay.
  setGateway('another gateway of the house')
  expect(store.getState().gwStore.members).toHaveLength(1)
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ houseId: 'another house' }))
  expect(store.getState().gwStore.members).toEqual([])
})

test('ignores a stale response of a house that the user has left', async () => {
  answer = (cmdId, devId) => {
    // The user leaves while the request for the floors is under way, so the floor in the reply
    // belongs to the house left behind.
    if (cmdId === '50') setGateway('')
    return { devId, info: [{ content: [{ floorId: '1' }] } as never] }
  }
  await load()
  expect(store.getState().devStore.floorlist).toEqual([])
})

const loadState = () => store.getState().appState.read

test('a rejected list is empty; a list without a reply stays and is retried later', async () => {
  store.dispatch({ type: 'REQ_FLOORLIST', floorlist: [{ floorId: '1' } as never] })
  store.dispatch({ type: 'REQ_SCENELIST', sceneList: [{ sceneId: '1' } as never] })
  answer = (cmdId, devId) => {
    if (cmdId === '18') throw new Error('no link')
    // A negative status of the item is an answer too: the list counts as read and isn't requested
    // again.
    if (cmdId === '33') return { devId, info: [{ status: -10001 } as never] }
    // Here '-5' rejects the whole request, which empties the floors. The code '-20003' in the same
    // place counts as no reply instead, and the old list stays.
    return { devId: cmdId === '50' ? '-5' : devId }
  }
  await load()
  expect(store.getState().devStore).toMatchObject({ floorlist: [], scenelist: [{ sceneId: '1' }] })
  expect(loadState()).toEqual({ gwId: 'G', unread: ['scenes'] })
  answer = (_, devId) => ({ devId })
  await jest.advanceTimersByTimeAsync(10_000)
  expect(loadState()).toEqual({ gwId: 'G', unread: [] })
  expect(store.getState().devStore.scenelist).toEqual([])
})

test('a house is loaded once its devices are reported, or after 15 s', async () => {
  isSlow = true
  // A sensor may report a value before its device is loaded.
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: { S_1: { attrId1: '21' } as never } })
  await load()
  await jest.advanceTimersByTimeAsync(5000)
  // The value of `S_1` in the store must not pass for loaded devices.
  expect(loadState().gwId).toBe('')
  reportDevices('G')
  await jest.advanceTimersByTimeAsync(1)
  expect(loadState().gwId).toBe('G')

  GatewayDataUtil.clearGatewayData()
  await load()
  await jest.advanceTimersByTimeAsync(15_000)
  expect(loadState().gwId).toBe('G')
})

test('waits for features and attributes in any order, also if reported before the reply', async () => {
  isSlow = true
  const lamp = [{ devId: 'L', ep: 1, svcId: '1', hash: 'h', flag: 1 }]
  await load()
  // This report names a device, so the load also waits for the features, which arrive under '29'.
  reportDevices('G', '30', lamp)
  await jest.advanceTimersByTimeAsync(5000)
  expect(loadState().gwId).toBe('')
  reportDevices('G', '29', lamp)
  await jest.advanceTimersByTimeAsync(1)
  expect(loadState().gwId).toBe('G')

  GatewayDataUtil.clearGatewayData()
  answer = (cmdId, devId) => {
    // The features arrive before the reply to the command that asks for them, so the load has to
    // listen before it sends '57'.
    if (cmdId === '57') reportDevices('G', '29', lamp)
    return { devId }
  }
  await load()
  expect(loadState().gwId).toBe('')
  reportDevices('G', '30', lamp)
  await jest.advanceTimersByTimeAsync(1)
  expect(loadState().gwId).toBe('G')
})

test('after a lost link the same gateway is loaded again at once', async () => {
  await load()
  // Without this, the second load would fall within the 8 s and send nothing.
  GatewayDataUtil.forgetLoad()
  await load()
  expect(sent).toHaveLength(2 * everything.length)
})

test.each<[string, Partial<SvcCmdsReply> | Error]>([
  ['no reply', new Error('no reply')],
  ['a reply without items', { info: [] }],
  ['an invalid reply', { info: [{ content: 'rooms' } as never] }],
  ['a gateway that went offline', { devId: '-20003', info: [] }],
])('%s for one list: the old list stays, and is requested once more', async (_, failure) => {
  const rooms = [{ zoneId: '1', num: 1 }]
  store.dispatch({ type: 'REQ_ROOMLIST', roomlist: rooms as never })
  let seen: unknown
  answer = (cmdId, devId) => {
    // Looks at the rooms after the first '14' has failed and before the second, whose empty reply
    // clears the list. At the end of the load it would be too late to see that the old rooms were
    // kept.
    if (cmdId === '33') seen = store.getState().devStore.roomlist
    // `sent` already holds the current command, so a count of 1 means the first attempt.
    const isFirst = sent.filter((one) => one === cmdId).length === 1
    if (cmdId !== '14' || !isFirst) return { devId }
    if (failure instanceof Error) throw failure
    return { devId, ...failure }
  }
  await load()
  expect(seen).toMatchObject(rooms)
  expect(sent).toEqual([...everything, '14'])
  // The second attempt succeeded, so no later retry may follow.
  await jest.advanceTimersByTimeAsync(60_000)
  expect(sent).toHaveLength(everything.length + 1)
})
