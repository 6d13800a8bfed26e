import { AppState, NativeEventEmitter, NativeModules, Platform } from 'react-native'

import { network } from '../network'

import { normalizeReplies } from './answers'
import { bridgeEvents, createEmitter } from './emitter'
import { createLinkBridge } from './linkBridge'
import { type BridgeOperations } from './types'

export type * from './types'

const native = NativeModules.TovikSDKManager as BridgeOperations | undefined

/** Delivers the events of the gateway links and of the phone. */
export const TovikSDKEmitter = createEmitter()

if (native) {
  const source = new NativeEventEmitter(NativeModules.TovikSDKEmitter)
  for (const event of bridgeEvents) {
    source.addListener(event, (payload) => TovikSDKEmitter.emit(event, payload))
  }
}

const onReturn = (listener: () => void) =>
  void AppState.addEventListener('change', (state) => state === 'active' && listener())

const onNetwork = (listener: (isThere: boolean) => void) =>
  void network.onChange(({ type }) => listener(type !== 'none'))

/** The maker's native library where the build holds it, else a link to the simulated home. */
export const TovikSDKManager = normalizeReplies(
  native ?? createLinkBridge(TovikSDKEmitter, onReturn, onNetwork),
)

/** Android's library takes the token from the link settings alone. */
export const keepUserToken = (token: string) => {
  if (Platform.OS !== 'android' || !native) TovikSDKManager.saveUserToken(token)
}
