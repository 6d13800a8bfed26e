import { useSyncExternalStore } from 'react'
import { AppState } from 'react-native'

const MINUTE = 60_000

const listeners = new Set<() => void>()
let timer: ReturnType<typeof setTimeout> | undefined
let wakes: { remove(): void } | undefined

function update() {
  clearTimeout(timer)
  timer = setTimeout(update, MINUTE - (Date.now() % MINUTE))
  listeners.forEach((listener) => listener())
}

function subscribe(listener: () => void) {
  if (!listeners.size) {
    update()
    // Android's timers stop while the phone sleeps: check again when the app becomes active.
    wakes = AppState.addEventListener('change', update)
  }
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
    if (listeners.size) return
    clearTimeout(timer)
    wakes?.remove()
  }
}

/**
 * Value derived from the phone's clock, checked every minute. Re-renders only when `read` returns
 * another value.
 */
export const useClock = <T extends string | number | boolean>(read: (now: Date) => T) =>
  useSyncExternalStore(subscribe, () => read(new Date()))
