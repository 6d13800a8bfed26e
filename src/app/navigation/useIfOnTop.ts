import { useNavigation } from '@react-navigation/native'
import { useCallback, useRef } from 'react'

/** For what opens after an answer: it does so only while the page is still the one that the user looks at. */
export function useIfOnTop() {
  const navigation = useNavigation()
  return useCallback(
    <T>(go: () => T): T | undefined => (navigation.isFocused() ? go() : undefined),
    [navigation],
  )
}

/**
 * For a page that has done its work: it leaves at once, or as soon as nothing covers it any more, such as
 * somebody who rings at the door.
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
