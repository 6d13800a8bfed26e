import { useSyncExternalStore } from 'react'

import { TovikSDKManager, type BridgeOperations, type LinkType } from '@/platform/bridge'
import { log } from '@/platform/log'

import { store } from '../store'
import { debounce, withTimeout } from '../utils/async'

import { currentGatewayId } from './requests'

type InitMQTT = BridgeOperations['gw_initMQTT']
type LoginLan = BridgeOperations['gw_loginLan']

const WINDOW = 5000
const MOVE_LIMIT = 20_000

/** Starts of a link from anywhere in the app share one window, so that a burst makes two at most. */
export const gw_initMQTT = debounce(initMQTT, WINDOW, 'leading and trailing')
export const gw_loginLan = debounce(loginLan, WINDOW, 'leading and trailing')

/**
 * The gateway that each link serves, also when it comes back after a break. Nobody knows it of the cloud's
 * link while a move is unanswered: it is empty then.
 */
const connectedGateways: Partial<Record<LinkType, string>> = {}
const listeners = new Set<() => void>()

function setConnectedGateway(link: LinkType, gwId: string) {
  connectedGateways[link] = gwId
  listeners.forEach((listener) => listener())
}

/** The house may have changed while the start waited for its turn. */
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

/** Has the phone talk to the gateway of the house in use; true once it does, also by the home's network. */
export async function switchLink(gwId: string): Promise<boolean> {
  setConnectedGateway('WAN', '')
  const answer = new Promise<boolean>((resolve) =>
    TovikSDKManager.gw_toggleHouse(gwId, (error, status) => {
      if (error || status !== 0) log.warn(`house of ${gwId}: ${error ?? status}`)
      resolve(!error && status === 0)
    }),
  )
  const isServed = await withTimeout(MOVE_LIMIT, answer).catch(() => false)
  if (isServed && gwId === currentGatewayId()) setConnectedGateway('WAN', gwId)
  return isServed || isLinkOnHouse()
}

/** Whether the cloud's link has yet to follow the user to the house in use. */
export const isCloudLinkStale = () =>
  connectedGateways.WAN !== undefined &&
  !!currentGatewayId() &&
  connectedGateways.WAN !== currentGatewayId()

/**
 * While the link is still at the house that was left, its reports don't concern the one in use. The home's
 * network stands in for it only as long as that is up.
 */
export const isLinkOnHouse = () =>
  !isCloudLinkStale() ||
  (store.getState().appState.showLanIcon && connectedGateways.LAN === currentGatewayId())

const onLinkSwitch = (listener: () => void) => {
  listeners.add(listener)
  const forget = store.subscribe(listener)
  return () => {
    listeners.delete(listener)
    forget()
  }
}

/** Ends when the link comes to the house in use. */
export const linkOnHouse = () =>
  new Promise<void>((resolve) => {
    const stop = onLinkSwitch(() => {
      if (!isLinkOnHouse()) return
      stop()
      resolve()
    })
  })

export const useIsLinkOnHouse = () => useSyncExternalStore(onLinkSwitch, isLinkOnHouse)
