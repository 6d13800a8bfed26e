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

/**
 * Stores the session and waits until it is persisted, so that the user is still signed in after a
 * restart.
 */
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

/** Stores the account after a successful sign-in and opens the main screens. */
export async function enterAccount(reply: LoginReply, user: string, pass?: string) {
  await storeSession(reply, user, pass)
  return completeSignIn(reply)
}

/** Stores a newly registered account and opens the main screens; it has no house to load yet. */
export async function enterNewAccount(reply: LoginReply, user: string, pass: string) {
  await storeSession(reply, user, pass)
  store.dispatch(gwActions.REQUEST_HOUSE_CHANGE(noHouse))
  void hasConsent().then(async (agreed) => {
    if (agreed) LoginProcessUtil.initMQTT('', reply, '', (await network.state()).type === 'wifi')
  })
  NavigationService.navigate('Home')
  LoginProcessUtil.startHeartbeatToCloud()
}
