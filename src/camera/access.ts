import { Platform } from 'react-native'

import { appActions } from '@/app/actions'
import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { store } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'

/** What the LC cloud wants to see before it shows anything of a camera. Never written to a log. */
export interface Access {
  token: string
  playToken: string
}

const names = (devId: string): Record<keyof Access, string> => ({
  token: `lc_accessToken_${devId}`,
  playToken: `lc_playToken_${devId}`,
})

/** What the app has fetched since it was started. */
export function cachedAccess(devId: string): Partial<Access> {
  const { lcCameraTokenData: kept } = store.getState().appState
  const { token, playToken } = names(devId)
  return { token: kept[token], playToken: kept[playToken] }
}

function keepAccess(devId: string, { token, playToken }: Partial<Access>) {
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

/** Fetches and keeps what the cloud knows of a camera; nothing where it doesn't tell. */
export async function fetchAccess(devId: string) {
  const { uid = '' } = store.getState().userStore.userinfo
  const path = `/iot/v7/user/${uid}/devices/${encodeURIComponent(devId)}`
  const info = (await dataOrUndefined(HttpClient.get<CameraInfo>(path)))?.extData
  if (!info?.token) return undefined
  const { token, playToken, channnels } = info
  keepAccess(devId, { token, playToken })
  return { token, playToken, channelId: channnels?.[0]?.channelId || '0' }
}

interface ServerOptions {
  /** The token has just been fetched, which phones of one kind are quicker with. */
  isFresh?: boolean
  /** Another way to tell the library, where there is one. */
  setServer?: typeof TovikSDKManager.lc_SDKinit
}

/**
 * The library serves one cloud at a time, and says nothing when it has gone over to another: gives the
 * time to wait until then.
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
