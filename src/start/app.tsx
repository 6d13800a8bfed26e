import { StatusBar } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { Frame } from '@/ui/frame'
import { OverlayHost } from '@/ui/overlays/layer'

import './eventHub'
import { AppNavigator } from './appNavigator'
import { FreshStart } from './freshStart'
import { PersistGate } from './persistGate'
import { store } from '@/app/store'

/** The frame in which every screen lives. */
export const App = () => (
  <SafeAreaProvider>
    {/* The app is light, whatever the phone's own colours are. */}
    <StatusBar barStyle="dark-content" />
    <Frame>
      <Provider store={store}>
        <OverlayHost>
          <PersistGate>
            <FreshStart>
              <AppNavigator />
            </FreshStart>
          </PersistGate>
        </OverlayHost>
      </Provider>
    </Frame>
  </SafeAreaProvider>
)
