import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'

import { isRTL, lan_str } from '@/i18n'
import { Colors, Text, Type, useBusy, useSecondsLeft } from '@/ui'

const WAIT = 60_000
/**
 * Right-to-left mark before the countdown ("42s …"): without it, a text that begins with a number
 * and a Latin letter would be laid out from left to right.
 */
const RTL_MARK = isRTL ? '\u200f' : ''

/**
 * Button that sends another verification code, at most once a minute. `onResend` resolves to true
 * if a code was sent.
 */
export function Resend({ onResend }: { onResend(): Promise<boolean> }) {
  const [end, setEnd] = useState(() => Date.now() + WAIT)
  const left = useSecondsLeft(end)
  const [isBusy, run] = useBusy()
  const isReady = left === 0
  const label = lan_str('registered_resend')

  async function resend() {
    if (await onResend()) setEnd(Date.now() + WAIT)
  }

  return (
    <Pressable
      role="button"
      disabled={!isReady || isBusy}
      aria-busy={isBusy}
      style={({ pressed }) => [styles.button, (pressed || isBusy) && styles.pressed]}
      onPress={() => void run(resend)}
    >
      <Text style={[styles.label, isReady && styles.ready]}>
        {isReady ? label.trim() : `${RTL_MARK}${left}s${label}`}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { minHeight: 44, justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  label: { ...Type.body, color: Colors.faintText, fontVariant: ['tabular-nums'] },
  ready: { color: Colors.greenText },
})
