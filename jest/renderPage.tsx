import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { render } from '@testing-library/react-native'
import { type ComponentType } from 'react'
import { Provider } from 'react-redux'

import { store } from '@/app/store'

const Stack = createStackNavigator()

/** Renders a page with the store, as the only page of a navigator. */
export const renderPage = (route: string, page: ComponentType<never>) =>
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name={route} component={page as never} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  )
