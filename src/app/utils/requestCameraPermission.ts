import { photos } from '@/platform/photos'

import { ifStillOnTop } from '../navigation'

import { explainPermission } from './explainPermission'

let asking: Promise<boolean> | undefined

/** Whether a scanner may be opened, which must not cover somebody who has rung since the user was asked. */
export function requestCameraPermission(): Promise<boolean> {
  const ifOnTop = ifStillOnTop()
  // Shares a request that is still open, so that a second tap doesn't ask again.
  asking ??= explainPermission(photos.mayUseCamera, photos.askForCamera)
    .then((isAllowed) => !!ifOnTop(() => isAllowed))
    .finally(() => (asking = undefined))
  return asking
}
