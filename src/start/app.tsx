/*
 * Composes the root of the app: the store encloses everything, overlays included, and the error
 * boundary sits inside the overlay host, around the navigator and the hint.
 */
import { Provider } from 'react-redux'

import { store } from '@/app/store'
import { OverlayHost } from '@/ui/overlays/layer'

import './eventHub'
import { AppNavigator } from './appNavigator'
import { RootErrorBoundary } from './rootErrorBoundary'
import { KeyboardHint } from './heldHint'

export { restored } from '@/app/store'

export const App = () => (
  <Provider store={store}>
    <OverlayHost>
      <RootErrorBoundary>
        <AppNavigator />
        <KeyboardHint />
      </RootErrorBoundary>
    </OverlayHost>
  </Provider>
)
