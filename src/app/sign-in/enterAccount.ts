import { userActions } from '../actions'
import { HttpClient } from '../cloud'
import { store } from '../store'

import { type LoginReply } from './loginProcess'
import { completeSignIn } from './startRoute'

/** Makes the account of a good sign-in the user of this phone, and leads him home. */
export function enterAccount(reply: LoginReply, user: string, pass?: string) {
  const { token, uId: uid, secretKey } = reply
  Object.assign(HttpClient.session, { SECRET_KEY: secretKey, USER_TOKEN: token, UID: uid })
  store.dispatch(userActions.loginSuccess({ user, pass, token, uid, secretKey }))
  completeSignIn(reply)
}
