/*
 * Checks which device ids useNewcomers returns as a house changes, using the real Redux store that
 * the helpers fill with house changes, online events and device lists. The order of the calls in a
 * test is its scenario, since each list is judged against what came before. The store is shared
 * and not reset, so beforeEach opens house G and loads old and away to give each test the same
 * starting point. The last few tests call plain functions for addresses, bridges, the catalogue
 * and guide texts.
 */
import { act, renderHook } from '@testing-library/react-native'
import { type ReactNode } from 'react'
import { Provider } from 'react-redux'

import { gwActions } from '@/app/actions'
import { HttpClient } from '@/app/cloud'
import { store, type SvcRecord } from '@/app/store'
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'

import { loadCatalogue, searchTypes } from './catalogue'
import { isAddress, parseBridges } from './lightBridge/bridges'
import { claimDevice, markSetUp, useNewcomers } from './newcomers'
import { linesOf } from './steps'

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
)

type Device = Partial<SvcRecord> & { devId: string }

/**
 * Loads a device list into the store. By default, a device is of type Aa and online, and its join
 * time is 100.
 */
function loadDevices(...devices: Device[]) {
  // The spread comes last, so a test's own values win, even an explicit undefined: { devId: 'b',
  // addTime: undefined } ends up without a join time instead of with 100.
  const records = devices.map((one) => ({ ep: 1, state: '1', devType: 'Aa', addTime: 100, ...one }))
  const sevlist = Object.fromEntries(records.map((one) => [`${one.devId}_1`, one]))
  act(() => void store.dispatch({ type: 'REQ_DEVLIST', sevlist }))
}

/**
 * Simulates devices that join while the phone is connected: each one reports as online, then the
 * device list is loaded.
 */
function joinDevices(...devices: Device[]) {
  // Each device gets an online event, even one whose record then says state '0'. Tests that need a
  // list without these events, as after a disconnect, call loadDevices directly.
  for (const { devId } of devices)
    TovikSDKEmitter.emit('dev_onlineChangeCallback', {
      devId,
      isOnline: 1,
      type: 'Aa',
      services: {},
    })
  loadDevices(...devices)
}

function openHouse(gwId: string) {
  act(() => {
    store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId: gwId }))
    store.dispatch({ type: 'HOUSE_READ', read: { gwId, unread: [] } })
  })
}

const old = { devId: 'old' }
const away = { devId: 'away', state: '0' }

beforeEach(() => {
  openHouse('G')
  joinDevices(old, away)
})

test('devices that joined since the page opened are new, not those that came online again', () => {
  const { result } = renderHook(() => useNewcomers(), { wrapper })
  // old drops out for one list and returns, while away comes online. Both were known before and
  // keep the join time 100, so neither is new.
  joinDevices({ ...old, state: '0' }, away)
  joinDevices(old, { ...away, state: '1' })
  expect(result.current).toEqual([])
  // Device b has a low join time, as the gateway's clock may be years behind.
  joinDevices(old, away, { devId: 'b', addTime: 7 }, { devId: 'c', state: '0' })
  expect(result.current).toEqual(['b'])
  // The join time of old rises from 100 to 900, so it counts as paired again. It stands before b
  // in the result, as in the list, although b was found earlier.
  joinDevices({ ...old, addTime: 900 }, away, { devId: 'b', addTime: 7 })
  expect(result.current).toEqual(['old', 'b'])
})

test('a guide also finds devices that joined before it opened, and offline ones that are paired again', () => {
  const list = renderHook(() => useNewcomers(), { wrapper })
  joinDevices(old, away, { devId: 'b' }, { devId: 'c', devType: 'Ba' })
  const guide = renderHook(() => useNewcomers('Aa'), { wrapper })
  expect(guide.result.current).toEqual(['b'])
  // away was offline when the guide opened, so coming online is enough for it to be found. old was
  // online at that time and is not reported after its short absence.
  joinDevices({ ...old, state: '0' }, { ...away, state: '1' }, { devId: 'b' })
  joinDevices(old, { ...away, state: '1' }, { devId: 'b' })
  expect(guide.result.current).toEqual(['away', 'b'])
  guide.unmount()

  // Once b is claimed, a guide that opens later skips it and finds c, now listed with type Aa. The
  // hook without a type keeps b until markSetUp is called.
  claimDevice(['b'])
  joinDevices(old, away, { devId: 'b' }, { devId: 'c' })
  const next = renderHook(() => useNewcomers('Aa'), { wrapper })
  expect(next.result.current).toEqual(['c'])
  expect(list.result.current).toEqual(['b', 'c'])
  markSetUp('b')
  joinDevices(old, away, { devId: 'b' }, { devId: 'c' })
  expect(list.result.current).toEqual(['c'])
})

