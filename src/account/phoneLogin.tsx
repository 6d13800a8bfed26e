/*
 * Signs a user in with an account and a password. Submitting needs the user's agreement first,
 * then `registerTerminal` has to succeed, and only then is the digest of the password sent. A
 * rejection ends in `promptFor`, which either returns the next text for the prompt line or opens a
 * dialog. The fields start with the account and password that are saved in the store.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { tryRequest, md5Hex, parserErrorCode, showNoAnswer } from '@/app/cloud'
import { NavigationService, useIfOnTop } from '@/app/navigation'
import { enterAccount } from '@/app/sign-in/enterAccount'
import { requestSignIn } from '@/app/sign-in/loginReply'
import { registerTerminal } from '@/app/sign-in/terminal'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { Button, Colors, PasswordField, Pressable, Text, TextField, UI, useBusy } from '@/ui'

import { AccountPage, PromptLine } from './accountPage'
import { Agreement, showAgreementRequired } from './agreement'
import { passwordFields, isOffline } from './requests'
import {
  accountIn,
  filterSpaceKey,
  isEmail,
  isMobilePhone,
  isPasswordBasicRule,
} from './validators'
import { openRegistration } from './welcome'

const MAX_LENGTH = 16

interface Prompt {
  /**
   * An empty text means that there is nothing to report.
   */
  text: string
  offersRegistration?: boolean
}

/**
 * `phoneNum` may also be an e-mail address or empty. The next screen only uses it as the initial
 * text of its field.
 */
const resetPassword = (phoneNum: string) =>
  NavigationService.navigate('ForgotPassGetCode', { phoneNum })

function offerReset(account: string) {
  new UI.Dialog({
    title: lan_str('log_in_retrieve_password'),
    bodyText: lan_str('log_in_retrieve_password_hint'),
    cancelLabelText: lan_str('app_cancel'),
    confirmLabelText: lan_str('log_in_retrieve_password'),
    // Passes on the account that was rejected, so the user doesn't have to type it again.
    confirmCallback: () => resetPassword(account),
  }).open()
}

function showAccountLocked() {
  new UI.Dialog({
    title: lan_str('log_in_hint'),
    bodyText: lan_str('log_in_account_lockout'),
    cancelLabelText: '',
    confirmLabelText: lan_str('app_determine'),
  }).open()
}

/**
 * Error text for a rejected sign-in. `undefined` if a dialog was opened instead; the previous error
 * text then stays visible.
 */
function promptFor(resultCode: number, account: string): Prompt | undefined {
  switch (resultCode) {
    case 2000002:
      // The sign-in button only needs a non-empty account, so malformed ones reach the cloud too.
      // They get a hint about the format here instead of the link to the registration.
      return isEmail(account) || isMobilePhone(account)
        ? { text: lan_str('log_in_no_user'), offersRegistration: true }
        : { text: lan_str('log_in_phonenumber_email') }
    case 2000027:
      offerReset(account)
      return undefined
    case 2000028:
      showAccountLocked()
      return undefined
    default:
      return { text: parserErrorCode(resultCode) }
  }
}

/** Signs a user in with a phone number or an e-mail address and the password. */
export function PhoneLoginView() {
  // Read once, on the first render. Later changes of the store therefore don't overwrite what the
  // user is typing.
  const [remembered] = useState(() => store.getState().userStore.userinfo)
  const [account, setAccount] = useState(remembered.user ?? '')
  const [password, setPassword] = useState(remembered.pass ?? '')
  // Only a password that was typed on this screen can be revealed, not a saved one.
  const [isOwnPassword, setOwnPassword] = useState(!remembered.pass)
  const [prompt, setPrompt] = useState<Prompt>({ text: '' })
  const [isAgreed, setAgreed] = useState(false)
  const [isBusy, run] = useBusy()
  const ifOnTop = useIfOnTop()

  async function enter() {
    // Not awaited, so that the request starts at once. The prompt may have changed by the time the
    // answer arrives, hence the update from the old value.
    void isOffline().then((offline) => {
      if (offline) setPrompt((old) => ({ ...old, text: lan_str('log_in_no_network_2') }))
    })
    const path = '/sso/iot/v7/user/login/phone_email'
    // The cloud gets the MD5 digest, whereas `enterAccount` below gets the password as typed.
    const reply = await tryRequest(requestSignIn(path, passwordFields(account, md5Hex(password))))
    if (!reply) return showNoAnswer()
    const { resultCode, data } = reply
    // Success takes both code 0 and data. Code 0 without data goes to the default case of
    // `promptFor`.
    if (resultCode !== 0 || !data) setPrompt((old) => promptFor(resultCode, account) ?? old)
    else await ifOnTop(() => enterAccount(data, account, password))
  }

  async function signIn() {
    // `enter` depends on this step: if it yields false, no sign-in request is sent.
    if (await registerTerminal()) await enter()
  }

  const isReady = !!account && isPasswordBasicRule(password)
  // The button stays enabled without the agreement, so that a tap can tell the user what is
  // missing.
  const submit = () => (isAgreed ? void run(signIn) : showAgreementRequired())

  return (
    <AccountPage title={lan_str('welcome_page_log_in')}>
      <TextField
        value={account}
        onChangeText={(text) => setAccount(accountIn(text))}
        placeholder={lan_str('log_in_phone_number_email')}
        textContentType="username"
      />
      <PasswordField
        value={password}
        canReveal={isOwnPassword}
        onChangeText={(text) => {
          // Not `maxLength` on the field: that would cut a pasted text before its spaces are
          // removed.
          const typed = filterSpaceKey(text).slice(0, MAX_LENGTH)
          setPassword(typed)
          // Only an emptied field makes the password the user's own. After deleting just one
          // character of a saved password, the rest would still be readable if it could be
          // revealed.
          if (!typed) setOwnPassword(true)
        }}
        placeholder={lan_str('log_in_password')}
        onSubmitEditing={() => isReady && submit()}
      />
      <PromptLine>
        {prompt.text}
        {prompt.offersRegistration && (
          <Text role="link" style={styles.link} onPress={() => openRegistration()}>
            {lan_str('log_in_to_registration')}
          </Text>
        )}
      </PromptLine>
      <Agreement isAgreed={isAgreed} onChange={setAgreed} />
      <Button
        label={lan_str('welcome_page_log_in')}
        disabled={!isReady}
        busy={isBusy}
        style={styles.button}
        onPress={submit}
      />
      <View style={styles.footer}>
        <Pressable
          role="link"
          style={styles.footerLink}
          onPress={() => NavigationService.navigate('PhoneLoginGetCode')}
        >
          <Text style={styles.link}>{lan_str('log_in_verification_code')}</Text>
        </Pressable>
        <Pressable role="link" style={styles.footerLink} onPress={() => resetPassword(account)}>
          <Text style={styles.link}>{lan_str('log_in_retrieve_password')}</Text>
        </Pressable>
      </View>
    </AccountPage>
  )
}

const styles = StyleSheet.create({
  button: { marginTop: 14 },
  link: { color: Colors.greenText },
  footer: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 16 },
  footerLink: { minHeight: 44, justifyContent: 'center', maxWidth: '48%' },
})
