import { useEffect, useEffectEvent, useRef, type RefObject } from 'react'
import { Image, Platform, Pressable, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'

import { Colors } from './colors'
import { Directed } from './directed'
import { ImageRegistry } from './pictures'
import { Radius, Space } from './sizes'
import { Text } from './text'

const MAX_DIGITS = 9
const keys = ['1', '2', '3', '4', '5', '6', '7', '8', '9', 'C', '0', 'last']

const add = (digit: string) => (typed: string) =>
  typed.length < MAX_DIGITS ? typed + digit : typed
const removeLast = (typed: string) => typed.slice(0, -1)
const clear = () => ''

interface KeypadProps {
  /** Pass the state setter of the typed digits: it is called with an updater function. */
  onChange(edit: (typed: string) => string): void
  /**
   * Called by Enter and by the bottom right key, which then shows a tick. Without `onConfirm`, this
   * key deletes the last typed digit.
   */
  onConfirm?(): void
  disabled?: boolean
}

/** Lets the user type the digits on a keyboard in browsers, unless a modal covers the keypad. */
function useTyping(view: RefObject<View | null>, press: (key: string) => void) {
  const type = useEffectEvent((event: KeyboardEvent) => {
    if ((view.current as unknown as HTMLElement | null)?.closest('[inert]')) return
    const isOnButton = (event.target as HTMLElement).closest('[role=button]')
    if (/^\d$/.test(event.key)) press(event.key)
    else if (event.key === 'Backspace') press('Backspace')
    else if (event.key === 'Enter' && !isOnButton) press('Enter')
  })
  useEffect(() => {
    if (Platform.OS !== 'web') return
    window.addEventListener('keydown', type)
    return () => window.removeEventListener('keydown', type)
  }, [])
}

/** Numeric keypad for a passcode. */
export function Keypad({ onChange, onConfirm, disabled }: KeypadProps) {
  function press(key: string) {
    if (disabled) return
    if (key === 'Enter' || (key === 'last' && onConfirm)) onConfirm?.()
    else if (key === 'C') onChange(clear)
    else onChange(/\d/.test(key) ? add(key) : removeLast)
  }
  const view = useRef<View>(null)
  useTyping(view, press)

  const last = onConfirm
    ? { label: lan_str('app_determine'), picture: ImageRegistry.deviceIcon.icon_checkIcon }
    : { label: lan_str('message_delete'), picture: ImageRegistry.common.common_icon_del }
  const labels: Record<string, string> = { C: lan_str('smart_delete_2'), last: last.label }

  return (
    // Left to right also in RTL: the digits keep their positions.
    <Directed ref={view} to="ltr" style={[styles.keys, disabled && styles.resting]}>
      {keys.map((key) => (
        <View key={key} style={styles.cell}>
          <Pressable
            role="button"
            aria-label={labels[key] ?? key}
            disabled={disabled}
            style={({ pressed }) => [styles.key, pressed && styles.pressed]}
            onPress={() => press(key)}
          >
            {key === 'last' ? (
              <Image source={last.picture} style={styles.picture} resizeMode="contain" />
            ) : (
              <Text style={styles.digit}>{key}</Text>
            )}
          </Pressable>
        </View>
      ))}
    </Directed>
  )
}

/** One dot for each typed digit; the digits themselves are never shown. */
export const PasscodeDots = ({ count }: { count: number }) => (
  <View role="status" aria-label={String(count)} style={styles.dots}>
    {Array.from({ length: count }, (_, index) => (
      <View key={index} style={styles.dot} />
    ))}
  </View>
)

const styles = StyleSheet.create({
  keys: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: Space.s },
  resting: { opacity: 0.4 },
  cell: { width: '33.33%', padding: Space.xs },
  key: {
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.tile,
    backgroundColor: Colors.grayBgColor,
  },
  pressed: { backgroundColor: Colors.classBgColor },
  digit: { fontSize: 24, fontWeight: '500' },
  picture: { width: 26, height: 26 },
  dots: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.m,
  },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: Colors.twoFsColor },
})
