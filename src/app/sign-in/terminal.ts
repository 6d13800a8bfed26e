import { lan_str } from '@/i18n'
import { deviceInfo } from '@/platform/deviceInfo'
import { UI } from '@/ui/overlays'

import { userActions } from '../actions'
import { tryRequest, HttpClient, showCloudError } from '../cloud'
import { config } from '../config'
import { store } from '../store'

const APPTYPE = 25
const MARKET = 'zemora'

/**
 * Data with which this phone registers. The order of the fields matters, as it is part of the
 * request's signature.
 */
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
    partnerId: config.partnerId,
    appType: APPTYPE,
    apnsToken: userStore.iosDeviceToken,
    pushType: userStore.pushType,
  }
}

/**
 * Registers this phone with the cloud, which every sign-in requires. Returns the result code, or
 * undefined if there is no reply. Shows no toast.
 */
export async function registerTerminalQuietly(limit = 20_000): Promise<number | undefined> {
  const path = '/sso/iot/v7/terminal/register'
  const { iosDeviceToken } = store.getState().userStore
  const reply = await tryRequest(
    terminalRegistration().then((terminal) =>
      HttpClient.fetchWithTimeout<{ terminalId: string }>('POST', path, terminal, limit),
    ),
  )
  if (reply?.resultCode !== 0) return reply?.resultCode
  const { terminalId } = reply.data ?? {}
  if (!terminalId) return undefined
  HttpClient.session.ZM_TID = terminalId
  store.dispatch(userActions.updateTerminalId(terminalId))
  // The phone has got its push token during the request: registers again, as the cloud would
  // otherwise not know the token until the next start.
  if (iosDeviceToken !== store.getState().userStore.iosDeviceToken) void registerTerminalQuietly()
  return 0
}

/** Registers this phone with the cloud, with a toast if that fails. */
export async function registerTerminal(limit?: number): Promise<boolean> {
  const resultCode = await registerTerminalQuietly(limit)
  if (resultCode) showCloudError(resultCode)
  else if (resultCode === undefined) UI.Toast(lan_str('home_no_network'), 3000)
  return resultCode === 0
}
