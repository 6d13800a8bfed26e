import { tryRequest, HttpClient, showNoAnswer } from '@/app/cloud'
import { lan_str } from '@/i18n'
import { photoFrom, type PhotoSource } from '@/mine/photos'
import { type PhotoFrame } from '@/platform/photos'
import { UI } from '@/ui'

/**
 * Lets the user select a picture, crops it to the panel's format and uploads it. Returns its URL;
 * `undefined` if cancelled or failed.
 */
export async function uploadOwnPicture(source: PhotoSource, frame: PhotoFrame) {
  const photo = await photoFrom(source, frame)
  if (!photo) return undefined
  const { path, mime, time } = photo
  const params = { path, mime, name: `abc-${time}.jpg` }
  const reply = await UI.Loading.during(() =>
    tryRequest(HttpClient.uploadImage('/iot/v7/user/image/upload', { params })),
  )
  const url = reply?.resultCode === 0 ? reply.data?.url : undefined
  if (!reply) showNoAnswer()
  else if (!url) UI.Toast(lan_str('lmx_screen_image_failed'), 1000, true, 'bottom')
  return url
}
