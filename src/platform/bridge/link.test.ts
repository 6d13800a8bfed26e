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

test('an address at which nobody answers fails within seconds', () => {
  const link = open()
  jest.advanceTimersByTime(8000)
  expect(onState.mock.calls).toEqual([['CONNFAILED']])
  link.close()
})

test('an address that can not be one fails like one at which nobody answers', () => {
  global.WebSocket = jest.fn(() => {
    throw new SyntaxError('invalid URL')
  }) as never
  const link = open()
  jest.advanceTimersByTime(1)
  expect(onState.mock.calls).toEqual([['CONNFAILED']])
  link.close()
})

test('what arrives after the link was closed is of a home that was left', () => {
  const link = open()
  const report = { data: JSON.stringify({ event: 'dev_deleteCallback', payload: {} }) }
  FakeSocket.last.onopen?.()
  FakeSocket.last.onmessage?.(report)
  link.close()
  FakeSocket.last.onmessage?.(report)
  expect(onEvent).toHaveBeenCalledTimes(1)
})

test.each<[string, number, (link: Link) => void]>([
  ['by itself', 26_000, () => undefined],
  ['sooner when somebody asks', 9000, (link) => void ask(link)],
  ['at once when the app is back in front', 6000, (link) => link.check()],
  ['without a question when the network is gone', 1000, (link) => link.followNetwork(false)],
])('a connection that has died without a word is made anew, %s', async (_, limit, use) => {
  const link = open()
  const first = FakeSocket.last
  const say = (frame: object) => first.onmessage?.({ data: JSON.stringify(frame) })
  first.onopen?.()
  say({ id: 1, result: 0 })
  await jest.advanceTimersByTimeAsync(19_000)
  // Any message proves that the connection is alive.
  say({ event: 'dev_deleteCallback', payload: {} })
  use(link)
  await jest.advanceTimersByTimeAsync(limit - 1000)
  expect(FakeSocket.last).toBe(first)
  await jest.advanceTimersByTimeAsync(1500)
  expect(FakeSocket.last).not.toBe(first)
  expect(onState.mock.calls.flat()).toEqual(['CONNECTED', 'DISCONNECT'])
  link.close()
})

test('a network that comes back is not left waiting for the next attempt', () => {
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
  // A connection attempt is in progress already: no second one.
  link.followNetwork(true)
  jest.advanceTimersByTime(7000)
  expect(FakeSocket.last).toBe(next)

  next.onclose?.({ code: 1006 })
  link.close()
  link.followNetwork(true)
  expect(FakeSocket.last).toBe(next)
})

test('a quiet connection that answers stays', async () => {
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

test('a link that is closed while it was up tells so', async () => {
  const link = open()
  FakeSocket.last.onopen?.()
  FakeSocket.last.onmessage?.({ data: JSON.stringify({ id: 1, result: 0 }) })
  await Promise.resolve()
  await Promise.resolve()
  link.close()
  expect(onState.mock.calls.flat()).toEqual(['CONNECTED', 'DISCONNECT'])
})

test('a move that is answered late does not undo the one after it', async () => {
  const link = open()
  const say = (frame: object) => FakeSocket.last.onmessage?.({ data: JSON.stringify(frame) })
  FakeSocket.last.onopen?.()
  say({ id: 1, result: 0 })
  const moves = [link.toggle('away'), link.toggle('back')]
  say({ id: 3, result: 0 })
  say({ id: 2, result: 0 })
  await Promise.all(moves)
  expect(link.gwId).toBe('back')
  link.close()
})

test('what takes longer is answered however late, once the home has said so', async () => {
  const link = open()
  const say = (frame: object) => FakeSocket.last.onmessage?.({ data: JSON.stringify(frame) })
  FakeSocket.last.onopen?.()
  say({ id: 1, result: 0 })
  const answer = link.request('library', 'G', ['xmai_setWifiWithDeviceId'])
  say({ id: 2, later: true })
  jest.advanceTimersByTime(60_000)
  say({ id: 2, result: { status: 0 } })
  await expect(answer).resolves.toEqual({ status: 0 })
  link.close()
})
