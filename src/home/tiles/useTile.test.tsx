/*
 * Runs the `useTile` hook against the app's store and checks what a tile shows and how many
 * commands it sends. `report` writes device records to the store, `shownTile` renders the hook and
 * reads its current face, and `send` replaces the request to the gateway. Time passes only through
 * fake timers. Store and mock are shared by the tests, so each depends on the reset before it, and
 * answers are queued before the tap that uses them.
 */
import { act, renderHook } from '@testing-library/react-native'
import { type ReactNode } from 'react'
import { AppState } from 'react-native'
import { Provider } from 'react-redux'

import { store } from '@/app/store'
import { awaitSleep } from '@/app/utils/async'
import { type TileKind } from '@/app/utils/tileKinds'
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'
import { UI } from '@/ui'

import { useTile } from './useTile'

const send = jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
/**
 * Serves a single request; several queued answers are used up in the order in which they were
 * added.
 */
const answer = (status: number) =>
  send.mockResolvedValueOnce({ devId: 'gw', info: [{ svcId: '103', cmdId: '46', status }] })

const answerLater = (status: number, ms: number) =>
  send.mockImplementationOnce(async () => {
    await awaitSleep(ms)
    return { devId: 'gw', info: [{ svcId: '103', cmdId: '46', status }] }
  })

const devices = ['a', 'b', 'c']

function report(svcId: string, values: Record<string, object>) {
  const { sevmap } = store.getState().devStore
  const records = Object.entries(values).map(([devId, attributes]) => {
    const record = { devId, ep: 1, svcId, state: '1', devType: '', zone: 'z', shortcut: 1 }
    // Later spreads win: a partial report keeps the values reported before. For a known device
    // even `svcId` stays as it was, unless `attributes` contains it.
    return [`${devId}_1`, { ...record, ...sevmap[`${devId}_1`], ...attributes }]
  })
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: { ...sevmap, ...Object.fromEntries(records) } })
}

function shownTile(kind: TileKind) {
  const tile = { tile: kind, svcs: devices.map((devId) => ({ devId, ep: 1 })) }
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>{children}</Provider>
  )
  const { result, unmount } = renderHook(() => useTile('z', tile, kind), { wrapper })
  // The async variant also lets promise callbacks run between timers, so 0 ms is enough to handle
  // a response that is already there.
  const later = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  return {
    text: () => `${result.current.face.text}${result.current.face.count ?? ''}`,
    state: () => result.current.face.state,
    press: () => result.current.press(),
    // Doesn't move the clock, so two calls in a row happen at the same moment and count as a
    // double tap.
    tap: async () => {
      act(() => result.current.press())
      await later(0)
    },
    later,
    unmount,
  }
}

// The fake timers must be in place before a hook starts a timer. `mockReset` also removes answers
// that an earlier test queued but never used.
beforeEach(() => {
  jest.useFakeTimers()
  send.mockReset()
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: {} })
  store.dispatch({ type: 'REQ_GWCHANGE', houseInfo: { mainGwId: 'gw' } })
})
afterEach(() => jest.useRealTimers())

test('a tile is loading until all its devices have reported, for at most 15 seconds', async () => {
  report('1', { a: { attrId1: '1' }, b: { attrId1: '1' }, c: { attrId1: '0' } })
  const tile = shownTile(1)
  expect(tile.text()).toBe('Partial On(2/3)')

  // A negative status means failure: the tile shows its old text again instead of waiting for
  // reports.
  answer(-10001)
  await tile.tap()
  expect(tile.text()).toBe('Partial On(2/3)')
  await tile.later(500)

  // The tile is busy as soon as it is tapped, even if the response arrives late, and ignores a
  // second tap.
  answerLater(0, 3000)
  await tile.tap()
  expect(tile.state()).toBe('loading')
  await tile.tap()
  await tile.later(3000)
  expect(send).toHaveBeenCalledTimes(2)
  expect(tile.state()).toBe('loading')
  // `b` is still on, so one report isn't enough. `c` was off from the start and needs no new one.
  act(() => report('1', { a: { attrId1: '0' } }))
  expect(tile.state()).toBe('loading')
  act(() => report('1', { b: { attrId1: '0' } }))
  expect(tile.text()).toBe('Turned off')

  answer(0)
  await tile.tap()
  // This time no device reports. 14,900 ms is just within the limit, and the next 200 ms pass it.
  await tile.later(14_900)
  expect(tile.state()).toBe('loading')
  await tile.later(200)
  expect(tile.text()).toBe('Turned off')
})

test('a tile is loading until its devices are known, also if the house never finishes loading', () => {
  const tile = shownTile(1)
  expect(tile.state()).toBe('loading')
  // The devices are known now, but without a shortcut none of them belongs to a tile for a whole
  // kind.
  act(() => report('1', { a: { shortcut: 0 }, b: { shortcut: 0 }, c: { shortcut: 0 } }))
  expect(tile.state()).toBe('needSet')
})

test('a second tap during a request is ignored, and a timeout is shown', async () => {
  report('1', { a: { attrId1: '0' } })
  const toast = jest.spyOn(UI, 'Toast').mockReturnValue()
  const tile = shownTile(1)
  let fail = () => {}
  send.mockReturnValueOnce(new Promise((_, reject) => (fail = () => reject(new Error('no link')))))
  // Both presses use the function from the same render, so the second has to be ignored before the
  // hook renders again.
  act(() => {
    tile.press()
    tile.press()
  })
  expect([tile.state(), send.mock.calls.length]).toEqual(['loading', 1])
  fail()
  await tile.later(0)
  expect([tile.text(), toast.mock.calls.length]).toEqual(['Turned off', 1])

  // No response arrives, but the device reports that it has switched.
  await tile.later(500)
  send.mockReturnValueOnce(
    new Promise((_, reject) => (fail = () => reject(new Error('no answer')))),
  )
  await tile.tap()
  // The report arrives before the request fails. The tile then shows the new state, and the toast
  // count stays at 1.
  act(() => report('1', { a: { attrId1: '1' } }))
  fail()
  await tile.later(0)
  expect([tile.text(), toast.mock.calls.length]).toEqual(['On', 1])
})

