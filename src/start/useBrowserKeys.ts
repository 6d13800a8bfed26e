import { useEffect } from 'react'
import { Platform } from 'react-native'

import { recordKeyPress } from '@/ui/doubleTapShield'

const pressable = ['checkbox', 'menuitem', 'radio', 'switch', 'tab']
/** Longer than any long press takes. */
const HOLD = 600

/** The space bar presses buttons by itself, but neither ticks, switches nor tabs of ours. */
function pressWithSpace(event: KeyboardEvent, focused: HTMLElement) {
  if (event.key !== ' ' || !pressable.includes(focused.getAttribute('role') ?? '')) return
  event.preventDefault()
  if (!event.repeat) focused.click()
}

/** No key opens what a long press opens, so the one for context menus holds the focused element down. */
function holdWithMenuKey(event: KeyboardEvent, focused: HTMLElement) {
  const isMenuKey = event.key === 'ContextMenu' || (event.shiftKey && event.key === 'F10')
  if (!isMenuKey || focused.matches('body, input, textarea')) return
  event.preventDefault()
  if (event.repeat) return
  const mouse = (type: string, buttons: number) =>
    focused.dispatchEvent(new MouseEvent(type, { bubbles: true, cancelable: true, buttons }))
  mouse('mousedown', 1)
  setTimeout(() => mouse('mouseup', 0), HOLD)
}

/** A page that slides away keeps the focus for a moment, and a second Enter would press its button again. */
function dropSecondPress(event: KeyboardEvent) {
  if (!['Enter', ' '].includes(event.key) || !recordKeyPress(event.target)) return
  event.preventDefault()
  event.stopPropagation()
}

/** Keys that a browser leaves to the page. */
export function useBrowserKeys() {
  useEffect(() => {
    if (Platform.OS !== 'web') return
    const listen = (event: KeyboardEvent) => {
      const focused = event.target as HTMLElement
      pressWithSpace(event, focused)
      holdWithMenuKey(event, focused)
    }
    const capture = { capture: true }
    window.addEventListener('keydown', dropSecondPress, capture)
    window.addEventListener('keydown', listen)
    return () => {
      window.removeEventListener('keydown', dropSecondPress, capture)
      window.removeEventListener('keydown', listen)
    }
  }, [])
}
