import { useSyncExternalStore } from 'react'

const MINUTE = 60_000

const listeners = new Set<() => void>()
let timer: ReturnType<typeof setTimeout> | undefined

function waitForNextMinute() {
  timer = setTimeout(
    () => {
      waitForNextMinute()
      listeners.forEach((listener) => listener())
    },
    MINUTE - (Date.now() % MINUTE),
  )
}

function subscribe(listener: () => void) {
  if (!listeners.size) waitForNextMinute()
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
    if (!listeners.size) clearTimeout(timer)
  }
}

/** What the phone's clock says, looked at every minute; redraws only when `read` gives something else. */
export const useClock = <T extends string | number | boolean>(read: (now: Date) => T) =>
  useSyncExternalStore(subscribe, () => read(new Date()))
