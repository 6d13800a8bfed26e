import { createStackNavigator } from '@react-navigation/stack'
import { useReducedMotion } from 'react-native-reanimated'

import { routes as screens } from '@/account/routes'

import { card, cardsOf } from './cards'
import { accountHeader } from './headers'

const Stack = createStackNavigator()

/** Everything before a sign-in. */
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
