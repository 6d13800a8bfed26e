import { useRef, useState, type ReactNode } from 'react'
import {
  ActivityIndicator,
  type GestureResponderEvent,
  StyleSheet,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { Colors } from '../colors'
import { Shadow } from '../sizes'

import { type RefresherProps } from './refresher'

const SIZE = 40
/**
 * `FAR_ENOUGH` is the pull distance that triggers a refresh, and `REST` the position of the spinner
 * during the refresh.
 */
const FAR_ENOUGH = 100
const REST = 60

interface Props extends RefresherProps {
  /** The scroll view of the list, which is rendered inside its refresh control. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/**
 * Pull to refresh for browsers, which have no `RefreshControl`: a spinner follows the finger, and
 * turns while the list loads.
 */
export function Refresher({ refreshing, onRefresh, children, style }: Props) {
  const container = useRef<View>(null)
  const start = useRef<number>(undefined)
  const [pulled, setPulled] = useState(0)

  const touches = {
    onTouchStart({ nativeEvent }: GestureResponderEvent) {
      const list = (container.current as unknown as HTMLElement | null)?.firstElementChild
      const isAtTop = !list?.scrollTop
      start.current = isAtTop && !refreshing ? nativeEvent.touches[0]?.pageY : undefined
    },
    onTouchMove({ nativeEvent }: GestureResponderEvent) {
      const finger = nativeEvent.touches[0]
      if (start.current === undefined || !finger) return
      setPulled(Math.max(0, Math.min(finger.pageY - start.current, FAR_ENOUGH)))
    },
    onTouchEnd() {
      if (pulled === FAR_ENOUGH) onRefresh()
      setPulled(0)
    },
    onTouchCancel: () => setPulled(0),
  }

  const progress = refreshing ? 1 : pulled / FAR_ENOUGH
  return (
    <View ref={container} {...touches} style={[style, styles.container]}>
      {children}
      {progress > 0 && (
        <View
          style={[
            styles.sign,
            { opacity: progress, transform: [{ translateY: progress * REST - SIZE }] },
          ]}
        >
          <ActivityIndicator color={Colors.green} animating={refreshing} hidesWhenStopped={false} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  container: { overflow: 'hidden' },
  sign: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    backgroundColor: Colors.white,
    ...Shadow.card,
  },
})
