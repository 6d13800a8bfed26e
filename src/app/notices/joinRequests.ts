import { useSyncExternalStore } from 'react'

import { shieldLastPress } from '@/ui/doubleTapShield'

import { HttpClient, withErrorToast } from '../cloud'

/** An invitation to a house, or a request to join it. */
export interface JoinRequest {
  reqId: string
}

/**
 * Ids of the requests that were answered on this phone: they are shown in several places, and lists
 * loaded earlier still contain them.
 */
let answered: ReadonlySet<string> = new Set()
const listeners = new Set<() => void>()

function note(change: (ids: Set<string>) => void) {
  const ids = new Set(answered)
  change(ids)
  answered = ids
  listeners.forEach((listener) => listener())
}

export const isAnswered = (reqId: string) => answered.has(reqId)

export function whenAnswered(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

let answersInFlight = 0

/**
 * Whether an answer is in flight. Until the cloud accepts it, it is unknown which houses the user
 * belongs to.
 */
export const useIsAnswering = () => useSyncExternalStore(whenAnswered, () => answersInFlight > 0)

/**
 * Sends the answer to a request, once, even if it is tapped in several places. True if the cloud
 * accepts it; a toast on failure.
 */
export async function answerRequest({ reqId }: JoinRequest, agrees: boolean): Promise<boolean> {
  if (isAnswered(reqId)) return false
  // Guards against an accidental double tap: the next request moves to where this one was.
  shieldLastPress()
  answersInFlight++
  note((ids) => ids.add(reqId))
  const answer = agrees ? { agreeReqIds: reqId } : { refuseReqIds: reqId }
  const isAccepted = !!(await withErrorToast(HttpClient.post('/iot/v7/user/house/pending', answer)))
  answersInFlight--
  note((ids) => isAccepted || ids.delete(reqId))
  return isAccepted
}

/** Requests that the user hasn't answered yet. */
export function useOpenRequests<Request extends JoinRequest>(requests: Request[]): Request[] {
  const done = useSyncExternalStore(whenAnswered, () => answered)
  return requests.filter(({ reqId }) => !done.has(reqId))
}
