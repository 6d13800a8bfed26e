import { awaitSleep } from '../utils/async'

import { GatewayDataUtil } from './gatewayData'
import { leadTo, servesHouse } from './links'
import { currentGateway } from './requests'

const RETRY_DELAY = 10_000

let latest = 0

/** Reads the home once the link is there: it may still be at the house that was left, and refuse to leave that. */
export async function readHome() {
  const own = ++latest
  while (!servesHouse() && !(await leadTo(currentGateway()))) {
    await awaitSleep(RETRY_DELAY)
    if (own !== latest) return
  }
  await GatewayDataUtil.requestGatewayData()
}
