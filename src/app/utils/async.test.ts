import { debounce, endAfter } from './async'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each<[Parameters<typeof debounce>[2], number[], [call: number, at: number][]]>([
  ['trailing', [0, 1, 2], [[2, 7]]],
  [
    'leading',
    [0, 3, 9],
    [
      [0, 0],
      [9, 9],
    ],
  ],
  ['leading and trailing', [0], [[0, 0]]],
  [
    'leading and trailing',
    [0, 2, 3],
    [
      [0, 0],
      [3, 8],
    ],
  ],
  [
    'leading and trailing',
    [0, 6],
    [
      [0, 0],
      [6, 6],
    ],
  ],
])('%s: calls at %j s run as %j', async (mode, calls, expected) => {
  const start = Date.now()
  const runs: [number, number][] = []
  const call = debounce(
    (name: number) => runs.push([name, (Date.now() - start) / 1000]),
    5000,
    mode,
  )
  for (const at of calls) setTimeout(() => call(at), at * 1000)
  await jest.runAllTimersAsync()
  expect(runs).toEqual(expected)
})

test('a cancel drops the pending call and ends the time window', async () => {
  const run = jest.fn()
  const call = debounce(run, 5000, 'leading and trailing')
  call(1)
  call(2)
  call.cancel()
  call(3)
  await jest.runAllTimersAsync()
  expect(run.mock.calls).toEqual([[1], [3]])
})

test('a timeout that expired while the phone slept has a grace period', () => {
  const end = jest.fn()
  const pass = (ms: number) => {
    jest.advanceTimersByTime(ms)
    return end.mock.calls.length
  }
  const sleep = () => jest.setSystemTime(Date.now() + 7_200_000)
  endAfter(10_000, end)
  expect([pass(9999), pass(1)]).toEqual([0, 1])

  endAfter(10_000, end)
  const cancel = endAfter(10_000, end)
  sleep()
  expect([pass(10_000), pass(4999)]).toEqual([1, 1])
  cancel()
  expect(pass(5000)).toBe(2)
})
