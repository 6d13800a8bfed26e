import { lan_str } from '@/i18n'
import { log } from '@/platform/log'
import { photos, type Photo } from '@/platform/photos'
import { data, UI } from '@/ui'

import { type PhotoSource } from './photoSheet'

/** Says first why the camera is wanted; the phone itself asks after that. */
export const mayTake = async () =>
  !data.isAndroid ||
  (await photos.mayUseCamera()) ||
  UI.confirm({
    title: '',
    bodyText: lan_str('permission_tip'),
    cancelLabelText: lan_str('house_Refuse'),
    confirmLabelText: lan_str('house_agree'),
  })

/** A picture from the camera or the album; none when the user gives up. */
export async function photoFrom(source: PhotoSource): Promise<Photo | undefined> {
  try {
    if (source === 'album') return await photos.choose()
    return (await mayTake()) ? await photos.take() : undefined
  } catch (error) {
    log.warn(`picture from the ${source}: ${error}`)
    return undefined
  }
}
