import { useRef, useState } from 'react'
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, Radius, useTimer } from '@/ui'

/** How long (ms) the tick stays after an accepted press. */
const TICK_TIME = 2000

interface PressState {
  key: string
  isAccepted: boolean
}

const PressIndicator = ({ isAccepted }: Pick<PressState, 'isAccepted'>) => (
  <View
    role="status"
    aria-label={lan_str(isAccepted ? 'house_fulfill' : 'smart_loading')}
    style={styles.sign}
  >
    {isAccepted ? (
      <Image source={ImageRegistry.common.icon_svc_room_selected} style={styles.tick} />
    ) : (
      <ActivityIndicator size="small" color={Colors.green} style={styles.wait} />
    )}
  </View>
)

/**
 * Press feedback for devices that report no state: the last pressed key shows a spinner, then a
 * tick. Errors aren't shown here: the `send` callback has to do that.
 */
export function usePressFeedback() {
  const [lastPress, setLastPress] = useState<PressState>()
  const timer = useTimer()
  const lastPressId = useRef(0)

  return {
    /** Sends a press and shows its progress on the key. */
    async press(key: string, send: () => Promise<boolean>) {
      const pressId = ++lastPressId.current
      timer.stop()
      setLastPress({ key, isAccepted: false })
      const isAccepted = await send()
      if (pressId !== lastPressId.current) return
      setLastPress(isAccepted ? { key, isAccepted } : undefined)
      if (isAccepted) timer.start(() => setLastPress(undefined), TICK_TIME)
    },
    /** Whether the response to a press of this key is pending. */
    isPending: (key: string) => lastPress?.key === key && !lastPress.isAccepted,
    /** Spinner or tick to render on the key. */
    indicatorFor: (key: string) =>
      lastPress?.key === key && <PressIndicator isAccepted={lastPress.isAccepted} />,
  }
}

const styles = StyleSheet.create({
  sign: {
    position: 'absolute',
    top: 4,
    end: 4,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: Colors.white,
    pointerEvents: 'none',
  },
  tick: { width: 14, height: 14 },
  wait: { transform: [{ scale: 0.7 }] },
})
