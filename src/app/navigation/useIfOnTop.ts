import { useNavigation } from '@react-navigation/native'
import { useCallback } from 'react'

/**
 * For what a page does after an answer: it leaves, or opens another page, only while it is still the one
 * that the user looks at.
 */
export function useIfOnTop() {
  const navigation = useNavigation()
  return useCallback(
    <T>(go: () => T): T | undefined => (navigation.isFocused() ? go() : undefined),
    [navigation],
  )
}
