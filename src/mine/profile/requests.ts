import { tryRequest, withRefusalToast, HttpClient, showNoAnswer } from '@/app/cloud'
import { lan_str } from '@/i18n'
import { type Photo } from '@/platform/photos'
import { UI } from '@/ui'

export interface CloudUserProfile {
  phone?: string
  email?: string
  nick?: string
  avatar?: string
}

export const loadProfile = async () =>
  (await withRefusalToast(HttpClient.get<CloudUserProfile>('/sso/iot/v7/user/info')))?.data

const showError = (key: 'mine_avatar_upload_failed' | 'mine_modify_failed') =>
  UI.Toast(lan_str(key), 1000, true, 'bottom')

/** Changes the nickname or the profile picture. A failure shows a toast. */
export async function changeProfile(change: { nickname: string } | { avatar: string }) {
  const reply = await tryRequest(HttpClient.post('/sso/iot/v7/user/info/update', change))
  if (reply && reply.resultCode !== 0) showError('mine_modify_failed')
  if (!reply) showNoAnswer()
  return reply?.resultCode === 0
}

/** Uploads a picture and makes it the user's profile picture. */
export async function changeAvatar({ path, mime, time }: Photo): Promise<boolean> {
  const params = { path, mime, name: `avatar-${time}.jpg` }
  const reply = await tryRequest(
    HttpClient.uploadImage('/sso/iot/v7/user/image/upload', { params }),
  )
  const url = reply?.resultCode === 0 ? reply.data?.url : undefined
  if (!reply) showNoAnswer()
  else if (!url) showError('mine_avatar_upload_failed')
  if (!url) return false
  return changeProfile({ avatar: url })
}
