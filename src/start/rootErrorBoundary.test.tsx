/*
 * Checks that a failed render empties the cached devices at once, and that a restart then draws
 * the same child.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'

import { store } from '@/app/store'

import { RootErrorBoundary } from './rootErrorBoundary'

/** Screen that fails to render a certain lamp. */
function Lamps() {
  if (store.getState().devStore.sevmap.A_1) throw new Error('what a lamp')
  return <Text>No lamps</Text>
}

test('a render error clears the cached data of the house and offers a restart', () => {
  jest.spyOn(console, 'error').mockImplementation()
  // `Lamps` only tests whether `A_1` is truthy, so an empty object makes it throw.
  store.dispatch({ type: 'REQ_DEVLIST', sevlist: { A_1: {} as never } })
  render(
    <RootErrorBoundary>
      <Lamps />
    </RootErrorBoundary>,
  )
  // Checked before the restart, as `Lamps` would throw again otherwise.
  expect(store.getState().devStore.sevmap).toEqual({})
  fireEvent.press(screen.getByRole('button', { name: 'Restart' }))
  screen.getByText('No lamps')
})
