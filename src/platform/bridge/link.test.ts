import { connectLink, type Link } from './link'

class FakeSocket {
  static last: FakeSocket
  onopen?(): void
  onmessage?(event: { data: string }): void
  onclose?(event: { code: number }): void
  constructor() {
    FakeSocket.last = this
  }
  send = jest.fn()
  close = jest.fn(() => this.onclose?.({ code: 1000 }))
}

const onState = jest.fn()
const onEvent = jest.fn()
const open = () =>
  connectLink({ url: 'ws://home', greeting: { link: 'LAN', gwId: 'G' }, onState, onEvent })

const ask = (link: Link) => link.request('dev_svcCmdsRequest', 'G', []).catch(() => undefined)

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  global.WebSocket = FakeSocket as unknown as typeof WebSocket
})
afterEach(() => jest.useRealTimers())

test('connecting times out if there is no reply', () => {
  const link = open()
  jest.advanceTimersByTime(8000)
  expect(onState.mock.calls).toEqual([['CONNFAILED']])
  link.close()
})

test('an invalid URL is reported as a failed connection', () => {
  global.WebSocket = jest.fn(() => {
    throw new SyntaxError('invalid URL')
  }) as never
  const link = open()
  jest.advanceTimersByTime(1)
  expect(onState.mock.calls).toEqual([['CONNFAILED']])
  link.close()
})

test('ignores stale messages after the link was closed', () => {
  const link = open()
  const report = { data: JSON.stringify({ event: 'dev_deleteCallback', payload: {} }) }
  FakeSocket.last.onopen?.()
  FakeSocket.last.onmessage?.(report)
  link.close()
  FakeSocket.last.onmessage?.(report)
  expect(onEvent).toHaveBeenCalledTimes(1)
})

test.each<[string, number, (link: Link) => void]>([
  ['after a keep-alive ping', 26_000, () => undefined],
  ['sooner if a request is pending', 9000, (link) => void ask(link)],
  ['soon after the app has returned to the foreground', 6000, (link) => link.check()],
  ['without a ping if the network is lost', 1000, (link) => link.followNetwork(false)],
])('replaces a dead connection: %s', async (_, limit, use) => {
  const link = open()
  const first = FakeSocket.last
  const receive = (frame: object) => first.onmessage?.({ data: JSON.stringify(frame) })
  first.onopen?.()
  receive({ id: 1, result: 0 })
  await jest.advanceTimersByTimeAsync(19_000)
  // Any message proves that the connection is alive.
  receive({ event: 'dev_deleteCallback', payload: {} })
  use(link)
  await jest.advanceTimersByTimeAsync(limit - 1000)
  expect(FakeSocket.last).toBe(first)
  await jest.advanceTimersByTimeAsync(1500)
  expect(FakeSocket.last).not.toBe(first)
  expect(onState.mock.calls.flat()).toEqual(['CONNECTED', 'DISCONNECT'])
  link.close()
})

test('reconnects at once when the network is back', () => {
  const link = open()
  for (let attempt = 0; attempt < 4; attempt++) {
    FakeSocket.last.onclose?.({ code: 1006 })
    jest.advanceTimersByTime(4000)
  }
  const { last } = FakeSocket
  last.onclose?.({ code: 1006 })
  link.followNetwork(true)
  const next = FakeSocket.last
  expect(next).not.toBe(last)
  // A connection attempt is already in progress, so no second one is started.
  link.followNetwork(true)
  jest.advanceTimersByTime(7000)
  expect(FakeSocket.last).toBe(next)

  next.onclose?.({ code: 1006 })
  link.close()
  link.followNetwork(true)
  expect(FakeSocket.last).toBe(next)
})

test('an idle connection that replies to pings stays open', async () => {
  const link = open()
  const { last } = FakeSocket
  last.send.mockImplementation((frame) => {
    const { id } = JSON.parse(frame)
    void Promise.resolve().then(() => last.onmessage?.({ data: JSON.stringify({ id, result: 0 }) }))
  })
  last.onopen?.()
  await jest.advanceTimersByTimeAsync(300_000)
  expect(FakeSocket.last).toBe(last)
  link.close()
})

test('closing an open link reports the disconnect', async () => {
  const link = open()
  FakeSocket.last.onopen?.()
  FakeSocket.last.onmessage?.({ data: JSON.stringify({ id: 1, result: 0 }) })
  await Promise.resolve()
  await Promise.resolve()
  link.close()
  expect(onState.mock.calls.flat()).toEqual(['CONNECTED', 'DISCONNECT'])
})

test('a late reply to a switch of houses does not undo the next switch', async () => {
  const link = open()
  const receive = (frame: object) => FakeSocket.last.onmessage?.({ data: JSON.stringify(frame) })
  FakeSocket.last.onopen?.()
  receive({ id: 1, result: 0 })
  const moves = [link.toggle('away'), link.toggle('back')]
  receive({ id: 3, result: 0 })
  receive({ id: 2, result: 0 })
  await Promise.all(moves)
  expect(link.gwId).toBe('back')
  link.close()
})

test('an operation that is announced to take longer does not time out', async () => {
  const link = open()
  const receive = (frame: object) => FakeSocket.last.onmessage?.({ data: JSON.stringify(frame) })
  FakeSocket.last.onopen?.()
  receive({ id: 1, result: 0 })
  const answer = link.request('library', 'G', ['xmai_setWifiWithDeviceId'])
  receive({ id: 2, later: true })
  jest.advanceTimersByTime(60_000)
  receive({ id: 2, result: { status: 0 } })
  await expect(answer).resolves.toEqual({ status: 0 })
  link.close()
})
