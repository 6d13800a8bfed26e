import { AppState, type NativeEventSubscription } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { store, type SvcRecord } from '@/app/store'
import { addOverlay } from '@/ui/overlays'

import { contents } from './contents'
import { FloatingWindow } from './floatingWindow'

let camera: { uid: string; svcData?: SvcRecord } = { uid: '' }
let overlay: ReturnType<typeof addOverlay> | undefined
let appState: NativeEventSubscription | undefined
let stopWatching: (() => void) | undefined

/**
 * Whether the list of houses is open. The floating window closes then, as it would cover the first
 * house.
 */
const isOverHouses = () => NavigationService.cards().at(-1)?.name === 'Mine_HouseList'

const floatingCamera = {
  isShow: () => !!overlay,

  /**
   * Opens the window for the current camera. A window that is already open keeps the camera that it
   * shows.
   */
  show() {
    if (overlay) return
    const { uid, svcData } = camera
    const Content = svcData && contents[svcData.svcId]?.()
    const { lcCameraServer } = store.getState().appState
    const { hide: closeAction } = floatingCamera
    overlay = addOverlay(
      <FloatingWindow>
        {Content && (
          <Content
            uid={uid}
            svcData={svcData}
            lcCameraServer={lcCameraServer}
            closeAction={closeAction}
          />
        )}
      </FloatingWindow>,
      { close: closeAction },
    )
    appState = AppState.addEventListener('change', (state) => {
      if (state !== 'active' && state !== 'inactive') closeAction()
    })
    stopWatching = NavigationService.getTopLevelNavigator()?.addListener('state', () => {
      if (isOverHouses()) closeAction()
    })
  },

  hide() {
    overlay?.remove()
    overlay = undefined
    appState?.remove()
    stopWatching?.()
  },
}

/**
 * Floating window that keeps a camera's live picture visible while the user continues in the app.
 * Only one window can be open at a time.
 */
export const FloatCameraView = {
  /** Sets the camera for the next `show`. Callers that only hide the window pass no arguments. */
  getInstance(uid = '', svcData?: SvcRecord) {
    camera = { uid, svcData }
    return floatingCamera
  },
}
