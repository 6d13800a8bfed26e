import { useRef, useState } from 'react'
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, Radius, useTimer } from '@/ui'

/** How long (ms) the tick stays after an accepted press. */
const TICK_TIME = 2000

interface PressState {
  order: string
  isTaken: boolean
}

const PressIndicator = ({ isTaken }: Pick<PressState, 'isTaken'>) => (
  <View
    role="status"
    aria-label={lan_str(isTaken ? 'house_fulfill' : 'smart_loading')}
    style={styles.sign}
  >
    {isTaken ? (
      <Image source={ImageRegistry.common.icon_svc_room_selected} style={styles.tick} />
    ) : (
      <ActivityIndicator size="small" color={Colors.green} style={styles.wait} />
    )}
  </View>
)

/**
 * Press feedback for devices that report no state: the last pressed key shows a spinner, then a
 * tick. `send` shows its own errors.
 */
export function usePressFeedback() {
  const [news, setNews] = useState<PressState>()
  const timer = useTimer()
  const last = useRef(0)

  return {
    async give(order: string, send: () => Promise<boolean>) {
      const own = ++last.current
      timer.stop()
      setNews({ order, isTaken: false })
      const isTaken = await send()
      if (own !== last.current) return
      setNews(isTaken ? { order, isTaken } : undefined)
      if (isTaken) timer.start(() => setNews(undefined), TICK_TIME)
    },
    isOnItsWay: (order: string) => news?.order === order && !news.isTaken,
    /** Spinner or tick to render on the key. */
    signOf: (order: string) => news?.order === order && <PressIndicator isTaken={news.isTaken} />,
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
