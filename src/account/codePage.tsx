import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Text, Type, UI, useIsMounted, useTimer } from '@/ui'

import { AccountPage } from './accountPage'
import { CODE_LENGTH, CodeField } from './codeField'
import { Resend } from './resend'

/** A digit too many, typed in haste, still stops the check. */
const CHECK_DELAY = 50

interface CodePageProps {
  /** Tests a whole code. Gives what is wrong with it, or nothing when the next page opens. */
  check(code: string): Promise<string | undefined>
  /** Has another code sent and tells whether it was; `empty` takes the typed digits away. */
  resend(empty: () => void): Promise<boolean>
  /** What was wrong with the last code stays in sight while the next one is tested. */
  keepsTip?: boolean
}

/** Takes a code that was sent, and tests it as soon as it is whole. */
export function CodePage({ check, resend, keepsTip }: CodePageProps) {
  const [code, setCode] = useState('')
  const [tip, setTip] = useState('')
  const isOpen = useIsMounted()
  const pause = useTimer()
  // Whoever comes back from the next page starts anew.
  useFocusEffect(
    useCallback(() => {
      setCode('')
      setTip('')
    }, []),
  )

  async function submit(whole: string) {
    // The same words twice would look as if nothing had been tested.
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
    // What was wrong with the former code says nothing of the new one.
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
