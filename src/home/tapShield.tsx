import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useHasModal } from '@/ui'

/** As long as a double tap on what has closed may take. */
const UNSEEN = 300

/**
 * Lies on tiles and scenes while anything else does, and a moment longer: the second tap on a sheet's X, a
 * menu's entry or a caller's "Decline" must not open the door or run the scene that is below.
 */
export function TapShield() {
  const isFocused = useIsFocused()
  const isCovered = useHasModal() || !isFocused
  const [isUp, setUp] = useState(false)
  if (isCovered && !isUp) setUp(true)
  useEffect(() => {
    if (isCovered) return
    const timer = setTimeout(() => setUp(false), UNSEEN)
    return () => clearTimeout(timer)
  }, [isCovered])

  // A phone would leave out a view that draws nothing.
  return isUp ? <View collapsable={false} style={StyleSheet.absoluteFill} /> : null
}
