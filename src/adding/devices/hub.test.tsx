/*
 * Plays the life of a house in the real Redux store and compares the ids from useNewcomers after
 * each change; a few short tests cover addresses, the type search and guide lines. readingBrings
 * just loads a list, houseHas sends online events first, and enter switches to a house and marks
 * it as read. State stays in the store between tests, so each one begins by entering house G with
 * old and away.
 */
import { act, renderHook } from '@testing-library/react-native'
import { type ReactNode } from 'react'
import { Provider } from 'react-redux'

import { gwActions } from '@/app/actions'
import { store, type SvcRecord } from '@/app/store'
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'

import { searchTypes } from './catalogue'
import { isAddress } from './lightBridge/bridges'
import { claimDevice, markSetUp, useNewcomers } from './newcomers'
import { linesOf } from './steps'

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
)

type Device = Partial<SvcRecord> & { devId: string }

/** Loads the device list. By default a device is of type Aa, online, and has joined at 100. */
function readingBrings(...devices: Device[]) {
  const records = devices.map((one) => ({ ep: 1, state: '1', devType: 'Aa', addTime: 100, ...one }))
  // Keys combine the device id with a fixed endpoint 1, such as old_1, so of two devices with the
  // same id just the last would be kept.
  const sevlist = Object.fromEntries(records.map((one) => [`${one.devId}_1`, one]))
  // act applies the React updates before it returns, so a test can read result.current on the next
  // line.
  act(() => void store.dispatch({ type: 'REQ_DEVLIST', sevlist }))
}

/**
 * Joins devices while the phone is connected: each one reports as online, then the device list is
 * loaded.
 */
function houseHas(...devices: Device[]) {
  for (const { devId } of devices)
    TovikSDKEmitter.emit('dev_onlineChangeCallback', {
      devId,
      isOnline: 1,
      type: 'Aa',
      services: {},
    })
  readingBrings(...devices)
}

/**
 * Some tests dispatch just one of these two actions to stay in the time between choosing a house
 * and having read it.
 */
function enter(gwId: string) {
  act(() => {
    store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId: gwId }))
    store.dispatch({ type: 'HOUSE_READ', read: { gwId, unread: [] } })
  })
}

const old = { devId: 'old' }
const away = { devId: 'away', state: '0' }

beforeEach(() => {
  enter('G')
  houseHas(old, away)
})

test('new is what has joined since, not what blinked or came back', () => {
  const { result } = renderHook(() => useNewcomers(), { wrapper })
  houseHas({ ...old, state: '0' }, away)
  houseHas(old, { ...away, state: '1' })
  expect(result.current).toEqual([])
  // Device b has a low join time, as the gateway's clock may be years behind.
  houseHas(old, away, { devId: 'b', addTime: 7 }, { devId: 'c', state: '0' })
  // b is new although its join time 7 is lower than the 100 of the known devices. c is not
  // reported while its state is '0'.
  expect(result.current).toEqual(['b'])
  houseHas({ ...old, addTime: 900 }, away, { devId: 'b', addTime: 7 })
  expect(result.current).toEqual(['old', 'b'])
})

test('a guide also finds what joined before it opened, and what was away and is paired anew', () => {
  const list = renderHook(() => useNewcomers(), { wrapper })
  houseHas(old, away, { devId: 'b' }, { devId: 'c', devType: 'Ba' })
  // The guide opens after b and c have joined. It still finds b, but not c, whose type is Ba.
  const guide = renderHook(() => useNewcomers('Aa'), { wrapper })
  expect(guide.result.current).toEqual(['b'])
  houseHas({ ...old, state: '0' }, { ...away, state: '1' }, { devId: 'b' })
  houseHas(old, { ...away, state: '1' }, { devId: 'b' })
  expect(guide.result.current).toEqual(['away', 'b'])
  guide.unmount()

  // A claim hides b from guides that open later, but not from the hook without a type, which drops
  // it after markSetUp.
  claimDevice(['b'])
  houseHas(old, away, { devId: 'b' }, { devId: 'c' })
  const next = renderHook(() => useNewcomers('Aa'), { wrapper })
  expect(next.result.current).toEqual(['c'])
  expect(list.result.current).toEqual(['b', 'c'])
  markSetUp('b')
  houseHas(old, away, { devId: 'b' }, { devId: 'c' })
  expect(list.result.current).toEqual(['c'])
})

