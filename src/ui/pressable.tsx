import { type ReactNode, type Ref } from 'react'
import { Platform, Pressable as Plain, StyleSheet, View, type PressableProps } from 'react-native'

interface Props extends PressableProps {
  ref?: Ref<View>
  children?: ReactNode
}

/** `hitSlop` for browsers, which don't support it: a transparent view that enlarges the hit area. */
const HitSlopArea = ({ by }: { by: NonNullable<PressableProps['hitSlop']> }) => {
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof by === 'number' ? { top: by, right: by, bottom: by, left: by } : by
  return (
    <View
      style={{ position: 'absolute', top: -top, right: -right, bottom: -bottom, left: -left }}
    />
  )
}

/**
 * `Pressable` that fades while it is pressed, unless its `style` is a function and handles
 * `pressed` itself.
 */
export const Pressable = ({ style, hitSlop, children, ...press }: Props) => (
  <Plain
    {...press}
    hitSlop={hitSlop}
    style={
      typeof style === 'function' ? style : ({ pressed }) => [style, pressed && styles.pressed]
    }
  >
    {Platform.OS === 'web' && !!hitSlop && <HitSlopArea by={hitSlop} />}
    {children}
  </Plain>
)

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } })
