import { useEffect, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'

import { isRTL, lan_str } from '@/i18n'
import { Colors, Text, Type, useBusy } from '@/ui'

const WAIT = 60
/** Without it a text that begins with a number and an "s" would run from left to right. */
const START = isRTL ? '\u200f' : ''

/** Counts by the clock: a phone stops the timers of an app that isn't in front. */
function useCountdown() {
  const [end, setEnd] = useState(() => Date.now() + WAIT * 1000)
  const [left, setLeft] = useState(WAIT)

  useEffect(() => {
    const timer = setInterval(() => {
      const seconds = Math.max(0, Math.round((end - Date.now()) / 1000))
      setLeft(seconds)
      if (seconds === 0) clearInterval(timer)
    }, 1000)
    return () => clearInterval(timer)
  }, [end])

  function restart() {
    setLeft(WAIT)
    setEnd(Date.now() + WAIT * 1000)
  }
  return { left, restart }
}

/** Offers another code once a minute; `onResend` tells whether one was sent. */
export function Resend({ onResend }: { onResend(): Promise<boolean> }) {
  const { left, restart } = useCountdown()
  const [isBusy, run] = useBusy()
  const isReady = left === 0
  const label = lan_str('registered_resend')

  async function resend() {
    if (await onResend()) restart()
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
        {isReady ? label.trim() : `${START}${left}s${label}`}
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
