import { StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useCallback } from 'react'

/** Returns a function that closes this page and no other, even if others are open on top of it. */
export function useClosing() {
  const navigation = useNavigation()
  const { key } = useRoute()
  return useCallback(
    () =>
      navigation.dispatch((stack) => ({ ...StackActions.pop(), source: key, target: stack.key })),
    [key, navigation],
  )
}
