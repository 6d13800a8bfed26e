/*
 * Shows the account routes as a stack whose cards slide in from the right, or appear without
 * animation if the phone asks for reduced motion. Swiping back is off.
 */
import { createStackNavigator } from '@react-navigation/stack'
import { useReducedMotion } from 'react-native-reanimated'

import { routes as screens } from '@/account/routes'

import { card, cardsOf } from './cards'
import { accountHeader } from './headers'

const Stack = createStackNavigator()

/** Root stack of the screens for signing in and registering. */
export function Branch() {
  const isStill = useReducedMotion()
  return (
    <Stack.Navigator
      screenOptions={{
        ...accountHeader,
        animation: isStill ? 'none' : 'slide_from_right',
        gestureEnabled: false,
        cardStyle: card,
      }}
    >
      {cardsOf(Stack, screens)}
    </Stack.Navigator>
  )
}
