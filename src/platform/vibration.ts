import { Platform, Vibration } from 'react-native'

import { TovikSDKManager } from './bridge'

/** One short tick, as short as the phone can make it. */
export function vibrate() {
  if (Platform.OS === 'ios') TovikSDKManager.phone_makePhoneVibration()
  else Vibration.vibrate(30)
}
