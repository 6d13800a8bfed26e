import { Platform } from 'react-native'

import { appActions } from '@/app/actions'
import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { store } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'

/**
 * Tokens of a camera in the LC cloud, which is the cloud of the camera's maker. Every request about
 * the camera needs them. They must never be logged.
 */
export interface Access {
  token: string
  playToken: string
}

const names = (devId: string): Record<keyof Access, string> => ({
  token: `lc_accessToken_${devId}`,
  playToken: `lc_playToken_${devId}`,
})

/** Tokens of a camera from the in-memory cache, which is empty after each start of the app. */
export function cachedAccess(devId: string): Partial<Access> {
  const { lcCameraTokenData: tokens } = store.getState().appState
  const { token, playToken } = names(devId)
  return { token: tokens[token], playToken: tokens[playToken] }
}

function cacheAccess(devId: string, { token, playToken }: Partial<Access>) {
  const name = names(devId)
  const { lcCameraTokenData } = store.getState().appState
  const added = {
    ...(token && { [name.token]: token }),
    ...(playToken && { [name.playToken]: playToken }),
  }
  store.dispatch(appActions.lc_camera_tokenData_change({ ...lcCameraTokenData, ...added }))
}

interface CameraInfo {
  extData?: Partial<Access> & { channnels?: { channelId?: string }[] }
}

/** Fetches the play token alone, as the cloud may leave it out of the camera's data. */
const fetchPlayToken = async (id: string) =>
  (
    await dataOrUndefined(
      HttpClient.get<Pick<Access, 'playToken'>>(`/iot/v7/device/camera/token?deviceId=${id}`),
    )
  )?.playToken

/**
 * Fetches a camera's tokens and its channel from the cloud, and caches the tokens; `undefined` on
 * an error.
 */
export async function fetchAccess(devId: string) {
  const { uid = '' } = store.getState().userStore.userinfo
  const id = encodeURIComponent(devId)
  const path = `/iot/v7/user/${uid}/devices/${id}`
  const info = (await dataOrUndefined(HttpClient.get<CameraInfo>(path)))?.extData
  if (!info?.token) return undefined
  const { token, channnels } = info
  const playToken = info.playToken || (await fetchPlayToken(id))
  cacheAccess(devId, { token, playToken })
  return { token, playToken, channelId: channnels?.[0]?.channelId || '0' }
}

interface ServerOptions {
  /**
   * Set if the token has just been fetched: on iPhones the SDK then needs less time to switch the
   * server.
   */
  isFresh?: boolean
  /**
   * Sets the server. Only needed for players that have a command of their own for this; by default,
   * the bridge call `lc_SDKinit` sets it.
   */
  setServer?: typeof TovikSDKManager.lc_SDKinit
}

/**
 * Switches the SDK to the LC cloud of the camera's region, as the SDK can only be connected to one
 * region at a time. It doesn't report when it has switched, so this returns the time to wait (ms).
 */
export function switchServer(
  token: string,
  isChina: boolean,
  { isFresh = false, setServer = TovikSDKManager.lc_SDKinit }: ServerOptions = {},
): number {
  const server = isChina ? '1' : '2'
  if (store.getState().appState.lcCameraServer === server) return 0
  store.dispatch(appActions.lc_camera_server_change(server))
  setServer(token, isChina)
  if (Platform.OS === 'web') return 0
  return Platform.OS === 'ios' && isFresh ? 1000 : 5000
}
