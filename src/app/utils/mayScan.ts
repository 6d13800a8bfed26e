import { photos } from '@/platform/photos'

import { mayAsk } from './mayAsk'

let asking: Promise<boolean> | undefined

/** Whether a scanner may be opened. */
export const mayScan = (): Promise<boolean> =>
  // A second tap doesn't ask again.
  (asking ??= mayAsk(photos.mayUseCamera, photos.askForCamera).finally(() => (asking = undefined)))
