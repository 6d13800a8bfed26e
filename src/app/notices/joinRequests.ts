import { useSyncExternalStore } from 'react'

import { shieldLastPress } from '@/ui/doubleTapShield'

import { HttpClient, withErrorToast } from '../cloud'

/** An invitation to a house, or a request to join it. */
export interface JoinRequest {
  /** Sent back to the cloud in the type in which it came. */
  reqId: string | number
}

/**
 * Ids of the requests that were answered on this phone. Needed to hide them everywhere, as lists
 * that were loaded earlier still contain them.
 */
let answered: ReadonlySet<string> = new Set()
const listeners = new Set<() => void>()

function note(change: (ids: Set<string>) => void) {
  const ids = new Set(answered)
  change(ids)
  answered = ids
  listeners.forEach((listener) => listener())
}

export const isAnswered = (reqId: JoinRequest['reqId']) => answered.has(String(reqId))

export function whenAnswered(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

let answersInFlight = 0

/**
 * Whether the user's answer to an invitation or join request is being sent. Until the cloud accepts
 * the answer, the app doesn't know which houses the user belongs to.
 */
export const useIsAnswering = () => useSyncExternalStore(whenAnswered, () => answersInFlight > 0)

/**
 * Sends the user's answer to an invitation or join request. Sends it only once, even if the user
 * answers the same request in several places. Returns true if the cloud accepts the answer; shows a
 * toast on failure.
 */
export async function answerRequest({ reqId }: JoinRequest, agrees: boolean): Promise<boolean> {
  if (isAnswered(reqId)) return false
  // Ignores an accidental second tap. It would answer the next request, which moves up to the
  // position of this one.
  shieldLastPress()
  answersInFlight++
  note((ids) => ids.add(String(reqId)))
  const answer = agrees ? { agreeReqIds: reqId } : { refuseReqIds: reqId }
  const isAccepted = !!(await withErrorToast(HttpClient.post('/iot/v7/user/house/pending', answer)))
  answersInFlight--
  note((ids) => isAccepted || ids.delete(String(reqId)))
  return isAccepted
}

/** Requests that the user hasn't answered yet. */
export function useOpenRequests<Request extends JoinRequest>(requests: Request[]): Request[] {
  const done = useSyncExternalStore(whenAnswered, () => answered)
  return requests.filter(({ reqId }) => !done.has(String(reqId)))
}
