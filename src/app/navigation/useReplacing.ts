import { StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useCallback } from 'react'

import { type RouteName } from './routeNames'

/**
 * Returns a function that replaces the page which uses this hook, even if another page covers it.
 * `navigation.replace` would replace the covering page.
 */
export function useReplacing() {
  const navigation = useNavigation()
  const { key } = useRoute()
  return useCallback(
    (name: RouteName, params?: object) =>
      navigation.dispatch((stack) => ({
        ...StackActions.replace(name, params),
        source: key,
        target: stack.key,
      })),
    [key, navigation],
  )
}
