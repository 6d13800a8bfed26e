import { awaitSleep } from '../utils/async'

import { GatewayDataUtil } from './gatewayData'
import { isCloudBehind, leadTo, servesHouse } from './links'
import { currentGateway } from './requests'

const RETRY_DELAY = 10_000

let latest = 0

/** The home's network may have got there first, but the phone depends on the cloud's link once it leaves that. */
async function bringCloudAlong(own: number) {
  while (own === latest && isCloudBehind()) {
    await leadTo(currentGateway())
    if (isCloudBehind()) await awaitSleep(RETRY_DELAY)
  }
}

/** Reads the home once the link is there: it may still be at the house that was left, and refuse to leave that. */
export async function readHome() {
  const own = ++latest
  while (!servesHouse() && !(await leadTo(currentGateway()))) {
    await awaitSleep(RETRY_DELAY)
    if (own !== latest) return
  }
  void bringCloudAlong(own)
  await GatewayDataUtil.requestGatewayData()
}
