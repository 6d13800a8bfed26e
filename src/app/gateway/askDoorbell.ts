import { TovikSDKManager } from '@/platform/bridge'

import { createQueue } from '../utils/async'

import { waitForEvent } from './waitForEvent'

const REPLY_TIMEOUT = 6000
/** Type (`role`) of doorbells without a battery. The library's query uses it for all doorbells. */
const MAINS = 52

export type DoorbellInfo = Record<string, unknown>

const enqueue = createQueue()

/**
 * Queries the information and settings of a video doorbell. The reply is an event that may not name
 * its doorbell, so queries are queued: one at a time.
 */
export const askDoorbell = (
  id: string,
  ask: () => void = () => TovikSDKManager.getEquesDeviceInfo(id, MAINS),
): Promise<DoorbellInfo | undefined> =>
  enqueue(async () => {
    const { result } = waitForEvent(
      'equesMessageResponse',
      ({ result: { method, bid = id, value } }) =>
        method === 'deviceinfo_r700_result' && String(bid) === id
          ? (value as DoorbellInfo | undefined)
          : undefined,
      REPLY_TIMEOUT,
    )
    ask()
    return result
  })
