import { TovikSDKEmitter, type BridgeEventName, type BridgeEvents } from '@/platform/bridge'

import { endAfter } from '../utils/async'

/**
 * Waits for an event. Call it before the request that causes the event, as it subscribes at once.
 * `result` resolves with the first value that `pick` returns, or with undefined after `limit` ms or
 * `stop()`.
 */
export function waitForEvent<E extends BridgeEventName, Word>(
  event: E,
  pick: (payload: BridgeEvents[E]) => Word | undefined,
  limit?: number,
) {
  let stop = () => {}
  const word = new Promise<Word | undefined>((resolve) => {
    const finish = (found?: Word) => {
      cancelLimit?.()
      events.remove()
      resolve(found)
    }
    const cancelLimit = limit === undefined ? undefined : endAfter(limit, finish)
    const events = TovikSDKEmitter.addListener(event, (payload) => {
      const found = pick(payload)
      if (found !== undefined) finish(found)
    })
    stop = () => finish()
  })
  return { result: word, stop: () => stop() }
}

/** `result` resolves when a gateway link is lost. Requests in flight on that link then get no reply. */
export const waitForLinkLoss = () =>
  waitForEvent('gw_connectStatusUpdate', ({ connState }) => connState === 'DISCONNECT' || undefined)
