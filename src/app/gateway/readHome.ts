import { awaitSleep } from '../utils/async'

import { GatewayDataUtil } from './gatewayData'
import { isCloudLinkStale, switchLink, isLinkOnHouse } from './links'
import { currentGatewayId } from './requests'

const RETRY_DELAY = 10_000

let latest = 0

/**
 * Switches the cloud link too, with retries, where only the LAN link has reached the current house:
 * the phone needs it as soon as it leaves the Wi-Fi.
 */
async function switchCloudLinkToo(own: number) {
  while (own === latest && isCloudLinkStale()) {
    await switchLink(currentGatewayId())
    if (isCloudLinkStale()) await awaitSleep(RETRY_DELAY)
  }
}

/**
 * Loads the gateway's data once a link is connected to the current house. Retries the switch, which
 * may be rejected while the link is still on the old house.
 */
export async function readHome() {
  const own = ++latest
  while (!isLinkOnHouse() && !(await switchLink(currentGatewayId()))) {
    await awaitSleep(RETRY_DELAY)
    if (own !== latest) return
  }
  void switchCloudLinkToo(own)
  await GatewayDataUtil.requestGatewayData()
}
