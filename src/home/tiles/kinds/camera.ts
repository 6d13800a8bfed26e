import { store, type SvcRecord } from '@/app/store'
import { FloatCameraView } from '@/camera/floating'
import { lan_str } from '@/i18n'

import { type TileBehaviour } from '../behaviour'

/**
 * Shows a camera in the floating window: the last one of the tile's cameras. Closes the window
 * first, as it may show another camera.
 */
const watch = (services: SvcRecord[]) => ({
  does() {
    const { uid } = store.getState().userStore.userinfo
    const camera = FloatCameraView.getInstance(uid, services.at(-1))
    camera.hide()
    camera.show()
  },
})

export const camera: TileBehaviour = {
  face: () => ({ state: 'online', text: lan_str('house_online'), backgroundOpacity: 0.7 }),
  tap: (_, services) => watch(services),
  unReady: { tap: watch },
}
