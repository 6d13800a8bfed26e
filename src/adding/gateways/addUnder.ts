import { withTimeout } from '@/app/utils/async'
import { TovikSDKManager } from '@/platform/bridge'

import { type NearbyGateway } from './useNearby'

const LIMIT = 60_000

/**
 * Adds a gateway to a house, under the main gateway of that house. Both gateways have to be in the
 * phone's Wi-Fi. Resolves to false on an error or timeout. If the request succeeds after the
 * timeout, `onLate` is called.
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
