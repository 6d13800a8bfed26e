import { useIsFocused } from '@react-navigation/native'
import { type ReactElement, useLayoutEffect, useRef } from 'react'
import { Platform, View } from 'react-native'

import { card } from './cards'

/** A browser's keyboard finds a screen and its header only while the screen is the one in use. */
function InReach({ children }: { children: ReactElement }) {
  const isInUse = useIsFocused()
  const view = useRef<View>(null)

  useLayoutEffect(() => {
    if (Platform.OS !== 'web' || isInUse) return
    // The navigator itself hides what lies below from screen readers alone.
    const hidden = (view.current as unknown as HTMLElement).closest<HTMLElement>('[aria-hidden]')
    if (!hidden) return
    hidden.inert = true
    return () => {
      hidden.inert = false
    }
  }, [isInUse])

  return (
    <View ref={view} style={card}>
      {children}
    </View>
  )
}

/** The layout of a navigator's screens. */
export const inReach = ({ children }: { children: ReactElement }) => <InReach>{children}</InReach>
