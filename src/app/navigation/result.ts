import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef } from 'react'

import { NavigationService } from './navigationService'
import { type ParamsOf, type RouteName } from './routeNames'

/** Returns the user's selection to an editor, and closes the pages above the editor. */
export const handBack = <T extends RouteName>(editor: T, result: Partial<ParamsOf<T>>) =>
  NavigationService.navigate(editor, result as never)

/**
 * Calls `take` once with the result of a page that was opened from this one. The other page returns
 * the result as a route parameter with `handBack('Editor', { picked })`; this page receives it with
 * `useResult(route, 'picked', add)`.
 */
export function useResult<Params extends object, Name extends keyof Params>(
  { params }: { params?: Params },
  name: Name,
  take: (result: NonNullable<Params[Name]>) => void,
) {
  const navigation = useNavigation()
  const result = params?.[name]
  const latest = useRef(take)
  useEffect(() => {
    latest.current = take
  })

  useEffect(() => {
    if (result === undefined || result === null) return
    navigation.setParams({ [name]: undefined } as never)
    latest.current(result)
  }, [name, navigation, result])
}
