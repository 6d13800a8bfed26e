/*
 * Tests how the reply to a command and the lock's later reports combine into one answer. `replies`
 * sets the status that the mocked bridge returns, `report` emits an attribute event as the lock
 * would, and `follow` shows whether the promise has settled yet. Time is faked, so a test has to
 * advance it for anything to happen, and the order of reports and waits decides the result.
 */
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'

import { askLock, provePasscode, type LockAnswer } from './askLock'

const lock = { devId: 'door', ep: 1 }
const sent = jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest')

const replies = (status: number) =>
  sent.mockImplementation(async (devId, [cmd]) => ({ devId, info: [{ ...cmd!, status }] }))

const report = (attrId: string, attrValue: unknown, { devId, ep } = lock) =>
  TovikSDKEmitter.emit('svc_attrsChangeCallback', {
    devId,
    attrsInfo: [{ endpoint: ep, svcId: '2', attrId, attrValue }],
  })

/**
 * 500 ms is well below the 2000 ms of `LATE_REFUSAL_TIME`, so one or two of these steps stay
 * within that wait. The async variant also lets pending promise callbacks run.
 */
const soon = () => jest.advanceTimersByTimeAsync(500)

/**
 * Stores the answer to a pending request as soon as it arrives, so that a test can check whether
 * the lock has answered yet.
 */
function follow(question: Promise<LockAnswer>) {
  const followed: { answer?: LockAnswer } = {}
  void question.then((answer) => (followed.answer = answer))
  return followed
}

beforeEach(() => {
  jest.useFakeTimers()
  // A positive status is neither a refusal nor an answer, so by default the reports decide the
  // result.
  replies(1)
})
afterEach(() => jest.useRealTimers())

test.each([
  ['unlock', '1', '1', 'right'],
  ['unlock', '14', { type: 1 }, 'right'],
  ['unlock', '14', { type: 2 }, 'wrong'],
  ['unlock', '14', '{"type":"3"}', 'remoteOff'],
  ['unlock', '1', '0', undefined],
  ['unlock', '24', '1', undefined],
  ['checkManager', '24', '1', 'right'],
  ['checkManager', '24', '0', 'wrong'],
  ['checkManager', '1', '1', undefined],
  ['checkManager', '14', { type: 1 }, undefined],
] as const)('%s: attribute %s with %j means %s', async (request, attrId, value, answer) => {
  const asked = follow(askLock(lock, request, '123'))
  await soon()
  // The same report from another device, and then from another endpoint of this one, must not
  // settle the request.
  report(attrId, value, { devId: 'other door', ep: 1 })
  report(attrId, value, { devId: 'door', ep: 2 })
  await soon()
  expect(asked.answer).toBeUndefined()
  report(attrId, value)
  await soon()
  expect(asked.answer).toBe(answer)
  // Takes the clock past the 15 s limit: a report that meant nothing for this request must end as
  // `silent`, while an earlier answer must stay as it was.
  await jest.advanceTimersByTimeAsync(15_000)
  expect(asked.answer).toBe(answer ?? 'silent')
})

test.each([
  [-10001, 'refused'],
  [0, 'right'],
])(
  'a lock replies with status %i before it reports that it is open: %s',
  async (status, answer) => {
    replies(status)
    const asked = follow(askLock(lock, 'unlock', '123'))
    await soon()
    report('1', '1')
    await soon()
    expect(asked.answer).toBe(answer)
  },
)

test('a lock that reports without a reply is still believed', async () => {
  // The command never gets a reply, so only the path that waits `LATE_REFUSAL_TIME` after a report
  // can settle. The report comes at 500 ms and the answer is due at 2500 ms: still undefined at
  // 1000, there at 3000.
  sent.mockReturnValue(new Promise(() => {}))
  const asked = follow(askLock(lock, 'checkManager', '123'))
  await soon()
  report('24', '1')
  await soon()
  expect(asked.answer).toBeUndefined()
  await jest.advanceTimersByTimeAsync(2_000)
  expect(asked.answer).toBe('right')
})

test("a passcode isn't proven by somebody else opening the door at the same time", async () => {
  report('1', '1')
  const wrong = follow(provePasscode(lock, '111'))
  await soon()
  report('1', '1')
  await soon()
  // `askLock` has already settled as `right` by the report 500 ms earlier. This rejection still
  // falls within the 2000 ms that follow, so it overrides that answer.
  report('14', { type: '2' })
  await soon()
  expect(wrong.answer).toBe('wrong')

  const right = follow(provePasscode(lock, '123'))
  await soon()
  report('1', '1')
  await soon()
  expect(right.answer).toBeUndefined()
  // Value 0 of attribute 1 is no answer to `unlock`, so it must not count as a late rejection.
  report('1', '0')
  await jest.advanceTimersByTimeAsync(2_000)
  expect(right.answer).toBe('right')

  sent.mockClear()
  expect(await provePasscode(lock, '')).toBe('wrong')
  expect(sent).not.toHaveBeenCalled()
})
