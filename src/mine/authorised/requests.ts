import { withRefusalToast, HttpClient, withErrorToast } from '@/app/cloud'

/** Device that may act for the user. It is authorised outside the app. */
export interface OauthDevice {
  id: string
  name?: string
  image?: string
  deviceId?: string
  /** Time of the authorisation, in ms. */
  oauthTime: number
}

/** Loads the devices that may act for the user; `undefined` if the request failed. */
export async function loadDevices() {
  const reply = await withRefusalToast(
    HttpClient.get<{ oauthList?: OauthDevice[] }>('/iot/v7/oauth/list'),
  )
  return reply && (reply.data?.oauthList ?? [])
}

export const renameDevice = async (id: string, name: string) =>
  !!(await withErrorToast(HttpClient.post('/iot/v7/oauth/rename', { id, name })))

export const removeDevice = async (id: string) =>
  !!(await withErrorToast(HttpClient.post('/iot/v7/oauth/cancel', { id })))
