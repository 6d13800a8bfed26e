import { useSyncExternalStore } from 'react'

import { TovikSDKManager, type BridgeOperations } from '@/platform/bridge'
import { log } from '@/platform/log'

import { debounce, withinLimit } from '../utils/async'

import { currentGateway } from './requests'

type LoginLan = BridgeOperations['gw_loginLan']

const WINDOW = 5000
const MOVE_LIMIT = 20_000

/** Starts of a link from anywhere in the app share one window, so that a burst makes two at most. */
export const gw_initMQTT = debounce(TovikSDKManager.gw_initMQTT, WINDOW, 'leading and trailing')
export const gw_loginLan = debounce(loginLan, WINDOW, 'leading and trailing')

/** The gateway that the link has been asked for and doesn't serve yet. */
let awaited = ''
const listeners = new Set<() => void>()

function awaitGateway(gwId: string) {
  awaited = gwId
  listeners.forEach((listener) => listener())
}
const isAt = (gwId: string) => {
  if (awaited === gwId) awaitGateway('')
}

function loginLan(...[uid, innerIp, gwId, reserved, callback]: Parameters<LoginLan>) {
  TovikSDKManager.gw_loginLan(uid, innerIp, gwId, reserved, (error, code) => {
    if (!error && code === 0) isAt(gwId)
    callback(error, code)
  })
}

/** Has the phone talk to the gateway of the house in use; true once it does, also by the home's network. */
export async function leadTo(gwId: string): Promise<boolean> {
  awaitGateway(gwId)
  const answer = new Promise<boolean>((resolve) =>
    TovikSDKManager.gw_toggleHouse(gwId, (error, status) => {
      if (error || status !== 0) log.warn(`house of ${gwId}: ${error ?? status}`)
      resolve(!error && status === 0)
    }),
  )
  const isServed = await withinLimit(MOVE_LIMIT, answer).catch(() => false)
  if (isServed) isAt(gwId)
  return isServed || servesHouse()
}

/** While the link is still at the house that was left, its reports don't concern the one in use. */
export const servesHouse = () => !awaited || awaited !== currentGateway()

const onMove = (listener: () => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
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
