import { useRef, useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'

import { tryRequest, md5Hex, parserErrorCode, showNoAnswer } from '@/app/cloud'
import { NavigationService, useIfOnTop, type ScreenProps } from '@/app/navigation'
import { enterNewAccount } from '@/app/sign-in/enterAccount'
import { requestSignIn } from '@/app/sign-in/loginReply'
import { clearSession } from '@/app/sign-in/signOut'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { Button, Colors, PasswordField, Text, Type, UI, useBusy } from '@/ui'

import { AccountPage } from './accountPage'
import { flowOf } from './flows'
import { passwordFields, tryPost } from './requests'
import { checkPasswordStrength, filterSpaceKey } from './validators'

const EXISTS = 2000001

const grades = [
  'registered_password_strength_3',
  'registered_password_strength_2',
  'registered_password_strength_1',
] as const

/** Shows the rules for a password, and a meter for the strength of the typed password. */
function Strength({ grade }: { grade: number }) {
  const name = grades[grade]
  return (
    <View style={styles.strength}>
      <Text style={styles.hint}>{lan_str('registered_8_16_password')}</Text>
      <View style={styles.meter}>
        <Text style={styles.grade} role="status">
          {name
            ? lan_str('registered_password_strength') + lan_str(name)
            : lan_str('log_in_password_format_incorrect')}
        </Text>
        <View style={styles.bars}>
          {grades.map((_, index) => (
            <View key={index} style={[styles.bar, index <= grade && styles.lit]} />
          ))}
        </View>
      </View>
    </View>
  )
}

const showError = (resultCode: number, time?: number) =>
  UI.Toast(parserErrorCode(resultCode), time, true, 'bottom')

/**
 * Confirms in a toast that the password was changed. After the change, the user has to sign in,
 * which would look like a failure without this toast.
 */
const showPasswordChanged = () => UI.Toast(lan_str('smart_set_success'), 3000, true, 'bottom')

type PasswordRoute =
  'PhoneRegisterSetPass' | 'EmailRegisterSetPass' | 'ForgotPassSetPass' | 'Mine_ChangePwdSetPwd'

/** Sets the password of an account. After a registration, the user is signed in at once. */
export function SetPasswordView({ route, navigation }: ScreenProps<PasswordRoute>) {
  const { accountFields, isSignedIn, password: step } = flowOf(route.name)
  const { phoneNum, smsCode } = route.params
  const [password, setPassword] = useState('')
  const [isBusy, run] = useBusy()
  const [isRegistered, setRegistered] = useState(false)
  /**
   * Digest of the password in a request that timed out. If a retry with the same password is
   * rejected with `EXISTS`, the request that timed out has created the account.
   */
  const timedOutDigest = useRef('')
  const ifOnTop = useIfOnTop()
  const grade = checkPasswordStrength(password)
  if (!step) return null
  const { title, path, isRegistration, toastTime, signInToastTime } = step

  function requestEntry(digest: string) {
    const path = '/sso/iot/v7/user/login/phone_email'
    const body = isRegistration
      ? { ...accountFields(phoneNum), password: digest }
      : passwordFields(phoneNum, digest)
    return tryRequest(requestSignIn(path, body))
  }

  async function save(digest: string) {
    const reply = await tryPost(path, {
      ...(step?.accountFields ?? accountFields)(phoneNum),
      authCode: smsCode,
      password: digest,
      ...(isRegistration && { mqttSsl: '1' }),
    })
    if (reply?.resultCode === 0) return true
    if (!reply) timedOutDigest.current = digest
    if (timedOutDigest.current === digest) {
      // A request with this password has timed out, but may have succeeded nevertheless. A
      // registration has succeeded if the account exists now. A password change has succeeded if
      // the user can sign in with the new password.
      if (isRegistration && reply?.resultCode === EXISTS) return true
      if (!isRegistration && (await requestEntry(digest))?.resultCode === 0) return true
    }
    if (reply) showError(reply.resultCode, toastTime)
    else showNoAnswer()
    return false
  }

  async function signIn(digest: string) {
    const reply = await requestEntry(digest)
    if (!reply) return showNoAnswer()
    const { resultCode, data } = reply
    if (resultCode === 0 && data) await ifOnTop(() => enterNewAccount(data, phoneNum, password))
    else showError(resultCode, signInToastTime)
  }

  async function submit() {
    Keyboard.dismiss()
    const digest = md5Hex(password)
    // Creates a new account only once: if the account was created but signing in failed, the next
    // attempt only signs in.
    if (!isRegistered && !(await save(digest))) return
    if (isRegistration) {
      setRegistered(true)
      await signIn(digest)
    } else if (isSignedIn) {
      // Ends the session in the app too: the cloud has already ended all sessions that used the old
      // password.
      clearSession({ user: store.getState().userStore.userinfo.user })
      NavigationService.navigate('PhoneLogin')
      showPasswordChanged()
    } else {
      ifOnTop(navigation.popToTop)
      showPasswordChanged()
    }
  }

  return (
    <AccountPage title={lan_str(title)}>
      <PasswordField
        value={password}
        textContentType="newPassword"
        onChangeText={(text) => setPassword(filterSpaceKey(text))}
        placeholder={lan_str('log_in_password')}
        canReveal={!!isRegistration}
        editable={!isBusy && !isRegistered}
        autoComplete="new-password"
        onSubmitEditing={() => grade >= 0 && void run(submit)}
      />
      <Strength grade={grade} />
      <Button
        label={lan_str('app_determine')}
        disabled={grade < 0}
        busy={isBusy}
        onPress={() => void run(submit)}
      />
    </AccountPage>
  )
}

const styles = StyleSheet.create({
  strength: { flexDirection: 'row', gap: 16, marginTop: 12, marginBottom: 28 },
  hint: { ...Type.hint, flex: 1, color: Colors.orangeText, lineHeight: 18 },
  meter: { alignItems: 'flex-end', gap: 6 },
  grade: { ...Type.hint, color: Colors.threeFsColor, lineHeight: 18 },
  bars: { flexDirection: 'row', gap: 4 },
  bar: { width: 28, height: 4, borderRadius: 2, backgroundColor: Colors.littleGray },
  lit: { backgroundColor: Colors.green },
})
