import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Text, Type, UI, useIsMounted, useTimer } from '@/ui'

import { AccountPage } from './accountPage'
import { CODE_LENGTH, CodeField } from './codeField'
import { Resend } from './resend'

/**
 * Delay in ms before a complete code is checked. If the user types another digit in that time, the
 * check is cancelled.
 */
const CHECK_DELAY = 50

interface CodePageProps {
  /**
   * Checks a complete code. Returns the error text, or `undefined` if the code was accepted and the
   * next screen opens.
   */
  check(code: string): Promise<string | undefined>
  /**
   * Sends another verification code to the user. Resolves to true if the code was sent. May call
   * `empty` to clear the typed digits.
   */
  resend(empty: () => void): Promise<boolean>
  /** Keeps the previous error message visible while the next code is checked. */
  keepsTip?: boolean
}

/** Screen to enter a verification code, which is checked as soon as it is complete. */
export function CodePage({ check, resend, keepsTip }: CodePageProps) {
  const [code, setCode] = useState('')
  const [tip, setTip] = useState('')
  const isOpen = useIsMounted()
  const pause = useTimer()
  // Resets the form when the user comes back from the next screen.
  useFocusEffect(
    useCallback(() => {
      setCode('')
      setTip('')
    }, []),
  )

  async function submit(whole: string) {
    // Hides the old error during the check. Otherwise nothing would change on the screen if the new
    // code fails with the same error.
    if (!keepsTip) setTip('')
    const problem = await UI.Loading.during(() => check(whole), lan_str('smart_loading'))
    if (problem === undefined || !isOpen()) return
    setTip(problem)
    setCode('')
  }

  function enter(digits: string) {
    setCode(digits)
    pause.stop()
    if (digits.length === CODE_LENGTH) pause.start(() => void submit(digits), CHECK_DELAY)
  }

  async function sendAnother() {
    const isSent = await resend(() => setCode(''))
    // Clears the old error, which belonged to the previous code.
    if (isSent) setTip('')
    return isSent
  }

  return (
    <AccountPage title={lan_str('registered_Verification_code')}>
      <CodeField code={code} onChange={enter} />
      <View style={styles.row}>
        <Text style={styles.tip} role="alert">
          {tip}
        </Text>
        <Resend onResend={sendAnother} />
      </View>
    </AccountPage>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 16, marginTop: 4 },
  tip: { ...Type.hint, flex: 1, marginTop: 13, color: Colors.red, lineHeight: 19 },
})
