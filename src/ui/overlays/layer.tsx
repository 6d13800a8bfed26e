import { Fragment, useSyncExternalStore, type ReactNode } from 'react'

interface Overlay {
  id: number
  content: ReactNode
}

let shown: Overlay[] = []
let lastId = 0
const listeners = new Set<() => void>()

function show(overlays: Overlay[]) {
  shown = overlays
  listeners.forEach((listener) => listener())
}

const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Puts content above every screen; what is added later lies above what was there. */
export function addOverlay(content: ReactNode) {
  const id = ++lastId
  show([...shown, { id, content }])
  return {
    replace: (next: ReactNode) =>
      show(shown.map((overlay) => (overlay.id === id ? { id, content: next } : overlay))),
    remove: () => show(shown.filter((overlay) => overlay.id !== id)),
  }
}

export type OverlayHandle = ReturnType<typeof addOverlay>

/** Draws the overlays above the app. */
export function OverlayHost({ children }: { children: ReactNode }) {
  const overlays = useSyncExternalStore(
    subscribe,
    () => shown,
    () => shown,
  )
  return (
    <>
      {children}
      {overlays.map(({ id, content }) => (
        <Fragment key={id}>{content}</Fragment>
      ))}
    </>
  )
}
