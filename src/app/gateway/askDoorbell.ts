import { TovikSDKManager } from '@/platform/bridge'

import { createQueue } from '../utils/async'

import { waitForEvent } from './waitForEvent'

const REPLY_TIMEOUT = 6000
/**
 * Type (`role`) of doorbells with mains power. The native library expects this value in the query
 * to every doorbell, even to those with a battery.
 */
const MAINS = 52

export type DoorbellInfo = Record<string, unknown>

const enqueue = createQueue()

/**
 * Queries the information and settings of a video doorbell. Only one query runs at a time: the
 * reply is an event that may not say which doorbell it is from.
 */
export const askDoorbell = (
  id: string,
  ask: () => void = () => TovikSDKManager.getEquesDeviceInfo(id, MAINS),
): Promise<DoorbellInfo | undefined> =>
  enqueue(async () => {
    const { result } = waitForEvent(
      'equesMessageResponse',
      ({ result: { method, bid, value } }) =>
        method === 'deviceinfo_r700_result' && String(bid || id) === id
          ? (value as DoorbellInfo | undefined)
          : undefined,
      REPLY_TIMEOUT,
    )
    ask()
    return result
  })
