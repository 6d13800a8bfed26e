import { useSyncExternalStore } from 'react'

import {
  TovikSDKManager,
  type AttrReport,
  type BridgeOperations,
  type LinkType,
} from '@/platform/bridge'
import { HOUSE_ATTR } from '@/platform/bridge/wire'
import { log } from '@/platform/log'

import { store } from '../store'
import { SvcType } from '../store/svcType'
import { debounce, withTimeout } from '../utils/async'

import { currentGatewayId } from './requests'

type InitMQTT = BridgeOperations['gw_initMQTT']
type LoginLan = BridgeOperations['gw_loginLan']

const DEBOUNCE_DELAY = 5000
const SWITCH_TIMEOUT = 20_000

/**
 * Debounced for the whole app: of several calls in a short time, only the first and the last
 * connect.
 */
export const gw_initMQTT = debounce(initMQTT, DEBOUNCE_DELAY, 'leading and trailing')
export const gw_loginLan = debounce(loginLan, DEBOUNCE_DELAY, 'leading and trailing')

/**
 * Link → id of the gateway to which it is connected. The entry stays while the link is down, as the
 * link reconnects to the same gateway. During a switch of houses, the entry of the cloud link is
 * empty, as its gateway is unknown then.
 */
const connectedGateways: Partial<Record<LinkType, string>> = {}
/** Id of the gateway to which the cloud link was connected before the last switch of houses. */
let previousGateway: string | undefined
const listeners = new Set<() => void>()

function setConnectedGateway(link: LinkType, gwId: string) {
  connectedGateways[link] = gwId
  listeners.forEach((listener) => listener())
}

/**
 * Connects to the gateway of the current house, which may not be the requested one: the user may
 * have switched houses during the debounce.
 */
function initMQTT(...[asked, mqttData, callback]: Parameters<InitMQTT>) {
  const { mainGwId = '', innerIp = '' } = store.getState().gwStore.houseInfo
  const data = asked === mainGwId ? mqttData : mqttData.map((link) => ({ ...link, innerIp }))
  TovikSDKManager.gw_initMQTT(mainGwId, data, callback)
  setConnectedGateway('WAN', mainGwId)
}

function loginLan(...[uid, innerIp, gwId, reserved, callback]: Parameters<LoginLan>) {
  if (gwId !== currentGatewayId()) return callback('the house was left')
  TovikSDKManager.gw_loginLan(uid, innerIp, gwId, reserved, (error, code) => {
    if (!error && code === 0) setConnectedGateway('LAN', gwId)
    callback(error, code)
  })
}

/**
 * Switches the cloud link to this gateway. Returns true if the switch succeeded, or if any link is
 * connected to the current house.
 */
export async function switchLink(gwId: string): Promise<boolean> {
  previousGateway = connectedGateways.WAN || previousGateway
  setConnectedGateway('WAN', '')
  const answer = new Promise<boolean>((resolve) =>
    TovikSDKManager.gw_toggleHouse(gwId, (error, status) => {
      if (error || status !== 0) log.warn(`house of ${gwId}: ${error ?? status}`)
      resolve(!error && status === 0)
    }),
  )
  const isServed = await withTimeout(SWITCH_TIMEOUT, answer).catch(() => false)
  if (isServed && gwId === currentGatewayId()) setConnectedGateway('WAN', gwId)
  return isServed || isLinkOnHouse()
}

/** Whether the cloud link is still connected to the gateway of a house that the user has left. */
export const isCloudLinkStale = () =>
  connectedGateways.WAN !== undefined &&
  !!currentGatewayId() &&
  connectedGateways.WAN !== currentGatewayId()

/**
 * Whether the incoming reports are from the current house. After a switch of houses, the cloud link
 * may still be connected to the previous house; the LAN link must then be up and connected to the
 * current house.
 */
export const isLinkOnHouse = () =>
  !isCloudLinkStale() ||
  (store.getState().appState.showLanIcon && connectedGateways.LAN === currentGatewayId())

/**
 * Whether this report contains a list of the house that the user has left, such as its devices. It
 * may arrive late, or over the cloud link while the LAN link is on the current house.
 */
export const isListOfPreviousHouse = ({ devId, attrsInfo: [first] }: AttrReport) =>
  devId === previousGateway &&
  devId !== currentGatewayId() &&
  first?.svcId === SvcType.svcGateway &&
  Object.values<string>(HOUSE_ATTR).includes(first.attrId)

const onLinkSwitch = (listener: () => void) => {
  listeners.add(listener)
  const forget = store.subscribe(listener)
  return () => {
    listeners.delete(listener)
    forget()
  }
}

/** Resolves once a link is connected to the current house. */
export const linkOnHouse = () =>
  new Promise<void>((resolve) => {
    const stop = onLinkSwitch(() => {
      if (!isLinkOnHouse()) return
      stop()
      resolve()
    })
  })

export const useIsLinkOnHouse = () => useSyncExternalStore(onLinkSwitch, isLinkOnHouse)
