import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import { useContext, useLayoutEffect, useRef, type ReactNode } from 'react'

import { addOverlay, type OverlayHandle, type OverlayOptions } from './layer'

/**
 * Draws its content above every screen, for as long as the component that holds it is there. The
 * content can use the screen's navigation and the store; other contexts of the screen don't reach it.
 */
export function Portal({ children, ...options }: OverlayOptions & { children: ReactNode }) {
  const overlay = useRef<OverlayHandle>(null)
  const navigation = useContext(NavigationContext)
  const route = useContext(NavigationRouteContext)

  useLayoutEffect(() => {
    const content = (
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>{children}</NavigationRouteContext>
      </NavigationContext>
    )
    if (overlay.current) overlay.current.replace(content, options)
    else overlay.current = addOverlay(content, options)
  })

  useLayoutEffect(
    () => () => {
      overlay.current?.remove()
      overlay.current = null
    },
    [],
  )
  return null
}
