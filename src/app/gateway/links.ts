import { useSyncExternalStore } from 'react'

import { TovikSDKManager, type BridgeOperations, type LinkType } from '@/platform/bridge'
import { log } from '@/platform/log'

import { store } from '../store'
import { debounce, withinLimit } from '../utils/async'

import { currentGateway } from './requests'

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
const served: Partial<Record<LinkType, string>> = {}
const listeners = new Set<() => void>()

function noteServed(link: LinkType, gwId: string) {
  served[link] = gwId
  listeners.forEach((listener) => listener())
}

/** The house may have changed while the start waited for its turn. */
function initMQTT(...[asked, mqttData, callback]: Parameters<InitMQTT>) {
  const { mainGwId = '', innerIp = '' } = store.getState().gwStore.houseInfo
  const data = asked === mainGwId ? mqttData : mqttData.map((link) => ({ ...link, innerIp }))
  TovikSDKManager.gw_initMQTT(mainGwId, data, callback)
  noteServed('WAN', mainGwId)
}

function loginLan(...[uid, innerIp, gwId, reserved, callback]: Parameters<LoginLan>) {
  if (gwId !== currentGateway()) return callback('the house was left')
  TovikSDKManager.gw_loginLan(uid, innerIp, gwId, reserved, (error, code) => {
    if (!error && code === 0) noteServed('LAN', gwId)
    callback(error, code)
  })
}

/** Has the phone talk to the gateway of the house in use; true once it does, also by the home's network. */
export async function leadTo(gwId: string): Promise<boolean> {
  noteServed('WAN', '')
  const answer = new Promise<boolean>((resolve) =>
    TovikSDKManager.gw_toggleHouse(gwId, (error, status) => {
      if (error || status !== 0) log.warn(`house of ${gwId}: ${error ?? status}`)
      resolve(!error && status === 0)
    }),
  )
  const isServed = await withinLimit(MOVE_LIMIT, answer).catch(() => false)
  if (isServed && gwId === currentGateway()) noteServed('WAN', gwId)
  return isServed || servesHouse()
}

/** Whether the cloud's link has yet to follow the user to the house in use. */
export const isCloudBehind = () =>
  served.WAN !== undefined && !!currentGateway() && served.WAN !== currentGateway()

/**
 * While the link is still at the house that was left, its reports don't concern the one in use. The home's
 * network stands in for it only as long as that is up.
 */
export const servesHouse = () =>
  !isCloudBehind() || (store.getState().appState.showLanIcon && served.LAN === currentGateway())

const onMove = (listener: () => void) => {
  listeners.add(listener)
  const forget = store.subscribe(listener)
  return () => {
    listeners.delete(listener)
    forget()
  }
}

/** Ends when the link comes to the house in use. */
export const houseServed = () =>
  new Promise<void>((resolve) => {
    const stop = onMove(() => {
      if (!servesHouse()) return
      stop()
      resolve()
    })
  })

export const useServesHouse = () => useSyncExternalStore(onMove, servesHouse)
