import { useNavigation } from '@react-navigation/native'
import { useCallback, useRef } from 'react'

import { NavigationService } from './navigationService'

/**
 * Returns a function that runs `go` only if the screen is focused. For navigation after an `await`,
 * as the user may have left the screen meanwhile.
 */
export function useIfOnTop() {
  const navigation = useNavigation()
  return useCallback(
    <T>(go: () => T): T | undefined => (navigation.isFocused() ? go() : undefined),
    [navigation],
  )
}

/**
 * Like `useIfOnTop`, for functions outside of components. Call it before a request. The returned
 * function runs `go` only if the same page is still on top; it doesn't if, for example, a doorbell
 * call covers the page.
 */
export function ifStillOnTop() {
  const top = () => NavigationService.cards().at(-1)?.key
  const page = top()
  return <T>(go: () => T): T | undefined => (top() === page ? go() : undefined)
}

/**
 * Returns a function that runs `leave` at once if the screen is focused. If another screen covers
 * it, such as a doorbell call, `leave` runs as soon as the screen is focused again.
 */
export function useWhenOnTop() {
  const navigation = useNavigation()
  const stop = useRef<() => void>(undefined)
  return useCallback(
    (leave: () => void) => {
      stop.current?.()
      if (navigation.isFocused()) return leave()
      stop.current = navigation.addListener('focus', () => {
        stop.current?.()
        leave()
      })
    },
    [navigation],
  )
}
