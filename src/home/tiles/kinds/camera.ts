import { store, type SvcRecord } from '@/app/store'
import { FloatCameraView } from '@/camera/floating'
import { lan_str } from '@/i18n'

import { type TileBehaviour } from '../behaviour'

/**
 * Shows a camera in the floating window. If the tile has several cameras, this is the last one in
 * its list. Hides the window first, as it may still show another camera.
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
