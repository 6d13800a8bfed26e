import { TovikSDKEmitter, type BridgeEventName, type BridgeEvents } from '@/platform/bridge'

import { endAfter } from '../utils/async'

/**
 * Listens from now on for what the home says by itself. `word` is the first thing that `pick` finds in an
 * event; it is undefined when that takes longer than `limit`, or after `stop`.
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

/** A link that falls from now on, and what was on its way with it. */
export const waitForLinkLoss = () =>
  waitForEvent('gw_connectStatusUpdate', ({ connState }) => connState === 'DISCONNECT' || undefined)
