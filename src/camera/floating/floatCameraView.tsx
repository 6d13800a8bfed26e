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

/** The window would lie over the first house of the list. */
const isOverHouses = () => NavigationService.cards().at(-1)?.name === 'Mine_HouseList'

const floatingCamera = {
  isShow: () => !!overlay,

  /** A window that is open already keeps the camera that it was opened with. */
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

/** The one window that keeps a camera's picture in sight while the user goes on with the app. */
export const FloatCameraView = {
  /** Names the camera that the next `show` is for; who only hides the window names none. */
  getInstance(uid = '', svcData?: SvcRecord) {
    camera = { uid, svcData }
    return floatingCamera
  },
}
