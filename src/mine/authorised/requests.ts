import { withRefusalToast, HttpClient, withErrorToast } from '@/app/cloud'

/**
 * Third-party device or service that the user has authorised to access the house, for example by
 * scanning its code.
 */
export interface OauthDevice {
  id: string
  name?: string
  image?: string
  deviceId?: string
  /** Time of the authorisation, in ms. */
  oauthTime?: number | string
}

/**
 * Loads the third-party devices and services that the user has authorised; `undefined` if the
 * request failed.
 */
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
