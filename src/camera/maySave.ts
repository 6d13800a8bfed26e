import { mayAsk } from '@/app/utils/mayAsk'
import { gallery } from '@/platform/gallery'

import { duringPrompt } from './live/useIsInForeground'

/** Whether a picture may go into the album. */
export const maySave = () =>
  mayAsk(
    () => gallery.maySave(),
    () => duringPrompt(gallery.askToSave),
  )
