import { photos } from '@/platform/photos'

import { ifStillOnTop } from '../navigation'

import { explainPermission } from './explainPermission'

let asking: Promise<boolean> | undefined

/**
 * Requests the camera permission for a QR scanner. Also returns false if another page has opened
 * meanwhile, such as a doorbell call, which the scanner must not cover.
 */
export function requestCameraPermission(): Promise<boolean> {
  const ifOnTop = ifStillOnTop()
  // Shares a request that is still open, so that a second tap doesn't ask again.
  asking ??= explainPermission(photos.mayUseCamera, photos.askForCamera)
    .then((isAllowed) => !!ifOnTop(() => isAllowed))
    .finally(() => (asking = undefined))
  return asking
}
