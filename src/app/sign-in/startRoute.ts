import { keepUserToken, TovikSDKManager } from '@/platform/bridge'
import { log } from '@/platform/log'
import { network } from '@/platform/network'
import { data as platform } from '@/ui/platformFlags'

import { tryRequest, HttpClient, showCloudError } from '../cloud'
import { gw_loginLan } from '../gateway/links'
import { NavigationService } from '../navigation/navigationService'
import { store, type UserInfo } from '../store'
import { awaitSleep } from '../utils/async'
import { hasConsent } from '../utils/consent'

import { LoginProcessUtil } from './loginProcess'
import { requestTokenCheck, type LinkAccess } from './loginReply'
import { leaveExpiredSession } from './signOut'
import { registerTerminalQuietly, registerTerminal } from './terminal'

const REGISTRATION_LIMIT = 3000
/** So long the start screen waits for the cloud before the home opens as the phone remembers it. */
const CACHED_HOUSE_DELAY = 2000
const INVITATIONS_DELAY = 6000
const RETRY_DELAY = 5000
/** A link that is turned away again and again is asked about less and less often. */
const LONGEST_PAUSE = 60_000

const currentUser = () => {
  const { isLoginedIn, userinfo } = store.getState().userStore
  return isLoginedIn && userinfo.token ? userinfo : undefined
}

function takeSession({ token = '', uid = '', secretKey = '' }: Partial<UserInfo>) {
  Object.assign(HttpClient.session, { USER_TOKEN: token, UID: uid, SECRET_KEY: secretKey })
  keepUserToken(token)
}

let invitations: ReturnType<typeof setTimeout> | undefined
/** The sign-in whose invitations were asked for; what comes later is told by events. */
let invitedBy = ''

/** Everything that follows a good sign-in; done when the user is home. */
export function completeSignIn(access: LinkAccess): Promise<void> {
  const { USER_TOKEN } = HttpClient.session
  if (invitedBy !== USER_TOKEN) {
    invitedBy = USER_TOKEN
    clearTimeout(invitations)
    invitations = setTimeout(LoginProcessUtil.getHouseApplyInfo, INVITATIONS_DELAY)
  }
  LoginProcessUtil.startHeartbeatToCloud()
  return LoginProcessUtil.getUsingHouse(access)
}

let isReturning = false
let lastReturn = 0
let pause = 0

/**
 * Asks the cloud behind the open home until it knows this phone again: after a start within the home's
 * own network, and when it has turned the link away. What it answers brings house and link up to date.
 */
export async function reconnectInBackground() {
  if (isReturning) return
  isReturning = true
  const isFirst = Date.now() - lastReturn > LONGEST_PAUSE
  pause = isFirst ? 0 : Math.min(Math.max(2 * pause, RETRY_DELAY), LONGEST_PAUSE)
  await awaitSleep(pause)
  for (let user = currentUser(); user; user = currentUser()) {
    const reply = (await registerTerminalQuietly()) === 0 && (await tryRequest(requestTokenCheck()))
    if (user !== currentUser()) continue
    if (reply && reply.resultCode === 0) {
      // Not waited for: the link that it starts may be turned away at once, and is then asked about anew.
      if (reply.data?.state === 0) void completeSignIn(reply.data)
      else leaveExpiredSession()
      lastReturn = Date.now()
      break
    }
    await awaitSleep(RETRY_DELAY)
  }
  isReturning = false
}

/**
 * Who is signed in is at home, even while the cloud takes its time or has a fault: the home's own network
 * may lead to the gateway.
 */
async function openCachedHouse(): Promise<boolean> {
  const isAgreed = await hasConsent()
  const { userStore, gwStore } = store.getState()
  const { houseId, innerIp = '', mainGwId = '' } = gwStore.houseInfo
  if (!isAgreed || !currentUser() || houseId === undefined) return false
  if (!NavigationService.isAt('AuthLoading')) return true
  HttpClient.session.ZM_TID ||= userStore.terminalId
  NavigationService.navigate('Main')
  if ((await network.state()).type === 'wifi') {
    gw_loginLan(userStore.userinfo.uid ?? '', innerIp, mainGwId, '', (error, code) =>
      log.info(`home link: ${error ?? code}`),
    )
  }
  return true
}

/** True when the user is where he can go on. */
async function restoreSession(limit?: number): Promise<boolean> {
  const isRegistered = await registerTerminal(limit)
  const reply = isRegistered ? await tryRequest(requestTokenCheck()) : undefined
  // A lapsed token has ended the session by now, and the user is told so.
  if (!currentUser()) return true
  if (reply?.resultCode === 0 && reply.data?.state === 0) {
    await completeSignIn(reply.data)
    return true
  }
  if (reply && NavigationService.isAt('AuthLoading')) {
    NavigationService.navigate('PhoneLogin')
    if (reply.resultCode !== 0) showCloudError(reply.resultCode)
    return true
  }
  if (!(await openCachedHouse())) return false
  void reconnectInBackground()
  return true
}

/**
 * Leads a signed-in user home. Where neither cloud nor gateway lets the app go on, it tries again:
 * the start screen offers nothing to press.
 */
export async function leaveStartScreen(isIntroduced: boolean, onWait: () => void) {
  const user = currentUser()
  if (!user) {
    if (isIntroduced) NavigationService.navigate('Login')
    return
  }
  if (platform.isAndroid) TovikSDKManager.agree_privacy_agreement()
  takeSession(user)
  const patience = setTimeout(
    () => void openCachedHouse().then((isOpen) => isOpen || onWait()),
    CACHED_HOUSE_DELAY,
  )
  // On a slow line no attempt would ever do if all were as short as the first.
  let limit: number | undefined = REGISTRATION_LIMIT
  while (user === currentUser() && !(await restoreSession(limit))) {
    limit = undefined
    onWait()
    await awaitSleep(RETRY_DELAY)
  }
  clearTimeout(patience)
}
