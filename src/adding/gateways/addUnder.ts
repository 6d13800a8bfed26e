import { withTimeout } from '@/app/utils/async'
import { TovikSDKManager } from '@/platform/bridge'

import { type NearbyGateway } from './useNearby'

const LIMIT = 60_000

/**
 * Puts a gateway under the main one of a house, both of them in the phone's network. `onLate` hears of a
 * success that comes when nobody waits for it any more.
 */
export function addUnder(
  child: Pick<NearbyGateway, 'devId' | 'host' | 'devType' | 'devName'>,
  main: Pick<NearbyGateway, 'devId' | 'host'>,
  onLate?: () => void,
): Promise<boolean> {
  const answer = new Promise<boolean>((resolve) =>
    TovikSDKManager.gw_addSubGw(
      child.devId,
      child.host,
      '',
      child.devType,
      child.devName,
      main.devId,
      main.host,
      (error, code) => resolve(!error && code === 0),
    ),
  ).catch(() => false)
  return withTimeout(LIMIT, answer).catch(() => {
    void answer.then((isAdded) => isAdded && onLate?.())
    return false
  })
}
