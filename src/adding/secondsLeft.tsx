import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'

import { measure } from '@/i18n'
import { Colors, Radius, Space, Text, Type } from '@/ui'

const until = (end: number) => Math.max(0, Math.ceil((end - Date.now()) / 1000))

/** Counts down to a moment by the clock: a phone stops the timers of an app that isn't in front. */
export function useSecondsLeft(end: number) {
  const [left, setLeft] = useState(() => until(end))
  useEffect(() => {
    const look = () => setLeft(until(end))
    look()
    if (!until(end)) return
    const timer = setInterval(() => {
      look()
      if (!until(end)) clearInterval(timer)
    }, 1000)
    return () => clearInterval(timer)
  }, [end])
  return left
}

/** How long a wait may still last. */
export const SecondsLeft = ({ children }: { children: number }) => (
  <Text role="timer" style={styles.badge}>
    {measure(children, 's')}
  </Text>
)

const styles = StyleSheet.create({
  badge: {
    ...Type.body,
    minWidth: 48,
    borderRadius: Radius.pill,
    padding: Space.s,
    color: Colors.greenText,
    backgroundColor: Colors.device_bg_out_Color,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
})
