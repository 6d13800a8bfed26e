import { awaitSleep } from '../utils/async'

import { GatewayDataUtil } from './gatewayData'
import { isCloudLinkStale, switchLink, isLinkOnHouse } from './links'
import { currentGatewayId } from './requests'

const RETRY_DELAY = 10_000

let latestId = 0

/**
 * Switches the cloud link to the current house if only the LAN link is connected to it: the phone
 * needs the cloud link as soon as it leaves the Wi-Fi. Retries until it works.
 */
async function switchCloudLinkToo(requestId: number) {
  while (requestId === latestId && isCloudLinkStale()) {
    await switchLink(currentGatewayId())
    if (isCloudLinkStale()) await awaitSleep(RETRY_DELAY)
  }
}

/**
 * Loads the gateway's data once a link is connected to the current house. Retries switching the
 * cloud link, as the switch may be rejected at first.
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
