/*
 * In browsers, shows a bar near the bottom of the page with the shortcuts of the element that has
 * the keyboard focus. A `focusin` listener on the document reads them from the element's data
 * attributes and keeps the text in state. `focusout` empties that state, which removes the bar.
 */
import { useEffect, useState } from 'react'
import { Platform, StyleSheet, View } from 'react-native'

import { listText } from '@/i18n'
import { Colors } from '@/ui/colors'
import { Radius, Space, Type } from '@/ui/sizes'
import { Text } from '@/ui/text'

/** Keyboard shortcuts: for a long press, and for moving an entry of a `SortableList`. */
const [HOLD, MOVE] = ['Shift+F10', 'Alt+↑↓']

/**
 * `data-held` must be on the focused element itself, while `data-order` may also be on an
 * ancestor. With `data-held="Rename"`, the first part is `Shift+F10: Rename`.
 */
function hintsOf(element: HTMLElement) {
  const { held } = element.dataset
  const order = element.closest<HTMLElement>('[data-order]')?.dataset.order
  return listText([held && `${HOLD}: ${held}`, order && `${MOVE}: ${order}`])
}

/**
 * In browsers: shows the keyboard shortcuts of the focused element, if it can be long-pressed or
 * moved.
 */
export function KeyboardHint() {
  const [hint, setHint] = useState('')

  useEffect(() => {
    if (Platform.OS !== 'web') return
    const look = ({ target }: FocusEvent) => {
      const element = target as HTMLElement
      const hints = hintsOf(element)
      if (!hints) return
      element.setAttribute('aria-description', hints)
      // The description is set on any focus, but the bar appears only where the browser would draw
      // a focus ring.
      if (element.matches(':focus-visible')) setHint(hints)
    }
    const leave = () => setHint('')
    document.addEventListener('focusin', look)
    document.addEventListener('focusout', leave)
    return () => {
      document.removeEventListener('focusin', look)
      document.removeEventListener('focusout', leave)
    }
  }, [])

  return (
    !!hint && (
      <View aria-hidden style={styles.place}>
        <Text style={styles.hint}>{hint}</Text>
      </View>
    )
  )
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    bottom: 68,
    start: 0,
    end: 0,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  hint: {
    ...Type.hint,
    paddingHorizontal: Space.m,
    paddingVertical: Space.xs,
    borderRadius: Radius.pill,
    color: Colors.white,
    backgroundColor: Colors.black70,
    overflow: 'hidden',
  },
})
