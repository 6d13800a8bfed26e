/*
 * Connects the shared code page to the cloud, for the flow that the current route belongs to. A
 * complete code goes to the flow's path plus "/validate". The reply then becomes an error text for
 * the page, a sign-in, or a step to the password screen, which receives the account and the
 * accepted code.
 */
import { tryRequest, parserErrorCode, showCloudError, showNoAnswer } from '@/app/cloud'
import { useIfOnTop, type ScreenProps } from '@/app/navigation'
import { enterAccount } from '@/app/sign-in/enterAccount'
import { requestSignIn } from '@/app/sign-in/loginReply'
import { lan_str } from '@/i18n'

import { CodePage } from './codePage'
import { flowOf } from './flows'
import { tryPost } from './requests'

type EntryRoute =
  | 'PhoneRegisterVerifyCode'
  | 'EmailRegisterVerifyCode'
  | 'PhoneLoginVerifyCode'
  | 'ForgotPassVerifyCode'
  | 'Mine_ChangePwdVerifyCode'

/**
 * Screen to enter the verification code that was sent to the user's phone number or e-mail address.
 * A correct code opens the screen to set a password, or signs the user in.
 */
export function EnterCodeView({ route, navigation }: ScreenProps<EntryRoute>) {
  const flow = flowOf(route.name)
  const { phoneNum } = route.params
  const ifOnTop = useIfOnTop()

  async function signIn(path: string, body: object) {
    const reply = await tryRequest(requestSignIn(path, body))
    const { data } = reply ?? {}
    if (reply?.resultCode === 0 && data) await ifOnTop(() => enterAccount(data, phoneNum))
    return reply
  }

  async function check(authCode: string) {
    // Without a password step, the validation request is itself the sign-in, so its reply has to
    // go through `requestSignIn`.
    const test = flow.password ? tryPost : signIn
    // For a signed-in user with an e-mail address, this sends only `email` and the code, while
    // `accountFields` would add the country code.
    const field = flow.validationFields ?? flow.accountFields
    const reply = await test(`${flow.path}/validate`, { ...field(phoneNum), authCode })
    if (!reply) return lan_str('home_no_network')
    if (reply.resultCode !== 0) {
      return flow.codeError ? lan_str(flow.codeError) : parserErrorCode(reply.resultCode)
    }
    const next = flow.password?.route
    if (next) ifOnTop(() => navigation.push(next, { phoneNum, smsCode: authCode }))
    return undefined
  }

  async function resend(empty: () => void) {
    const reply = await tryPost(flow.path, flow.accountFields(phoneNum))
    const isSent = reply?.resultCode === 0
    // Without a reply this is false, even for "any reply": the digits stay.
    const empties = flow.resendEmpties === 'success' ? isSent : !!reply && !!flow.resendEmpties
    if (empties) empty()
    if (!reply) showNoAnswer()
    else if (!isSent && flow.isSignedIn) showCloudError(reply.resultCode)
    return isSent
  }

  // True for both registrations and the sign-in by code.
  return <CodePage check={check} resend={resend} keepsTip={!flow.codeError && !flow.isSignedIn} />
}
