import { createStackNavigator } from '@react-navigation/stack'

import { routes as screens } from '@/account/routes'

import { card, cardsOf } from './cards'
import { accountHeader } from './headers'

const Stack = createStackNavigator()

export const routes = screens.map(({ name }) => name)

/** Everything before a sign-in. */
export const Branch = () => (
  <Stack.Navigator
    screenOptions={{
      ...accountHeader,
      animation: 'slide_from_right',
      gestureEnabled: false,
      cardStyle: card,
    }}
  >
    {cardsOf(Stack, screens)}
  </Stack.Navigator>
)
