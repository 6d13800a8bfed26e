import { gwActions, userActions } from '../actions'
import { HttpClient } from '../cloud'
import { GatewayDataUtil } from '../gateway/gatewayData'
import { NavigationService } from '../navigation/navigationService'
import { store } from '../store'
import { hasConsent } from '../utils/consent'

import { LoginProcessUtil, type LoginReply } from './loginProcess'
import { completeSignIn } from './startRoute'

function takeAccount({ token, uId: uid, secretKey }: LoginReply, user: string, pass?: string) {
  Object.assign(HttpClient.session, { SECRET_KEY: secretKey, USER_TOKEN: token, UID: uid })
  store.dispatch(userActions.loginSuccess({ user, pass, token, uid, secretKey }))
}

/** Makes the account of a good sign-in the user of this phone, and leads him home. */
export function enterAccount(reply: LoginReply, user: string, pass?: string) {
  takeAccount(reply, user, pass)
  completeSignIn(reply)
}

/** A new account has no house to load, and must not see the one of whoever was here before. */
export function enterNewAccount(reply: LoginReply, user: string, pass: string) {
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE({}))
  store.dispatch(gwActions.update_house_invite_list([]))
  store.dispatch(gwActions.update_gw_houseMode_state([]))
  GatewayDataUtil.clearGatewayData()
  takeAccount(reply, user, pass)
  void hasConsent().then((agreed) => agreed && LoginProcessUtil.initMQTT('', reply, ''))
  NavigationService.navigate('Home')
  LoginProcessUtil.startHeartbeatToCloud()
}
