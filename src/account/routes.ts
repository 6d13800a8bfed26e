/*
 * Lists the account routes for signed-out users and declares the params of the account screens.
 * The params grow along a flow: the entry screen gets the account, and the password screen also
 * gets the accepted code.
 */
import { type Route } from '@/app/navigation'

import { type Statement } from './disclaimer'
import { codeRoutes } from './codeRoutes'
import { statementRoute } from './statementRoute'

/** `phoneNum` is the account that the code was sent to: a phone number or an e-mail address. */
interface CodeSent {
  phoneNum: string
}

interface CodeAccepted extends CodeSent {
  /**
   * Sent once more together with the new password, as `authCode`.
   */
  smsCode: string
}

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Login: undefined
    PhoneLogin: undefined
    PhoneRegisterGetCode: undefined
    EmailRegisterGetCode: undefined
    PhoneLoginGetCode: undefined
    /**
     * Optional, because the screen also opens without an account to fill in.
     */
    ForgotPassGetCode: { phoneNum?: string } | undefined
    PhoneRegisterVerifyCode: CodeSent
    EmailRegisterVerifyCode: CodeSent
    PhoneLoginVerifyCode: CodeSent
    ForgotPassVerifyCode: CodeSent
    PhoneRegisterSetPass: CodeAccepted
    EmailRegisterSetPass: CodeAccepted
    ForgotPassSetPass: CodeAccepted
    Mine_ChangePassword: undefined
    Mine_ChangePwdVerifyCode: CodeSent
    Mine_ChangePwdSetPwd: CodeAccepted
    Disclaimer: { type?: Statement } | undefined
    Mine_Disclaimer: { type?: Statement } | undefined
  }
}

/**
 * The `Mine_` routes are absent here: `codeRoutes(false)` leaves out flows for signed-in users.
 */
export const routes: Route[] = [
  {
    name: 'Login',
    getComponent: () => require('./welcome').WelcomeView,
    options: { headerShown: false },
  },
  { name: 'PhoneLogin', getComponent: () => require('./phoneLogin').PhoneLoginView },
  ...codeRoutes(false),
  statementRoute('Disclaimer'),
]
