/*
 * Compares the sorted names of both stacks' screens with the declared routes, so a missing or
 * doubled screen fails.
 */
import { routes as account } from '@/account/routes'
import { routes } from '@/app/navigation/routeNames'

import { screens } from './screens'

test('every route has one screen', () => {
  const names = [...account, ...screens].map(({ name }) => name)
  const wanted = Object.values(routes).flat()
  expect(names.sort()).toEqual(wanted.filter((name) => name !== 'AuthLoading').sort())
})
