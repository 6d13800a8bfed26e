import { awaitSleep } from '../utils/async'

import { GatewayDataUtil } from './gatewayData'
import { isCloudLinkStale, switchLink, isLinkOnHouse } from './links'
import { currentGatewayId } from './requests'

const RETRY_DELAY = 10_000

let latestId = 0

/**
 * Switches the cloud link too if only the LAN link is connected to the current house: the phone
 * needs it as soon as it leaves the Wi-Fi. Retries until it works.
 */
async function switchCloudLinkToo(requestId: number) {
  while (requestId === latestId && isCloudLinkStale()) {
    await switchLink(currentGatewayId())
    if (isCloudLinkStale()) await awaitSleep(RETRY_DELAY)
  }
}

/**
 * Loads the gateway's data once a link is connected to the current house. Retries the switch, which
 * may be rejected while the link is still on the old house.
 */
export async function readHome() {
  const requestId = ++latestId
  while (!isLinkOnHouse() && !(await switchLink(currentGatewayId()))) {
    await awaitSleep(RETRY_DELAY)
    if (requestId !== latestId) return
  }
  void switchCloudLinkToo(requestId)
  await GatewayDataUtil.requestGatewayData()
}
