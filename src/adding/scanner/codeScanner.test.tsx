import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { fireEvent, render, screen } from '@testing-library/react-native'

import { photos } from '@/platform/photos'

import { CodeScanner } from './codeScanner'

const Stack = createStackNavigator()

let mockFilms = false
// Mocks `lazy`, as tests can't load a module dynamically.
jest.mock('react', () => {
  const react = jest.requireActual('react')
  const { View } = require('react-native')
  function Camera({ onFail }: { onFail(): void }) {
    react.useEffect(() => {
      if (!mockFilms) onFail()
    })
    return <View testID="camera" />
  }
  return { ...react, lazy: () => Camera }
})

test('whoever refuses the camera is told what it is for, and asked again when he says so', async () => {
  const ask = jest.spyOn(photos, 'askForCamera').mockImplementation(async () => (mockFilms = true))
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
