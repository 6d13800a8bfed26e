import { lan_str } from '@/i18n'
import { keepUserToken, TovikSDKManager } from '@/platform/bridge'
import { log } from '@/platform/log'
import { network } from '@/platform/network'
import { data as platform, UI } from '@/ui'

import { HttpClient, showCloudError } from '../cloud'
import { gw_loginLan } from '../gateway/links'
import { NavigationService } from '../navigation/navigationService'
import { store } from '../store'
import { awaitSleep } from '../utils/async'
import { hasConsent } from '../utils/consent'

import { LoginProcessUtil, type LoginReply } from './loginProcess'
import { registerTerminal } from './terminal'

const REGISTRATION_LIMIT = 3000
const INVITATIONS_DELAY = 6000
const RETRY_DELAY = 5000

const signedIn = () => {
  const { isLoginedIn, userinfo } = store.getState().userStore
  return isLoginedIn && !!userinfo.token
}

function takeSession() {
  const { token = '', uid = '', secretKey = '' } = store.getState().userStore.userinfo
  Object.assign(HttpClient.session, { USER_TOKEN: token, UID: uid, SECRET_KEY: secretKey })
  keepUserToken(token)
}

/** Everything that follows a good sign-in; done when the user is home. */
export function completeSignIn(reply: LoginReply): Promise<void> {
  setTimeout(LoginProcessUtil.getHouseApplyInfo, INVITATIONS_DELAY)
  LoginProcessUtil.startHeartbeatToCloud()
  return LoginProcessUtil.getUsingHouse(reply)
}

/** True when the cloud has answered, whatever it said. */
async function verifyToken(): Promise<boolean> {
  takeSession()
  try {
    const { resultCode, data } = await HttpClient.get<LoginReply>('/sso/iot/v7/user/token/mqtt', {
      mqttSsl: '1',
    })
    if (resultCode === 0 && data?.state === 0) {
      void completeSignIn(data)
      return true
    }
    NavigationService.navigate('PhoneLogin')
    if (resultCode !== 0) showCloudError(resultCode)
    return true
  } catch (error) {
    log.warn(`token check: ${error}`)
    return false
  }
}

/** Without the cloud the gateway can still be reached from within the home. */
async function enterOverLan(): Promise<boolean> {
  if (!(await hasConsent())) return false
  const { type } = await network.state()
  if (type !== 'wifi') {
    NavigationService.navigate('Login')
    return true
  }
  takeSession()
  const { userStore, gwStore } = store.getState()
  const { innerIp = '', mainGwId = '' } = gwStore.houseInfo
  HttpClient.session.ZM_TID = userStore.terminalId
  gw_loginLan(userStore.userinfo.uid ?? '', innerIp, mainGwId, '', (error, code) => {
    if (!error && code === 0) return NavigationService.navigate('Main')
    UI.Toast(lan_str('device_lan_error'), 3000, true)
    NavigationService.navigate('Login')
  })
  return true
}

async function enterHome(): Promise<boolean> {
  const outcome = await registerTerminal(REGISTRATION_LIMIT)
  if (outcome === 'registered') return verifyToken()
  return outcome === 'unreachable' && enterOverLan()
}

/**
 * Leads a signed-in user home. Where neither cloud nor gateway lets the app go on, it tries again:
 * the start screen offers nothing to press.
 */
export async function leaveStartScreen(isIntroduced: boolean) {
  if (!signedIn()) {
    if (isIntroduced) NavigationService.navigate('Login')
    return
  }
  if (platform.isAndroid) TovikSDKManager.agree_privacy_agreement()
  while (!(await enterHome())) await awaitSleep(RETRY_DELAY)
}
