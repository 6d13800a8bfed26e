import { network } from '@/platform/network'

import { gwActions, userActions } from '../actions'
import { HttpClient } from '../cloud'
import { NavigationService } from '../navigation/navigationService'
import { stateSaved, store } from '../store'
import { hasConsent } from '../utils/consent'

import { LoginProcessUtil, noHouse } from './loginProcess'
import { type LoginReply } from './loginReply'
import { clearSession } from './signOut'
import { completeSignIn } from './startRoute'

/** Whoever opens the app anew from now on is still signed in. */
async function storeSession(
  { token, uId: uid, secretKey }: LoginReply,
  user: string,
  pass?: string,
) {
  if (store.getState().userStore.userinfo.uid !== uid) clearSession()
  Object.assign(HttpClient.session, { SECRET_KEY: secretKey, USER_TOKEN: token, UID: uid })
  store.dispatch(userActions.loginSuccess({ user, pass, token, uid, secretKey }))
  await stateSaved()
}

/** Makes the account of a good sign-in the user of this phone, and leads him home. */
export async function enterAccount(reply: LoginReply, user: string, pass?: string) {
  await storeSession(reply, user, pass)
  return completeSignIn(reply)
}

/** A new account has no house to load. */
export async function enterNewAccount(reply: LoginReply, user: string, pass: string) {
  await storeSession(reply, user, pass)
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE(noHouse))
  void hasConsent().then(async (agreed) => {
    if (agreed) LoginProcessUtil.initMQTT('', reply, '', (await network.state()).type === 'wifi')
  })
  NavigationService.navigate('Home')
  LoginProcessUtil.startHeartbeatToCloud()
}
