import { registerRootComponent } from 'expo'
import { AppRegistry } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'

import { App } from './app'

const Root = () => (
  <GestureHandlerRootView style={{ flex: 1 }}>
    <App />
  </GestureHandlerRootView>
)

/** The maker's native shell asks for the app by its name, Expo's and the browser for the root. */
export function registerApp() {
  AppRegistry.registerComponent('TovikAPP', () => Root)
  registerRootComponent(Root)
}
