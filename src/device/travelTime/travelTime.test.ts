/*
 * Runs the travel time hook against a simulated motor, with fake timers and mocked requests.
 * `answers` sets the status with which commands are answered, `report` puts a new position in the
 * store and emits the matching event, and `pass` moves the clock. A test therefore plays both
 * sides: it starts a step of the hook, then lets the curtain arrive, stall or lose its connection.
 * The order matters, because a step that waits for the curtain continues only on arrival or after
 * the timeout.
 */
import { act, renderHook } from '@testing-library/react-native'

import * as requests from '@/app/gateway/requests'
import { store, type SevMap } from '@/app/store'
import { TovikSDKEmitter } from '@/platform/bridge'
import { UI } from '@/ui'

import { useTravelTime } from './useTravelTime'

const curtain = { devId: 'a', epNum: 1, svcId: '12' }
const saved = jest.fn()
const sent = jest.spyOn(requests, 'sendToDevice')
const written = jest.spyOn(requests, 'writeAttributes')
jest.spyOn(UI, 'Toast').mockImplementation(() => undefined)

function reload(attributes: object) {
  const record = { devId: 'a', ep: 1, state: '1', svcId: '12', ...attributes }
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: { a_1: record } as unknown as SevMap })
}
const report = (attributes: object) =>
  act(async () => {
    reload(attributes)
    // Turns the field names of the record into attribute ids, for example attrId2: '20' into
    // attrId '2' with attrValue '20'.
    const attrsInfo = Object.entries(attributes).map(([name, attrValue]) => ({
      endpoint: 1,
      svcId: '12',
      attrId: name.replace('attrId', ''),
      attrValue,
    }))
    TovikSDKEmitter.emit('svc_attrsChangeCallback', { devId: 'a', attrsInfo })
  })
const goals = () => sent.mock.calls.map(([, command]) => command?.cmdValue)
const answers = (status: number) => sent.mockImplementation((async () => [{ status }]) as never)
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

async function open(attributes: object = {}, params = curtain) {
  await report({ attrId2: '40', ...attributes })
  const { result } = renderHook(() => useTravelTime(params, saved))
  return result
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  // Clearing the mocks drops their recorded calls but keeps their implementations, so a status set
  // by an earlier test has to be set back to 1 (accepted).
  answers(1)
})
afterEach(() => jest.useRealTimers())

test.each([
  ['12', '5'],
  ['79', '8'],
])(
  'type %s: measures the time from end to end and saves it in attribute %s',
  async (svcId, attrId) => {
    const result = await open({}, { ...curtain, svcId })
    // The promise of `reset` isn't awaited: it waits for the arrival, which is reported further
    // down, so awaiting it here would block the test.
    await act(async () => void result.current.reset())
    await report({ attrId2: '20' })
    expect(result.current.step).toBe('reset')
    await report({ attrId2: '0' })
    expect(result.current.step).toBe('measure')

    await act(async () => void result.current.measure())
    // Twelve ticks of the timer bring the duration to 12,000 ms; the final tick on arrival adds
    // the remaining 345.
    await pass(12_345)
    await report({ attrId2: '100' })
    expect(result.current).toMatchObject({ step: 'save', duration: 12_345, isBusy: false })
    expect(goals()).toEqual(['0', '100'])

    written.mockImplementation((async () => [{ status: 1 }]) as never)
    await act(() => result.current.save())
    expect(saved).not.toHaveBeenCalled()
    written.mockImplementation((async () => [{ status: 0 }]) as never)
    await act(() => result.current.save())
    expect(written).toHaveBeenLastCalledWith(
      'a',
      expect.objectContaining({ attrId, attrValue: '12345' }),
    )
    expect(saved).toHaveBeenCalled()
  },
)

test('a reversed motor that was measured before starts at the other end', async () => {
  const reversed = await open({ attrId3: '1', attrId5: '65000' })
  expect(reversed.current.duration).toBe(65_000)
  await act(async () => void reversed.current.reset())
  // Without a stored duration attrId3 has no effect, so this curtain starts at '0'.
  const never = await open({ attrId3: '1' })
  await act(async () => void never.current.reset())
  expect(goals()).toEqual(['100', '0'])
})

test("saves nothing if the motor rejects the command, doesn't start, or takes over five minutes", async () => {
  const result = await open({ attrId2: '0' })
  await act(async () => void result.current.reset())
  expect(result.current.step).toBe('measure')

  // `measure` goes on only with status 1, so 0 ends it as well as a negative status. `reset` would
  // accept 0.
  for (const status of [-10001, 0]) {
    answers(status)
    await act(async () => void result.current.measure())
    expect(result.current).toMatchObject({ step: 'measure', isBusy: false, duration: 0 })
  }
  answers(1)
  await act(async () => void result.current.measure())
  await report({ attrId2: '50' })
  // Two seconds more than the timeout of 300,000 ms. Position 50 isn't the goal, so the wait ends
  // without an arrival.
  await pass(302_000)
  expect(result.current).toMatchObject({ step: 'reset', isBusy: false, duration: 0 })
  await report({ attrId2: '100' })
  expect(result.current.step).toBe('reset')
})

test('after a disconnect the position is known, but the measured time is dropped', async () => {
  const result = await open()
  const arrive = (attrId2: string) =>
    act(async () => {
      TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState: 'DISCONNECT' })
      // The position reaches the store without a report, which is enough for `reset` because it
      // watches the store.
      reload({ attrId2 })
    })
  await act(async () => void result.current.reset())
  await arrive('0')
  expect(result.current.step).toBe('measure')
  await act(async () => void result.current.measure())
  await arrive('100')
  expect(result.current).toMatchObject({ step: 'reset', isBusy: false, duration: 0 })
})
