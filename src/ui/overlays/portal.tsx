import { useLayoutEffect, useRef, type ReactNode } from 'react'

import { addOverlay, type OverlayHandle } from './layer'

/** Draws its content above every screen, for as long as the component that holds it is there. */
export function Portal({ children }: { children: ReactNode }) {
  const overlay = useRef<OverlayHandle>(null)

  useLayoutEffect(() => {
    if (overlay.current) overlay.current.replace(children)
    else overlay.current = addOverlay(children)
  }, [children])

  useLayoutEffect(
    () => () => {
      overlay.current?.remove()
      overlay.current = null
    },
    [],
  )
  return null
}
