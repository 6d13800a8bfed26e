import { Linking, Platform } from 'react-native'

import { log } from './log'

export const wifi = {
  openSettings() {
    const open =
      Platform.OS === 'android'
        ? Linking.sendIntent('android.settings.WIFI_SETTINGS')
        : Linking.openSettings()
    open.catch((error) => log.warn(`Wi-Fi settings: ${error}`))
  },

  /** The phone tells by itself which network it is in. */
  join: (_name: string) => undefined,
  goHome: () => undefined,
}
