import { waitForEvent } from '@/app/gateway/waitForEvent'
import { sendToDevice, NO_ANSWER } from '@/app/gateway/requests'
import { SvcType } from '@/app/store/svcType'
import { parseJson } from '@/app/store/values'
import { awaitSleep, withTimeout } from '@/app/utils/async'
import { type AttrItem } from '@/platform/bridge'

const ANSWER_LIMIT = 15_000
/**
 * How long (ms) to keep waiting for a rejection after the lock has reported an answer. The lock's
 * reports carry no request id, so the answer may belong to somebody else who opened the door at the
 * same time.
 */
const LATE_REFUSAL_TIME = 2_000

export interface Lock {
  devId: string
  ep: number
}

/**
 * Answer to a request to a lock. `remoteOff`: remote opening is disabled at the lock. `refused`:
 * the lock has rejected the request or can't be reached. `silent`: timeout, so the lock may have
 * carried out the request anyway.
 */
export type LockAnswer = 'right' | 'wrong' | 'remoteOff' | 'refused' | 'silent'

/** Command ids: open with a passcode, check the passcode of the manager, and open without a passcode. */
const requests = { unlock: '1', checkManager: '2', unlockRemotely: '17' } as const
export type LockRequest = keyof typeof requests

/**
 * Meaning of the `type` in attribute 14, with which the lock reports that it has opened, or why it
 * hasn't.
 */
const outcomes: Partial<Record<string, LockAnswer>> = { 1: 'right', 2: 'wrong', 3: 'remoteOff' }

function answerIn({ attrId, attrValue }: AttrItem, request: LockRequest): LockAnswer | undefined {
  const isYes = String(attrValue) === '1'
  const isCheck = request === 'checkManager'
  if (attrId === '24' && isCheck) return isYes ? 'right' : 'wrong'
  if (attrId === '1' && !isCheck) return isYes ? 'right' : undefined
  if (attrId !== '14') return undefined
  const outcome = outcomes[String(parseJson<{ type?: unknown }>(attrValue)?.type)]
  return isCheck && outcome === 'right' ? undefined : outcome
}

/**
 * Waits for the lock's next answer to this type of request. Ignores answers for which `isWanted`
 * returns false. The result is undefined after the timeout.
 */
const waitForAnswer = (
  { devId, ep }: Lock,
  request: LockRequest,
  limit: number,
  isWanted = (_: LockAnswer) => true,
) =>
  waitForEvent(
    'svc_attrsChangeCallback',
    (report) =>
      report.attrsInfo
        .filter(({ svcId, endpoint }) => svcId === SvcType.svcSmartLock && Number(endpoint) === ep)
        .map((item) => (report.devId === devId ? answerIn(item, request) : undefined))
        .find((answer) => answer && isWanted(answer)),
    limit,
  )

/**
 * Sends a request to a lock and waits for its answer, which comes as an event: the reply to the
 * command only means that the lock will try, and may be missing.
 */
export async function askLock(
  lock: Lock,
  request: LockRequest,
  passcode = '',
): Promise<LockAnswer> {
  const { result, stop } = waitForAnswer(lock, request, ANSWER_LIMIT)
  const answer = sendToDevice(lock.devId, {
    endpoint: lock.ep,
    svcId: SvcType.svcSmartLock,
    cmdId: requests[request],
    cmdValue: passcode,
  }).then(([{ status }]) => {
    // Timeout or lost connection: the answer may be lost as well, and the door may be open.
    if (status === NO_ANSWER) return 'silent'
    return status < 0 ? 'refused' : result
  })
  // Some locks only report what they have done, and never reply to the command.
  const unreplied = result.then(async (reported) => {
    await awaitSleep(LATE_REFUSAL_TIME)
    return reported
  })
  const first = Promise.race([answer, unreplied])
  const came = await withTimeout(ANSWER_LIMIT, first).catch(() => undefined)
  stop()
  return came ?? 'silent'
}

/**
 * Checks a passcode by sending it to the lock. A correct passcode also opens the door, unless it is
 * the manager's. After the lock has accepted a passcode, it counts as correct only if no rejection
 * follows within `LATE_REFUSAL_TIME`.
 */
export async function provePasscode(
  lock: Lock,
  passcode: string,
  request: 'unlock' | 'checkManager' = 'unlock',
): Promise<LockAnswer> {
  if (!passcode) return 'wrong'
  const lateRefusal = waitForAnswer(
    lock,
    request,
    ANSWER_LIMIT + LATE_REFUSAL_TIME,
    (answer) => answer !== 'right',
  )
  const answer = await askLock(lock, request, passcode)
  if (answer === 'right') void awaitSleep(LATE_REFUSAL_TIME).then(lateRefusal.stop)
  else lateRefusal.stop()
  return (answer === 'right' && (await lateRefusal.result)) || answer
}
