import { TovikSDKManager } from '@/platform/bridge'

import { debounce } from '../utils/async'

const WINDOW = 5000

/** Starts of a link from anywhere in the app share one window, so that a burst makes two at most. */
export const gw_initMQTT = debounce(TovikSDKManager.gw_initMQTT, WINDOW, 'leading and trailing')
export const gw_loginLan = debounce(TovikSDKManager.gw_loginLan, WINDOW, 'leading and trailing')
