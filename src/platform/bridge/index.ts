import { AppState, NativeEventEmitter, NativeModules, Platform } from 'react-native'

import { network } from '../network'

import { normalizeReplies } from './answers'
import { bridgeEvents, createEmitter } from './emitter'
import { createLinkBridge } from './linkBridge'
import { type BridgeOperations } from './types'

export type * from './types'

const native = NativeModules.TovikSDKManager as BridgeOperations | undefined

/** Emits the events of gateways, cloud and phone. */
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

/**
 * The vendor's native library if the build contains it, otherwise a WebSocket connection to the
 * simulated home.
 */
export const TovikSDKManager = normalizeReplies(
  native ?? createLinkBridge(TovikSDKEmitter, onReturn, onNetwork),
)

/**
 * Passes the user's token to the native library. Android's native library doesn't need this call,
 * as it gets the token together with the link settings.
 */
export const keepUserToken = (token: string) => {
  if (Platform.OS !== 'android' || !native) TovikSDKManager.saveUserToken(token)
}
