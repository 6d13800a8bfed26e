import { TovikSDKManager } from '@/platform/bridge'

import { createQueue } from '../utils/async'

import { waitForEvent } from './waitForEvent'

const LIMIT = 6000
/** Doorbells without a battery; the library asks all of them in their way. */
const MAINS = 52

export type DoorbellInfo = Record<string, unknown>

const turn = createQueue()

/**
 * What a video doorbell tells of itself and its settings. The answer comes as an event that may not say
 * whose it is, so whoever asks a doorbell does it here: one question is open at a time.
 */
export const askDoorbell = (
  id: string,
  ask: () => void = () => TovikSDKManager.getEquesDeviceInfo(id, MAINS),
): Promise<DoorbellInfo | undefined> =>
  turn(async () => {
    const { result } = waitForEvent(
      'equesMessageResponse',
      ({ result: { method, bid = id, value } }) =>
        method === 'deviceinfo_r700_result' && String(bid) === id
          ? (value as DoorbellInfo | undefined)
          : undefined,
      LIMIT,
    )
    ask()
    return result
  })
