import { lan_str } from '@/i18n'
import { log } from '@/platform/log'
import { photos, type Photo, type PhotoFrame } from '@/platform/photos'
import { data, UI } from '@/ui'

import { type PhotoSource } from './photoSheet'

/** Says first why the app wants to do this; the phone itself asks after that. */
export const mayAsk = async (isAllowed: () => Promise<boolean>) =>
  !data.isAndroid ||
  (await isAllowed()) ||
  UI.confirm({
    title: '',
    bodyText: lan_str('permission_tip'),
    cancelLabelText: lan_str('house_Refuse'),
    confirmLabelText: lan_str('house_agree'),
  })

export const mayTake = () => mayAsk(photos.mayUseCamera)

/** A picture from the camera or the album; none when the user gives up. */
export async function photoFrom(
  source: PhotoSource,
  frame?: PhotoFrame,
): Promise<Photo | undefined> {
  try {
    if (source === 'album') return await photos.choose(frame)
    return (await mayTake()) ? await photos.take(frame) : undefined
  } catch (error) {
    log.warn(`picture from the ${source}: ${error}`)
    return undefined
  }
}
