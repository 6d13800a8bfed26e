import { TovikSDKManager } from '@/platform/bridge'
import { log } from '@/platform/log'
import { UI } from '@/ui/overlays'

import { appActions, gwActions, userActions } from '../actions'
import { GatewayDataUtil } from '../gateway/gatewayData'
import { gw_initMQTT, gw_loginLan } from '../gateway/links'
import { NavigationService } from '../navigation/navigationService'
import { showOtherLoginDialog } from '../notices/houseDialogs'
import { store } from '../store'

const NOTICE_DELAY = 1000

/** Ends an account on this phone. Nothing of the user's home stays for whoever comes next. */
export function signOut() {
  const { dispatch, getState } = store
  UI.closeAll()
  const { userStore, gwStore } = getState()
  // A start that still waits for its turn would open a link for whoever has left.
  gw_initMQTT.cancel()
  gw_loginLan.cancel()
  if (userStore.userinfo.uid) {
    TovikSDKManager.gw_disconnectMQTT(gwStore.houseInfo.mainGwId ?? '', (error, code) =>
      log.info(`link closed: ${error ?? code}`),
    )
  }
  dispatch(gwActions.REQUEST_HOUSE_CHANGE({}))
  dispatch(gwActions.update_house_invite_list([]))
  dispatch(gwActions.update_gw_houseMode_state([]))
  dispatch(appActions.lc_camera_tokenData_change({}))
  dispatch(userActions.loginOut())
  dispatch(userActions.mqttInfoSave([]))
  GatewayDataUtil.clearGatewayData()
}

/**
 * The session has ended elsewhere: another phone is signed in with this account now. Who has just
 * changed his password is at the sign-in already, and isn't disturbed there.
 */
export function leaveEndedSession() {
  if (!store.getState().userStore.isLoginedIn) return
  signOut()
  if (NavigationService.isSigningIn()) return
  NavigationService.navigate('PhoneLogin')
  setTimeout(showOtherLoginDialog, NOTICE_DELAY)
}
