import { lan_str } from '@/i18n'
import { deviceInfo } from '@/platform/deviceInfo'
import { log } from '@/platform/log'
import { UI } from '@/ui'

import { userActions } from '../actions'
import { HttpClient, showCloudError } from '../cloud'
import { settings } from '../settings'
import { store } from '../store'

const APPTYPE = 25
const MARKET = 'zemora'

/** What the cloud learns of this phone. The order of the fields enters the request's signature. */
async function terminalRegistration() {
  const { userStore, appState } = store.getState()
  const [imei, deviceId] = await Promise.all([deviceInfo.serialNumber(), deviceInfo.uniqueId()])
  return {
    appLang: appState.curLanguage === 'cn' ? 'zh-cn' : appState.curLanguage,
    appVersion: deviceInfo.appVersion,
    deviceId,
    imei,
    market: MARKET,
    osType: deviceInfo.systemName,
    osVersion: deviceInfo.systemVersion,
    partnerId: settings.partnerId,
    appType: APPTYPE,
    apnsToken: userStore.iosDeviceToken,
    pushType: userStore.pushType,
  }
}

type Outcome = 'registered' | 'refused' | 'unreachable'

/** Makes this phone known to the cloud, which comes before every sign-in; tells the user if it fails. */
export async function registerTerminal(limit = 20_000): Promise<Outcome> {
  try {
    const { resultCode, data } = await HttpClient.fetchWithTimeout<{ terminalId: string }>(
      'POST',
      '/sso/iot/v7/terminal/register',
      await terminalRegistration(),
      limit,
    )
    if (resultCode !== 0) {
      showCloudError(resultCode)
      return 'refused'
    }
    if (!data?.terminalId) throw new Error('no terminal id')
    HttpClient.session.ZM_TID = data.terminalId
    store.dispatch(userActions.updateTerminalId(data.terminalId))
    return 'registered'
  } catch (error) {
    log.warn(`terminal registration: ${error}`)
    UI.Toast(lan_str('home_no_network'), 3000)
    return 'unreachable'
  }
}
