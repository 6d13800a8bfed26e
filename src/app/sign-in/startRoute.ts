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

const REGISTRATION_TIMEOUT = 3000
/** Delay (ms) until the start screen opens the cached house without waiting for the cloud. */
const CACHED_HOUSE_DELAY = 2000
const INVITATIONS_DELAY = 6000
const RETRY_DELAY = 5000
/** Maximal backoff (ms) between reconnects when the broker keeps rejecting the connection. */
const MAX_BACKOFF = 60_000

const currentUser = () => {
  const { isLoginedIn, userinfo } = store.getState().userStore
  return isLoginedIn && userinfo.token ? userinfo : undefined
}

function takeSession({ token = '', uid = '', secretKey = '' }: Partial<UserInfo>) {
  Object.assign(HttpClient.session, { USER_TOKEN: token, UID: uid, SECRET_KEY: secretKey })
  keepUserToken(token)
}

let invitations: ReturnType<typeof setTimeout> | undefined
/**
 * Token of the session for which the pending invitations were loaded. They are loaded only once per
 * session, as later invitations arrive as events.
 */
let invitedBy = ''

/** Runs all steps that follow a successful sign-in; resolves when the main screens are open. */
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

let isReconnecting = false
let lastReconnect = 0
let backoff = 0

/**
 * Reconnects to the cloud in the background while the main screens are open, then reloads the
 * house. Retries until the cloud replies. Needed after an offline start, and when the broker has
 * rejected the connection.
 */
export async function reconnectInBackground() {
  if (isReconnecting) return
  isReconnecting = true
  const isFirst = Date.now() - lastReconnect > MAX_BACKOFF
  backoff = isFirst ? 0 : Math.min(Math.max(2 * backoff, RETRY_DELAY), MAX_BACKOFF)
  await awaitSleep(backoff)
  for (let user = currentUser(); user; user = currentUser()) {
    const reply = (await registerTerminalQuietly()) === 0 && (await tryRequest(requestTokenCheck()))
    if (user !== currentUser()) continue
    if (reply && reply.resultCode === 0) {
      // Not awaited: if the broker rejects the new connection at once, another reconnect must be
      // able to start.
      if (reply.data?.state === 0) void completeSignIn(reply.data)
      else leaveExpiredSession()
      lastReconnect = Date.now()
      break
    }
    await awaitSleep(RETRY_DELAY)
  }
  isReconnecting = false
}

/**
 * Opens the main screens with the cached house, if a user is signed in. Works while the cloud is
 * slow or down, as the gateway may be reachable over the LAN.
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

/**
 * Checks the session with the cloud: opens the main screens if it is valid, otherwise the sign-in.
 * If the cloud can't be reached, opens the cached house. Returns false if nothing could be opened.
 */
async function restoreSession(limit?: number): Promise<boolean> {
  const isRegistered = await registerTerminal(limit)
  const reply = isRegistered ? await tryRequest(requestTokenCheck()) : undefined
  // If no user is signed in any more, the token had expired. In that case the session has already
  // been ended and the reason shown.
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
 * Leaves the start screen. For a signed-in user, opens the main screens, and retries until the
 * cloud or the gateway can be reached, as the start screen has no retry button. Otherwise opens the
 * sign-in screen, unless the introduction has to be shown first.
 */
export async function leaveStartScreen(isIntroduced: boolean, onWait: () => void) {
  const user = currentUser()
  if (!user) {
    if (isIntroduced) NavigationService.navigate('Login')
    return
  }
  if (platform.isAndroid) TovikSDKManager.agree_privacy_agreement()
  takeSession(user)
  const cachedHouseTimer = setTimeout(
    () => void openCachedHouse().then((isOpen) => isOpen || onWait()),
    CACHED_HOUSE_DELAY,
  )
  // Only the first attempt has a short timeout: on a slow connection, further short attempts would
  // all fail.
  let limit: number | undefined = REGISTRATION_TIMEOUT
  while (user === currentUser() && !(await restoreSession(limit))) {
    limit = undefined
    onWait()
    await awaitSleep(RETRY_DELAY)
  }
  clearTimeout(cachedHouseTimer)
}
