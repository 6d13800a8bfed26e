import { explainPermission } from '@/app/utils/explainPermission'
import { gallery } from '@/platform/gallery'

import { duringPrompt } from './live/useIsInForeground'

/** Requests the permission to save pictures in the phone's album. */
export const requestGalleryPermission = () =>
  explainPermission(
    () => gallery.maySave(),
    () => duringPrompt(gallery.askToSave),
  )
