import { StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useCallback } from 'react'

/** How a page closes itself and no other, also from under those that have opened over it. */
export function useClosing() {
  const navigation = useNavigation()
  const { key } = useRoute()
  return useCallback(
    () =>
      navigation.dispatch((stack) => ({ ...StackActions.pop(), source: key, target: stack.key })),
    [key, navigation],
  )
}
