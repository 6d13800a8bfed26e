import { useSyncExternalStore } from 'react'

import { shieldLastPress } from '@/ui/doubleTapShield'

import { HttpClient, withErrorToast } from '../cloud'

/** An invitation into a house, or somebody's wish to be let in. */
export interface JoinRequest {
  reqId: string
}

/** They are shown in several places at once, and a list that was read before doesn't know. */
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

let onTheWay = 0

/** Until the cloud has taken an answer, nobody knows which houses the user belongs to. */
export const useIsAnswering = () => useSyncExternalStore(whenAnswered, () => onTheWay > 0)

/** Answers once, whoever presses where; true when the cloud has taken it. A failure is told. */
export async function answerRequest({ reqId }: JoinRequest, agrees: boolean): Promise<boolean> {
  if (isAnswered(reqId)) return false
  // The next request moves to where this one was.
  shieldLastPress()
  onTheWay++
  note((ids) => ids.add(reqId))
  const answer = agrees ? { agreeReqIds: reqId } : { refuseReqIds: reqId }
  const isTaken = !!(await withErrorToast(HttpClient.post('/iot/v7/user/house/pending', answer)))
  onTheWay--
  note((ids) => isTaken || ids.delete(reqId))
  return isTaken
}

/** Those that still wait for an answer. */
export function useOpenRequests<Request extends JoinRequest>(requests: Request[]): Request[] {
  const done = useSyncExternalStore(whenAnswered, () => answered)
  return requests.filter(({ reqId }) => !done.has(reqId))
}
