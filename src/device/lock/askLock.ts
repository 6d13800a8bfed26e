import { waitForEvent } from '@/app/gateway/waitForEvent'
import { sendToDevice, NO_ANSWER } from '@/app/gateway/requests'
import { SvcType } from '@/app/store/svcType'
import { parseJson } from '@/app/store/values'
import { awaitSleep, withTimeout } from '@/app/utils/async'
import { type AttrItem } from '@/platform/bridge'

const ANSWER_LIMIT = 15_000
/** So long after a yes a lock may still say no: the yes was then meant for somebody else. */
const LATE_REFUSAL_TIME = 2_000

export interface Lock {
  devId: string
  ep: number
}

/**
 * What came of a request. `remoteOff`: the lock isn't set up to be opened from afar; `refused`: it
 * never took the request, or can't be reached; `silent`: it may have taken it, and said nothing more.
 */
export type LockAnswer = 'right' | 'wrong' | 'remoteOff' | 'refused' | 'silent'

/** Opening with a passcode or without one, and checking who may manage the lock's users. */
const requests = { unlock: '1', checkManager: '2', unlockRemotely: '17' } as const
export type LockRequest = keyof typeof requests

/** Why a lock stays shut, or that it doesn't. */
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

/** The first thing from now on that a lock says to such a request, and that is one of `wanted`. */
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

/** Sends a request to a lock and waits for the lock's own answer; the reply only says that it will try. */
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
    // A link that fell may have taken the answer with it, and the door may be open.
    if (status === NO_ANSWER) return 'silent'
    // A passcode is looked at only by a lock that says so.
    const isAccepted = status === 1 || (status === 0 && request === 'unlockRemotely')
    return isAccepted ? result : 'refused'
  })
  const came = await withTimeout(ANSWER_LIMIT, answer).catch(() => undefined)
  stop()
  return came ?? 'silent'
}

/**
 * Has the lock itself prove a passcode, which opens the door or, for the manager's, nothing. Reports
 * don't name who they answer, so a yes counts only if no other word follows it: somebody at the door
 * may have opened it just then.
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
