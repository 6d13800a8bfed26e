import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'

import { answered, parserErrorCode } from '@/app/cloud'
import { type ScreenProps } from '@/app/navigation'
import { enterAccount } from '@/app/sign-in/enterAccount'
import { requestSignIn } from '@/app/sign-in/loginReply'
import { lan_str } from '@/i18n'
import { Colors, Text, Type, UI, useIsOpen, useTimer } from '@/ui'

import { AccountPage } from './accountPage'
import { CODE_LENGTH, CodeField } from './codeField'
import { flowOf } from './flows'
import { ask } from './requests'
import { Resend } from './resend'

/** A digit too many, typed in haste, still stops the check. */
const CHECK_DELAY = 50

type EntryRoute =
  | 'PhoneRegisterVerifyCode'
  | 'EmailRegisterVerifyCode'
  | 'PhoneLoginVerifyCode'
  | 'ForgotPassVerifyCode'

/** Takes the code that was sent, and tests it as soon as it is whole. */
export function EnterCodeView({ route, navigation }: ScreenProps<EntryRoute>) {
  const flow = flowOf(route.name)
  const { phoneNum } = route.params
  const [code, setCode] = useState('')
  const [tip, setTip] = useState('')
  const isOpen = useIsOpen()
  const pause = useTimer()

  async function signIn(path: string, body: object) {
    const reply = await answered(requestSignIn(path, body))
    if (reply?.resultCode === 0 && reply.data) await enterAccount(reply.data, phoneNum)
    return reply
  }

  async function check(authCode: string) {
    Keyboard.dismiss()
    // The same words twice would look as if nothing had been tested.
    if (flow.codeError) setTip('')
    UI.Loading.show(lan_str('smart_loading'))
    const test = flow.password ? ask : signIn
    const reply = await test(`${flow.path}/validate`, { ...flow.field(phoneNum), authCode })
    const isAccepted = reply?.resultCode === 0
    UI.Loading.hide()
    if (!isOpen()) return

    if (isAccepted) {
      if (flow.password) navigation.push(flow.password.route, { phoneNum, smsCode: authCode })
      return
    }
    if (!reply) setTip(lan_str('home_no_network'))
    else setTip(flow.codeError ? lan_str(flow.codeError) : parserErrorCode(reply.resultCode))
    setCode('')
  }

  function enter(digits: string) {
    setCode(digits)
    pause.stop()
    if (digits.length === CODE_LENGTH) pause.start(() => void check(digits), CHECK_DELAY)
  }

  async function resend() {
    const reply = await ask(flow.path, flow.field(phoneNum))
    const isSent = reply?.resultCode === 0
    const empties = flow.resendEmpties === 'success' ? isSent : !!reply && !!flow.resendEmpties
    if (empties) setCode('')
    return isSent
  }

  return (
    <AccountPage title={lan_str('registered_Verification_code')}>
      <CodeField code={code} onChange={enter} />
      <View style={styles.row}>
        <Text style={styles.tip} role="alert">
          {tip}
        </Text>
        <Resend onResend={resend} />
      </View>
    </AccountPage>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 16, marginTop: 4 },
  tip: { ...Type.hint, flex: 1, marginTop: 13, color: Colors.red, lineHeight: 19 },
})
