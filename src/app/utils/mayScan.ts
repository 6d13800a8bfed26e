import { photos } from '@/platform/photos'

import { ifStillOnTop } from '../navigation'

import { mayAsk } from './mayAsk'

let asking: Promise<boolean> | undefined

/** Whether a scanner may be opened, which must not cover somebody who has rung since the user was asked. */
export function mayScan(): Promise<boolean> {
  const ifOnTop = ifStillOnTop()
  // A second tap doesn't ask again.
  asking ??= mayAsk(photos.mayUseCamera, photos.askForCamera)
    .then((isAllowed) => !!ifOnTop(() => isAllowed))
    .finally(() => (asking = undefined))
  return asking
}