test('a guide finds a known device that is paired again without having been offline', async () => {
  const { result } = renderHook(() => useNewcomers('Aa'), { wrapper })
  const info = [{ endpoint: 0, featureId: '3', attrId: '5', attrValue: 900, status: 0 }]
  jest.spyOn(TovikSDKManager, 'dev_featureRequest').mockResolvedValue({ devId: 'old', info })
  // The async act also lets the promise of the mocked request settle before the result is read.
  // The list itself still shows old online with join time 100.
  await act(async () => joinDevices(old))
  expect(result.current).toEqual(['old'])
  jest.restoreAllMocks()
})

test('devices that join while the house is still loading are new, earlier ones are not', () => {
  act(() => void store.dispatch({ type: 'HOUSE_READ', read: { gwId: '', unread: [] } }))
  joinDevices()
  const { result } = renderHook(() => useNewcomers(), { wrapper })
  // Join times are in seconds, hence the division. The 5 extra seconds put b after the moment the
  // hook was mounted, while old with 100 lies far before it.
  const newcomer = { devId: 'b', addTime: Date.now() / 1000 + 5 }
  joinDevices(old, newcomer)
  expect(result.current).toEqual(['b'])
  joinDevices(old, newcomer, { devId: 'late' })
  openHouse('G')
  joinDevices(old, newcomer, { devId: 'late' }, { devId: 'c' })
  expect(result.current).toEqual(['b', 'c'])
})

test('after a disconnect, only devices with a join time within the session are new', () => {
  const { result } = renderHook(() => useNewcomers(), { wrapper })
  const devices = [old, { devId: 'before' }, { devId: 'since', addTime: Date.now() / 1000 + 5 }]
  // No online events are sent here, so before and since differ just in their join times.
  loadDevices(...devices)
  expect(result.current).toEqual(['since'])
  joinDevices(...devices)
  expect(result.current).toEqual(['since'])
})

test('a guide finds a device without a join time, but only once', () => {
  const { result } = renderHook(() => useNewcomers('Aa'), { wrapper })
  joinDevices(old, { devId: 'b', addTime: undefined })
  expect(result.current).toEqual(['b'])
  claimDevice(['b'])
  // Going from no join time to a recent one doesn't count as pairing again, unlike the rise from
  // 100 to 900 above.
  joinDevices(old, { devId: 'b', addTime: Date.now() / 1000 + 5 })
  expect(result.current).toEqual([])
})

test('devices of another house are not new', () => {
  const { result } = renderHook(() => useNewcomers(), { wrapper })
  act(() => void store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId: 'H' })))
  // other arrives after house H was requested but before it is read, so it belongs to what H
  // already had.
  joinDevices({ devId: 'other' })
  openHouse('H')
  expect(result.current).toEqual([])
  joinDevices({ devId: 'other' }, { devId: 'new' })
  expect(result.current).toEqual(['new'])
})

test.each([
  ['192.168.1.64', true],
  ['192.168.001.010', true],
  ['256.1.1.1', false],
  ['1.2.3', false],
  ['1.2.3.4.5', false],
  ['1..2.3', false],
  [' 1.2.3.4', false],
])('%s as an address: %s', (text, isOne) => expect(isAddress(text)).toBe(isOne))

test('light bridges are read from a list or JSON text, with the fields that are sent back', () => {
  const found = [{ devId: 'H1', devIp: '10.0.0.2', type: 'HUE', name: 'Hue', more: 1 }]
  const bridge = { devId: 'H1', devIp: '10.0.0.2', authKey: '', type: 'HUE', name: 'Hue' }
  expect([found, JSON.stringify(found), null].map(parseBridges)).toEqual([[bridge], [bridge], []])
})

test('a category without device types is shown as empty', async () => {
  const category = { categoryKey: 1, categoryName: 'Lamps' }
  jest
    .spyOn(HttpClient, 'get')
    .mockResolvedValue({ resultCode: 0, data: { categorys: [category] } })
  const query = { language: 'en', deviceId: 'G', onlyGateways: false, isZigbee3: false }
  const categories = await loadCatalogue(query)
  // The search text is part of the category's name, yet nothing is found, as the category has no
  // types to return.
  expect(searchTypes(categories ?? [], 'lamp')).toEqual([])
  jest.restoreAllMocks()
})

test('the search finds device types by any part of their names, ignoring upper and lower case', () => {
  const types = ['Curtain', 'Cloth curtain', 'TV'].map((name) => ({
    name,
    devType: name,
    realDevType: name,
  }))
  const found = (text: string) =>
    searchTypes([{ categoryKey: 1, categoryName: '', deviceTypes: types }], text).length
  expect(['CURT', 'cloth', ' ', 'x'].map(found)).toEqual([2, 1, 0, 0])
})

test('the text of a guide is split at its marks, without the part before the first one', () => {
  const step = { process: '1', image: '', buttonDesc: '' }
  expect(linesOf({ ...step, imageDesc: '1@.Switch on.@.Hold.' })).toEqual(['Switch on.', 'Hold.'])
  expect(linesOf({ ...step, imageDesc: 'no mark' })).toEqual([])
})
