import { gwActions } from '@/app/actions'
import { HttpClient, withErrorToast } from '@/app/cloud'
import { GatewayDataUtil } from '@/app/gateway/gatewayData'
import { gw_loginLan, linkOnHouse, switchLink, isLinkOnHouse } from '@/app/gateway/links'
import { readHome } from '@/app/gateway/readHome'
import {
  houseInfoOf,
  isOutdated,
  LoginProcessUtil,
  promptForUpgrade,
  type CloudHouse,
} from '@/app/sign-in/loginProcess'
import { store, type HouseInfo } from '@/app/store'
import { awaitSleep } from '@/app/utils/async'
import { lan_str } from '@/i18n'
import { log } from '@/platform/log'
import { UI } from '@/ui'

import { gatewayErrorText } from './gateways'

/** Delay in ms until the gateway can answer requests after a switch. */
const GATEWAY_READY_DELAY = 1500
/** Delay in ms before a failed connection to a new house is retried. */
const RETRY_DELAY = 1000

const { dispatch, getState } = store
const isCurrentGateway = (gwId: string) => getState().gwStore.houseInfo.mainGwId === gwId

interface MoveOptions {
  /** Loads the house template, if one was prepared for this gateway, and offers to set it up. */
  loadsTemplate?: boolean
  /**
   * Timestamp until which a failed connection is retried without asking the user. For a new house,
   * which the cloud still has to set up.
   */
  retriesUntil?: number
}

/**
 * Connects to the gateway of the current house and loads its data. Returns true once connected.
 * Until the data is loaded, the home screen is empty, so that it never shows devices of the
 * previous house.
 */
export async function toggleGateway(
  gwId: string,
  innerIp?: string,
  { loadsTemplate = true }: MoveOptions = {},
): Promise<boolean> {
  if (!gwId) return true
  const answer = switchLink(gwId)
  if (innerIp !== undefined) {
    gw_loginLan(getState().userStore.userinfo.uid ?? '', innerIp, gwId, '', (error, code) =>
      log.info(`link in the home's network: ${error ?? code}`),
    )
  }
  if (!(await answer)) return false
  if (!isCurrentGateway(gwId)) return true
  GatewayDataUtil.clearGatewayData()
  void awaitSleep(GATEWAY_READY_DELAY).then(() => {
    if (!isCurrentGateway(gwId)) return
    void GatewayDataUtil.requestGatewayData()
    if (loadsTemplate) dispatch(gwActions.request_gw_houseMode_List(gwId))
  })
  return true
}

/**
 * Opens a house that the cloud already treats as current, and connects to its gateway. True once
 * connected.
 */
export async function enterHouse(houseInfo: HouseInfo, options?: MoveOptions): Promise<boolean> {
  dispatch(gwActions.REQUEST_HOUSE_CHANGE(houseInfo))
  const { mainGwId, innerIp, houseId } = houseInfo
  void LoginProcessUtil.getHouseMembers(houseId)
  let isReached = await toggleGateway(mainGwId, innerIp, options)
  while (!isReached && isCurrentGateway(mainGwId) && Date.now() < (options?.retriesUntil ?? 0)) {
    await awaitSleep(RETRY_DELAY)
    isReached = await toggleGateway(mainGwId, innerIp, options)
  }
  while (!isReached && isCurrentGateway(mainGwId)) {
    const question = {
      title: lan_str('house_hint'),
      bodyText: gatewayErrorText('sub_gw_connect_fail'),
      confirmLabelText: lan_str('house_retry'),
    }
    const triesAgain = await UI.confirm(question, linkOnHouse())
    if (!triesAgain) {
      void readHome()
      // The connection may have come back by itself in the meantime.
      return isCurrentGateway(mainGwId) && isLinkOnHouse()
    }
    isReached = await toggleGateway(mainGwId, innerIp, options)
  }
  return isReached
}

interface SwitchOptions extends MoveOptions {
  /** Whether to wait for the gateway connection; the home screen can be shown without it. */
  waitsForGateway?: boolean
  /** Skips the prompt to update the gateway's software, as the user is busy with something else. */
  hidesUpgrade?: boolean
}

/**
 * Switches to another house of the user. Returns false if the cloud request failed, which also
 * shows a toast. With `waitsForGateway`, also returns false if the gateway can't be reached.
 */
export async function switchHouse(
  house: CloudHouse,
  { waitsForGateway = true, hidesUpgrade, ...options }: SwitchOptions = {},
): Promise<boolean> {
  const { houseId, devices = [] } = house
  if (!(await withErrorToast(HttpClient.post('/iot/v7/user/house/switch', { houseId }))))
    return false

  const main = devices.findLast(({ adminFlag }) => Number(adminFlag) === 1)
  if (!hidesUpgrade && isOutdated(main?.version)) void promptForUpgrade()
  const entered = enterHouse(houseInfoOf(house), options)
  return waitsForGateway ? entered : true
}
