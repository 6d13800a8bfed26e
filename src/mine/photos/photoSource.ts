import { explainPermission } from '@/app/utils/explainPermission'
import { log } from '@/platform/log'
import { photos, type Photo, type PhotoFrame } from '@/platform/photos'

import { type PhotoSource } from './photoSheet'

export const requestCameraAccess = () => explainPermission(photos.mayUseCamera)

/** Gets a photo from the camera or the album; `undefined` if the user cancels or an error occurs. */
export async function photoFrom(
  source: PhotoSource,
  frame?: PhotoFrame,
): Promise<Photo | undefined> {
  try {
    if (source === 'album') return await photos.choose(frame)
    return (await requestCameraAccess()) ? await photos.take(frame) : undefined
  } catch (error) {
    log.warn(`picture from the ${source}: ${error}`)
    return undefined
  }
}
