import { awaitSleep } from '../utils/async'

import { GatewayDataUtil } from './gatewayData'
import { isCloudLinkStale, switchLink, isLinkOnHouse } from './links'
import { currentGatewayId } from './requests'

const RETRY_DELAY = 10_000

let latest = 0

/** The home's network may have got there first, but the phone depends on the cloud's link once it leaves that. */
async function switchCloudLinkToo(own: number) {
  while (own === latest && isCloudLinkStale()) {
    await switchLink(currentGatewayId())
    if (isCloudLinkStale()) await awaitSleep(RETRY_DELAY)
  }
}

/** Reads the home once the link is there: it may still be at the house that was left, and refuse to leave that. */
export async function readHome() {
  const own = ++latest
  while (!isLinkOnHouse() && !(await switchLink(currentGatewayId()))) {
    await awaitSleep(RETRY_DELAY)
    if (own !== latest) return
  }
  void switchCloudLinkToo(own)
  await GatewayDataUtil.requestGatewayData()
}
