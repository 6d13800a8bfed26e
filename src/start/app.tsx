import { Provider } from 'react-redux'

import { store } from '@/app/store'
import { OverlayHost } from '@/ui/overlays/layer'

import './eventHub'
import { AppNavigator } from './appNavigator'
import { FreshStart } from './freshStart'
import { HeldHint } from './heldHint'

export { restored } from '@/app/store'

export const App = () => (
  <Provider store={store}>
    <OverlayHost>
      <FreshStart>
        <AppNavigator />
        <HeldHint />
      </FreshStart>
    </OverlayHost>
  </Provider>
)
