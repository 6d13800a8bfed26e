/*
 * Renders the scanner in a real navigator, as it asks whether its screen has the focus, with a
 * fake camera that fails until permission is given. The test then follows the way from refusal
 * through the button to the camera.
 */
import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { fireEvent, render, screen } from '@testing-library/react-native'

import { photos } from '@/platform/photos'

import { CodeScanner } from './codeScanner'

const Stack = createStackNavigator()

/**
 * Jest lifts the mock above the imports and lets its factory use outside variables only if their
 * names begin with "mock".
 */
let mockHasPermission = false
// Mocks `lazy`, as tests can't load a module dynamically.
jest.mock('react', () => {
  const react = jest.requireActual('react')
  const { View } = require('react-native')
  function Camera({ onFail }: { onFail(): void }) {
    // Reads the flag when the camera mounts, so a camera mounted after the request no longer
    // fails.
    react.useEffect(() => {
      if (!mockHasPermission) onFail()
    })
    return <View testID="camera" />
  }
  return { ...react, lazy: () => Camera }
})

test('without the camera permission the page explains it, and requests it once the user agrees', async () => {
  // The assignment also yields true, which the scanner takes as the granted permission.
  const ask = jest
    .spyOn(photos, 'askForCamera')
    .mockImplementation(async () => (mockHasPermission = true))
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="scanner">{() => <CodeScanner onCode={jest.fn()} />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  )
  const agree = await screen.findByRole('button', { name: 'Agree' })
  expect(ask).not.toHaveBeenCalled()
  fireEvent.press(agree)
  await screen.findByTestId('camera')
  expect(screen.queryByRole('button', { name: 'Agree' })).toBeNull()
})
