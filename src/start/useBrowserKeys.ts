import { useEffect } from 'react'
import { Platform } from 'react-native'

import { recordKeyPress } from '@/ui/doubleTapShield'

const pressable = ['checkbox', 'menuitem', 'radio', 'switch', 'tab']
/** Duration (ms) of the simulated press; longer than any long press needs. */
const HOLD = 600

/** Lets the space bar press checkboxes, switches and tabs; browsers do that for buttons only. */
function pressWithSpace(event: KeyboardEvent, focused: HTMLElement) {
  if (event.key !== ' ' || !pressable.includes(focused.getAttribute('role') ?? '')) return
  event.preventDefault()
  if (!event.repeat) focused.click()
}

/**
 * Simulates a long press when the context menu key or Shift+F10 is pressed, as browsers have no key
 * for a long press.
 */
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

/**
 * Drops a second press of Enter or space: a closing page keeps the focus during its transition, so
 * its button would be pressed again.
 */
function dropSecondPress(event: KeyboardEvent) {
  if (!['Enter', ' '].includes(event.key) || !recordKeyPress(event.target)) return
  event.preventDefault()
  event.stopPropagation()
}

/**
 * Lets Enter press links, which aren't `a` elements. Listens while capturing, as React Native would
 * stop the event without pressing the link.
 */
function pressLink(event: KeyboardEvent) {
  const focused = event.target as HTMLElement
  if (event.key !== 'Enter' || !focused.matches('[role=link]:not(a)')) return
  // `dropSecondPress` has cancelled the event.
  if (event.defaultPrevented) return
  event.preventDefault()
  event.stopPropagation()
  if (!event.repeat) focused.click()
}

/** Keyboard shortcuts that browsers don't provide by themselves. */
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
    window.addEventListener('keydown', pressLink, capture)
    window.addEventListener('keydown', listen)
    return () => {
      window.removeEventListener('keydown', dropSecondPress, capture)
      window.removeEventListener('keydown', pressLink, capture)
      window.removeEventListener('keydown', listen)
    }
  }, [])
}
