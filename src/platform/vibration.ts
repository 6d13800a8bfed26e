import { Platform, Vibration } from 'react-native'

import { TovikSDKManager } from './bridge'

/** One vibration, as short as the phone supports. */
export function vibrate() {
  if (Platform.OS === 'ios') TovikSDKManager.phone_makePhoneVibration()
  else Vibration.vibrate(30)
}
