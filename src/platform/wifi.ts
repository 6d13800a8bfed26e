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

  /** Only needed for the simulated Wi-Fi in browsers: phones detect their network by themselves. */
  join: (_name: string) => undefined,
  goHome: () => undefined,
}
