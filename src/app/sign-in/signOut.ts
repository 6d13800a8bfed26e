import { TovikSDKManager } from '@/platform/bridge'
import { log } from '@/platform/log'
import { UI } from '@/ui/overlays'

import { appActions, gwActions, userActions } from '../actions'
import { tryRequest, HttpClient, showCloudError, showNoAnswer } from '../cloud'
import { TOKEN_EXPIRED } from '../cloud/httpClient'
import { GatewayDataUtil } from '../gateway/gatewayData'
import { gw_initMQTT, gw_loginLan } from '../gateway/links'
import { NavigationService } from '../navigation/navigationService'
import { hideNewInviteDialog, showOtherLoginDialog } from '../notices/houseDialogs'
import { store, type UserInfo } from '../store'

import { requestTokenCheck } from './loginReply'

const NOTICE_DELAY = 1000

/**
 * Clears the session and all data of the house on this phone, without a request to the cloud.
 * `remembered` prefills the next sign-in form.
 */
export function clearSession(remembered?: Pick<Partial<UserInfo>, 'user' | 'pass'>) {
  const { dispatch, getState } = store
  UI.closeAll()
  hideNewInviteDialog()
  const { userStore, gwStore } = getState()
  // Cancels debounced connects that are still pending: they would reconnect the user who has just
  // signed out.
  gw_initMQTT.cancel()
  gw_loginLan.cancel()
  if (userStore.userinfo.uid) {
    TovikSDKManager.gw_disconnectMQTT(gwStore.houseInfo.mainGwId ?? '', (error, code) =>
      log.info(`link closed: ${error ?? code}`),
    )
  }
  Object.assign(HttpClient.session, { USER_TOKEN: '', UID: '', SECRET_KEY: '' })
  dispatch(gwActions.REQUEST_HOUSE_CHANGE({}))
  dispatch(gwActions.update_house_invite_list([]))
  dispatch(gwActions.update_gw_houseMode_state([]))
  dispatch(appActions.lc_camera_tokenData_change({}))
  dispatch(userActions.loginOut(remembered))
  dispatch(userActions.mqttInfoSave([]))
  GatewayDataUtil.clearGatewayData()
}

/** Token of the session that the user is signing out of. */
let signingOutToken = ''

/**
 * Ends the session on this phone and opens the sign-in screen. Shows the reason, unless the user
 * has signed out himself or the sign-in screen is already open.
 */
function endSession(showReason: () => void, isExpired = false) {
  const { isLoginedIn, userinfo } = store.getState().userStore
  if (!isLoginedIn) return
  const isSigningOut = signingOutToken !== '' && signingOutToken === HttpClient.session.USER_TOKEN
  clearSession(
    isSigningOut ? undefined : { user: userinfo.user, ...(isExpired && { pass: userinfo.pass }) },
  )
  if (NavigationService.isAt('Login')) return
  NavigationService.navigate('PhoneLogin')
  if (!isSigningOut) showReason()
}

/** Ends the session, as another phone has signed in with this account. */
export const endReplacedSession = () =>
  endSession(() => void setTimeout(showOtherLoginDialog, NOTICE_DELAY))

/** Ends the session, as the cloud no longer accepts its token. */
export const leaveExpiredSession = () => endSession(() => showCloudError(TOKEN_EXPIRED), true)

/**
 * Asks the cloud whether it still accepts the session, and ends the session on this phone if not.
 * Needed after the timeout of a request that may have ended the session.
 */
export async function endSessionIfInvalid() {
  const { session } = HttpClient
  const token = session.USER_TOKEN
  const reply = await tryRequest(requestTokenCheck())
  // The cloud rejects a token either with an error code, which has already ended the session here,
  // or with the state of the token.
  if (reply?.resultCode === 0 && reply.data?.state !== 0 && token === session.USER_TOKEN)
    leaveExpiredSession()
}

/**
 * Signs the user out, first in the cloud and then on this phone. If somebody else has signed in by
 * the time the cloud replies, the new session stays open.
 */
export async function signOut() {
  const { session } = HttpClient
  const token = session.USER_TOKEN
  if (signingOutToken === token) return
  signingOutToken = token
  const reply = await tryRequest(HttpClient.post('/sso/iot/v7/user/login/logout', {}))
  if (!reply) await endSessionIfInvalid()
  if (signingOutToken === token) signingOutToken = ''
  if (token !== session.USER_TOKEN) return
  if (!reply) return showNoAnswer()
  if (reply.resultCode !== 0) return showCloudError(reply.resultCode)
  clearSession()
  NavigationService.navigate('PhoneLogin')
}
