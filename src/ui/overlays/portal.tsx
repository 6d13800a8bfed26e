import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import { useContext, useLayoutEffect, useRef, type ReactNode } from 'react'

import { addOverlay, type OverlayHandle, type OverlayOptions } from './layer'

/**
 * Renders its children in an overlay above every screen, while this component is mounted. The
 * children can use the store and the screen's navigation, but no other React context of the screen.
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