test('a guide finds a known device that is paired again without having been away', async () => {
  const { result } = renderHook(() => useNewcomers('Aa'), { wrapper })
  const info = [{ endpoint: 0, featureId: '3', attrId: '5', attrValue: 900, status: 0 }]
  jest.spyOn(TovikSDKManager, 'dev_featureRequest').mockResolvedValue({ devId: 'old', info })
  // old was online all along and its listed join time doesn't change; what differs is the mocked
  // response with the value 900. The async act waits for that response.
  await act(async () => houseHas(old))
  expect(result.current).toEqual(['old'])
  jest.restoreAllMocks()
})

test('what joins while the phone still reads the house is new, and what it had is not', () => {
  act(() => void store.dispatch({ type: 'HOUSE_READ', read: { gwId: '', unread: [] } }))
  // Without arguments, no event is sent and the list is empty, so the hook starts with no devices
  // to compare with.
  houseHas()
  const { result } = renderHook(() => useNewcomers(), { wrapper })
  const newcomer = { devId: 'b', addTime: Date.now() / 1000 + 5 }
  houseHas(old, newcomer)
  expect(result.current).toEqual(['b'])
  // late has the join time 100 and comes before the house is read, so it is not new. c has the
  // same join time but comes after enter('G') and is.
  houseHas(old, newcomer, { devId: 'late' })
  enter('G')
  houseHas(old, newcomer, { devId: 'late' }, { devId: 'c' })
  expect(result.current).toEqual(['b', 'c'])
})

test('of what was added while the phone was out of reach, only what came since the adding began is new', () => {
  const { result } = renderHook(() => useNewcomers(), { wrapper })
  const devices = [old, { devId: 'before' }, { devId: 'since', addTime: Date.now() / 1000 + 5 }]
  readingBrings(...devices)
  expect(result.current).toEqual(['since'])
  // The online events come too late to make before a newcomer, as the list already had it.
  houseHas(...devices)
  expect(result.current).toEqual(['since'])
})

test('a guide finds, once, a device that has not told when it joined', () => {
  const { result } = renderHook(() => useNewcomers('Aa'), { wrapper })
  houseHas(old, { devId: 'b', addTime: undefined })
  expect(result.current).toEqual(['b'])
  claimDevice(['b'])
  // The first join time that b reports is recent, but b stays claimed.
  houseHas(old, { devId: 'b', addTime: Date.now() / 1000 + 5 })
  expect(result.current).toEqual([])
})

test('what another house has is not new', () => {
  const { result } = renderHook(() => useNewcomers(), { wrapper })
  act(() => void store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({ mainGwId: 'H' })))
  houseHas({ devId: 'other' })
  enter('H')
  expect(result.current).toEqual([])
  // other was already there when H was entered, so just new is found.
  houseHas({ devId: 'other' }, { devId: 'new' })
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

test('types are found by any part of their names, in capitals or not', () => {
  const types = ['Curtain', 'Cloth curtain', 'TV'].map((name) => ({
    name,
    devType: name,
    realDevType: name,
  }))
  const found = (text: string) =>
    searchTypes([{ categoryKey: 1, categoryName: '', deviceTypes: types }], text).length
  // A lone space finds nothing, even though 'Cloth curtain' contains one.
  expect(['CURT', 'cloth', ' ', 'x'].map(found)).toEqual([2, 1, 0, 0])
})

test('lines of a guide stand behind its marks', () => {
  const step = { process: '1', image: '', buttonDesc: '' }
  // The text splits into '1', 'Switch on.' and 'Hold.', and the part before the first mark is
  // dropped. Without a mark, no line is left.
  expect(linesOf({ ...step, imageDesc: '1@.Switch on.@.Hold.' })).toEqual(['Switch on.', 'Hold.'])
  expect(linesOf({ ...step, imageDesc: 'no mark' })).toEqual([])
})
