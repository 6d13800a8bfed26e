import { mayAsk } from '@/app/utils/mayAsk'
import { gallery } from '@/platform/gallery'

/** Whether a picture may go into the album. */
export const maySave = () =>
  mayAsk(
    () => gallery.maySave(),
    () => gallery.askToSave(),
  )