test.each([
  ['the command of a switch is resent', '1', '1', 2],
  ['the command of a key is not resent', '51', [{ id: 'louder', name: 'louder', link: '1' }], 1],
])('on a disconnect during the request, %s', async (_, svcId, attrId1, times) => {
  report(svcId, { a: { attrId1 } })
  const tile = shownTile(svcId === '1' ? 1 : 22)
  // The disconnect is announced before the request rejects, so it is known by the time the error
  // is handled. The answer queued below is for a second attempt.
  send.mockImplementationOnce(async () => {
    TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState: 'DISCONNECT' })
    throw new Error('link closed')
  })
  answer(0)
  await tile.tap()
  expect(send).toHaveBeenCalledTimes(times)
})

test('a curtain distinguishes single and double taps, and is shown as moving until it reports its position', async () => {
  report('12', { a: { attrId2: '0' } })
  const tile = shownTile(2)
  const commands = () =>
    send.mock.calls.map(([, [batch]]) => (batch?.cmdValue as { cmdId: string }[])[0]?.cmdId)

  // Nothing is sent yet, because a second tap could still follow. The next tap makes it a double
  // tap, which sends '1' once for both.
  await tile.tap()
  expect(commands()).toEqual([])
  answer(0)
  await tile.tap()
  await tile.later(700)
  expect(commands()).toEqual(['1'])
  expect(tile.text()).toBe('Opening')
  // Only attribute 2 holds the position, so a change of attribute 1 doesn't end the movement.
  act(() => report('12', { a: { attrId1: '1' } }))
  expect(tile.text()).toBe('Opening')

  answer(0)
  // A single tap on a moving curtain sends '3', once the time for a second tap is over. The
  // position is still '0' here, so the half-way text comes from the optimistic content and has no
  // percentage.
  await tile.tap()
  await tile.later(600)
  expect(commands()).toEqual(['1', '3'])
  expect(tile.text()).toBe('Click or double')
  act(() => report('12', { a: { attrId2: '30' } }))
  expect(tile.text()).toBe('Click or double(30%)')
})

test('a delayed tap is sent, once, when the tile unmounts or the app goes to the background', async () => {
  report('12', { a: { attrId2: '0' } })
  send.mockResolvedValue({ devId: 'gw', info: [{ svcId: '103', cmdId: '46', status: 0 }] })
  const left = shownTile(2)
  await left.tap()
  left.unmount()
  // Lets the original delay run out too, to prove that the tap isn't sent a second time.
  await left.later(700)
  expect(send).toHaveBeenCalledTimes(1)

  const tile = shownTile(2)
  await tile.tap()
  // Takes the listener registered last, which is that of the second tile; its second argument is
  // the handler.
  const { calls } = jest.mocked(AppState.addEventListener).mock
  act(() => calls.at(-1)![1]('background'))
  await tile.later(700)
  expect(send).toHaveBeenCalledTimes(2)
})

test('two curtains that are stopped half-way are no longer shown as moving', async () => {
  report('12', { a: { attrId2: '80' }, b: { attrId2: '90' } })
  const tile = shownTile(2)
  answer(0)
  await tile.tap()
  await tile.later(700)
  expect(tile.text()).toBe('Closing')
  // `a` still reports '80', yet one changed position is enough to end 'Closing'. With two
  // curtains, no percentage is added.
  act(() => report('12', { b: { attrId2: '70' } }))
  expect(tile.text()).toBe('Click or double')
})

test('every fast tap sends the single key of a remote; with two alternating keys, only the first tap does', async () => {
  const key = (id: string, link: string) => ({ id, name: id, link, curs: '0' })
  // These requests never settle, so no tap can rely on the response to the one before.
  send.mockImplementation(() => new Promise(() => {}))
  report('51', { a: { attrId1: [key('louder', '1')] } })
  const louder = shownTile(22)
  // The pauses cover quick taps as well as a slow one: four taps, four requests.
  for (const pause of [100, 100, 2000, 0]) {
    await louder.tap()
    await louder.later(pause)
  }
  expect(send).toHaveBeenCalledTimes(4)

  act(() => report('51', { a: { attrId1: [key('on', '1'), key('off', '2')] } }))
  await louder.later(1000)
  await louder.tap()
  await louder.tap()
  // Two taps add one request to the four before, as the other key would undo the first.
  expect(send).toHaveBeenCalledTimes(5)

  // The second tap of a double tap is ignored here, since another pulse would stop the gate.
  report('54', { a: { svcId: '54', attrId5: [key('gate', '1')] } })
  const gate = shownTile(23)
  await gate.tap()
  await gate.tap()
  expect(send).toHaveBeenCalledTimes(6)
})

test('a curtain that never reports its position opens at each double tap', async () => {
  send.mockResolvedValue({ devId: 'gw', info: [{ svcId: '103', cmdId: '46', status: 0 }] })
  report('22', { a: {} })
  const tile = shownTile(10)
  for (const count of [1, 2]) {
    await tile.tap()
    await tile.tap()
    // 4000 ms is far below the travel timeout of 90,000, so the second round starts without any
    // report having arrived. Each pair of taps must add exactly one request.
    await tile.later(4000)
    expect(send).toHaveBeenCalledTimes(count)
  }
})
