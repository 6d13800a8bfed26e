import { explainPermission } from '@/app/utils/explainPermission'
import { gallery } from '@/platform/gallery'

import { duringPrompt } from './live/useIsInForeground'

/** Whether a picture may go into the album. */
export const requestGalleryPermission = () =>
  explainPermission(
    () => gallery.maySave(),
    () => duringPrompt(gallery.askToSave),
  )
