import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef } from 'react'

import { NavigationService } from './navigationService'
import { type ParamsOf, type RouteName } from './routeNames'

/** Closes the pages above an editor and passes it what the user selected there. */
export const handBack = <T extends RouteName>(editor: T, result: Partial<ParamsOf<T>>) =>
  NavigationService.navigate(editor, result as never)

/**
 * Handles the result of a page that was opened from this one, once. The other page returns it as a
 * route parameter with `handBack('Editor', { picked })`; this page receives it with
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
