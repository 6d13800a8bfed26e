import { useNavigation } from '@react-navigation/native'
import { useCallback, useLayoutEffect, useRef } from 'react'
import { Pressable, StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Text, Type } from '@/ui'

const TAPS = 7

/**
 * Number of taps on the title. Not component state, so that counting goes on when the page is
 * closed and opened again.
 */
let taps = 0

/**
 * Counts a tap on the title. Returns whether the logs will be sent with the feedback, which is the
 * case from the seventh tap on. Taps from earlier visits to the page count too, but after seven
 * taps the next visit starts again from 0.
 */
export function countTap(isOn: boolean) {
  if (taps >= TAPS && !isOn) taps = 0
  taps++
  return taps >= TAPS
}

/**
 * Header title with hidden gestures: seven taps attach the logs, a long press calls `onHold`.
 * Returns a function that tells whether the logs are attached.
 */
export function useTitleGestures(isRollback: boolean, onHold: () => void) {
  const navigation = useNavigation()
  const isOn = useRef(false)
  const hold = useRef(onHold)

  useLayoutEffect(() => {
    const text = lan_str(isRollback ? 'upgrade_submit_button' : 'mine_help_and_feedback')
    navigation.setOptions({
      title: text,
      headerTitle: () => (
        <Pressable
          onPress={() => {
            isOn.current = countTap(isOn.current)
          }}
          onLongPress={() => hold.current()}
        >
          <Text
            role="heading"
            numberOfLines={2}
            style={[styles.title, isRollback && styles.rollback]}
          >
            {text}
          </Text>
        </Pressable>
      ),
    })
  }, [isRollback, navigation])
  return useCallback(() => isOn.current, [])
}

const styles = StyleSheet.create({
  title: { ...Type.title, color: Colors.black, fontWeight: 'bold', textAlign: 'center' },
  rollback: { ...Type.row, fontWeight: '500' },
})
