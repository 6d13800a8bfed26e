import { createContext, useEffect, useRef, type ReactNode } from 'react'
import {
  I18nManager,
  Platform,
  Pressable,
  StyleSheet,
  View,
  type AccessibilityActionEvent,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import ReanimatedSwipeable, {
  type SwipeableMethods,
} from 'react-native-gesture-handler/ReanimatedSwipeable'

import { isRTL } from '@/i18n'

import { Colors } from '../colors'
import { Directed } from '../directed'
import { shieldLastPress } from '../doubleTapShield'
import { FittingText } from '../fittingText'
import { Type } from '../sizes'
import { swallowClick } from '../swallowClick'
import { useTimer } from '../useTimer'

export interface SwipeAction {
  label: string
  onPress(): void
  color?: string
  width?: number
}

interface SwipeRowProps {
  /** Name of the entry, for the accessibility labels of its actions. */
  name: string
  actions: SwipeAction[]
  /** Milliseconds after which an open row closes by itself. */
  closesAfter?: number
  /** False turns the swipe actions off. */
  enabled?: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

export type SwipeProps = Pick<
  PressableProps,
  'onLongPress' | 'accessibilityActions' | 'onAccessibilityAction'
>

/**
 * Passes the swipe actions to the `Row` inside, for users who can't swipe: as accessibility
 * actions, and as a long press that opens the row.
 */
export const SwipePropsContext = createContext<SwipeProps>({})

/**
 * Moves the swipe actions after the row in the DOM. Gesture Handler puts them before it, so that
 * screen readers and the Tab key would reach them first.
 */
function moveToEnd(actions: View | null) {
  const layer = Platform.OS === 'web' && (actions as unknown as HTMLElement | null)?.parentElement
  if (layer) layer.parentElement?.append(layer)
}

/**
 * Whether an action got the focus by keyboard, which opens the row. If a closing dialog returns the
 * focus to the action, the row stays closed.
 */
const isByKeyboard = ({ target }: { target: unknown }) =>
  Platform.OS !== 'web' || (target as HTMLElement).matches(':focus-visible')

/**
 * In RTL the actions are in the swipeable's left panel. On Android the transparent right panel
 * covers them and takes their touches, so the right panel gets the same buttons, invisible.
 */
const isLeftCovered = isRTL && Platform.OS === 'android'

let opened: SwipeableMethods | undefined

/** Closes the row whose actions are open; lists call it when they are scrolled. */
export const closeSwipedRow = () => opened?.close()

/**
 * Row that is swiped to show actions at its end. A long press opens it as well, and so does an
 * action that gets the keyboard focus. Only one row is open at a time.
 */
export function SwipeRow({
  name,
  actions,
  closesAfter,
  enabled = true,
  style,
  children,
}: SwipeRowProps) {
  const row = useRef<SwipeableMethods>(null)
  const timer = useTimer()
  const open = () => (isRTL ? row.current?.openLeft() : row.current?.openRight())

  function claim() {
    if (opened !== row.current) opened?.close()
    opened = row.current ?? undefined
  }
  function release() {
    timer.stop()
    if (opened === row.current) opened = undefined
  }
  useEffect(() => {
    const own = row.current
    return () => {
      if (opened === own) opened = undefined
    }
  }, [])

  const act = ({ onPress }: SwipeAction) => {
    row.current?.close()
    // The action may remove this row, and the next one then moves up under the finger: keep the
    // second tap of a double tap from pressing it.
    shieldLastPress()
    onPress()
  }
  const swipeProps: SwipeProps = {
    onLongPress: open,
    accessibilityActions: actions.map(({ label }) => ({ name: label, label })),
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => {
      const action = actions.find(({ label }) => label === nativeEvent.actionName)
      if (action) act(action)
    },
  }

  const buttons = (position?: ViewStyle) => (
    <Directed
      ref={moveToEnd}
      // Hidden from screen readers on phones, where the row itself has the accessibility actions.
      aria-hidden={Platform.OS !== 'web' || undefined}
      style={[styles.actions, position]}
    >
      {actions.map((action) => (
        <Pressable
          key={action.label}
          role="button"
          aria-label={`${action.label} ${name}`}
          style={({ pressed }) => [
            styles.action,
            { width: action.width ?? 90, backgroundColor: action.color ?? Colors.red },
            pressed && styles.pressed,
          ]}
          onFocus={(event) => isByKeyboard(event) && open()}
          onBlur={() => row.current?.close()}
          onPress={() => act(action)}
        >
          <FittingText style={styles.label} numberOfLines={2}>
            {action.label}
          </FittingText>
        </Pressable>
      ))}
    </Directed>
  )

  if (!enabled || !actions.length) return <View style={style}>{children}</View>
  return (
    // Gesture Handler decides by `I18nManager.isRTL` where left and right are. This flag can differ
    // from the app's direction: on Android it is false even in Arabic, as React Native checks the
    // wrong locale there.
    <Directed to={I18nManager.isRTL ? 'rtl' : 'ltr'} style={style}>
      <ReanimatedSwipeable
        ref={row}
        overshootFriction={8}
        childrenContainerStyle={styles.above}
        {...{ [isRTL ? 'renderLeftActions' : 'renderRightActions']: () => buttons() }}
        {...(isLeftCovered && { renderRightActions: () => buttons(styles.overLeft) })}
        onSwipeableOpenStartDrag={claim}
        onSwipeableWillOpen={() => {
          claim()
          swallowClick()
        }}
        onSwipeableOpen={() => closesAfter && timer.start(() => row.current?.close(), closesAfter)}
        onSwipeableWillClose={() => {
          release()
          swallowClick()
        }}
      >
        <Directed>
          <SwipePropsContext value={swipeProps}>{children}</SwipePropsContext>
        </Directed>
      </ReanimatedSwipeable>
    </Directed>
  )
}

const styles = StyleSheet.create({
  above: { zIndex: 1 },
  actions: { flexDirection: 'row' },
  overLeft: { position: 'absolute', top: 0, bottom: 0, [I18nManager.isRTL ? 'end' : 'start']: 0 },
  // Narrow padding, as long words need the width.
  action: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 2 },
  pressed: { opacity: 0.8 },
  label: { ...Type.body, color: Colors.white, textAlign: 'center' },
})
