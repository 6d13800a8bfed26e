import { type ReactNode, type Ref } from 'react'
import { Platform, Pressable as Plain, StyleSheet, View, type PressableProps } from 'react-native'

interface Props extends PressableProps {
  ref?: Ref<View>
  children?: ReactNode
}

/** Browsers know no `hitSlop`: there a clear view reaches as far. */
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

/** What is pressed. It fades under the finger, unless its style answers to `pressed` by itself. */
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
