/*
 * Asks the cloud to send a code to the typed account, then opens the flow's screen to enter it.
 * The flow, found by route name, supplies the texts, the request fields and the checks. `submit`
 * tests the agreement and the format, `requestCode` sends the request, and `showRejection` chooses
 * between prompt, dialog and toast.
 */
import { useState } from 'react'
import { Keyboard, StyleSheet } from 'react-native'

import { parserErrorCode, showNoAnswer } from '@/app/cloud'
import { useIfOnTop, type ScreenProps } from '@/app/navigation'
import { registerTerminal } from '@/app/sign-in/terminal'
import { lan_str } from '@/i18n'
import { Button, TextField, UI, useBusy } from '@/ui'

import { AccountPage, PromptLine } from './accountPage'
import { Agreement, showAgreementRequired } from './agreement'
import { flowOf } from './flows'
import { tryPost, isOffline } from './requests'
import { accountIn, isEmail, isMobilePhone } from './validators'

const EXISTS = 2000001
const UNKNOWN = 2000002

type RequestRoute =
  | 'PhoneRegisterGetCode'
  | 'EmailRegisterGetCode'
  | 'PhoneLoginGetCode'
  | 'ForgotPassGetCode'
  | 'Mine_ChangePassword'

/** Screen that sends a verification code to a phone number or an e-mail address. */
export function RequestCodeView({ route, navigation }: ScreenProps<RequestRoute>) {
  const flow = flowOf(route.name)
  // Only the route for a forgotten password can bring an account along; the others start with an
  // empty field.
  const [account, setAccount] = useState(route.params?.phoneNum ?? '')
  const [prompt, setPrompt] = useState('')
  const [isAgreed, setAgreed] = useState(false)
  const [isBusy, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const isComplete = flow.isComplete(account)

  // The outcome depends on the flow as well as the code. For example, 2000001 opens a dialog in a
  // registration but a toast in the sign-in by code, which has no `existing`.
  function showRejection(resultCode: number) {
    if (flow.isSignedIn) {
      setPrompt(parserErrorCode(resultCode))
    } else if (resultCode === EXISTS && flow.existing) {
      new UI.Dialog({
        title: lan_str(flow.existing.title),
        bodyText: lan_str(flow.existing.bodyText),
        cancelLabelText: lan_str('app_cancel'),
        confirmLabelText: lan_str('registered_goto_log_in'),
        confirmCallback: () => navigation.push('PhoneLogin'),
      }).open()
    } else if (resultCode === UNKNOWN && flow.hasPrompt) {
      setPrompt(lan_str('log_in_no_account_2'))
    } else {
      UI.Toast(parserErrorCode(resultCode), 2000, true, 'bottom')
    }
  }

  async function requestCode() {
    if (!flow.isSignedIn && !(await registerTerminal())) return
    const reply = await tryPost(flow.path, flow.accountFields(account))
    if (!reply) return showNoAnswer()
    ifOnTop(() => {
      // `phoneNum` carries the account as typed, even if it is an e-mail address.
      if (reply.resultCode === 0) navigation.push(flow.entryRoute, { phoneNum: account })
      else showRejection(reply.resultCode)
    })
  }

  function submit() {
    if (flow.needsAgreement && !isAgreed) return showAgreementRequired()
    // Needed although the button waits for `isComplete`: for a forgotten password, six characters
    // such as "abcdef" are enough to enable it.
    if (!isMobilePhone(account) && !isEmail(account)) {
      return UI.Toast(lan_str('log_in_enter_account'), 3000)
    }
    Keyboard.dismiss()
    if (flow.hasPrompt) {
      // Runs beside the request, so the offline hint can appear before the request has ended.
      void isOffline().then((offline) => offline && setPrompt(lan_str('log_in_no_network_2')))
    }
    void run(requestCode)
  }

  return (
    <AccountPage title={lan_str(flow.title)}>
      <TextField
        value={account}
        onChangeText={(text) => setAccount(accountIn(text))}
        placeholder={lan_str(flow.placeholder)}
        textContentType="username"
        editable={!isBusy}
        onSubmitEditing={() => isComplete && submit()}
      />
      <PromptLine>{prompt}</PromptLine>
      {flow.needsAgreement && <Agreement isAgreed={isAgreed} onChange={setAgreed} />}
      <Button
        label={lan_str('registered_get_verification_code')}
        disabled={!isComplete}
        busy={isBusy}
        style={styles.button}
        onPress={submit}
      />
    </AccountPage>
  )
}

const styles = StyleSheet.create({ button: { marginTop: 14 } })
