import { withRefusalToast, HttpClient } from '@/app/cloud'
import { store } from '@/app/store'

interface Device {
  deviceId: string
  deviceType: string
  /**
   * House to add the device to. It stays the same for a retry, even if the user has switched houses
   * since.
   */
  houseId: string
}

/**
 * Owner of a device. `boundRelation` is 0 for nobody, 1 for another user's house, 2 for one of this
 * user's houses, 3 for the maker's own app.
 */
export interface Binding {
  boundRelation: number
  /** Name of that house; empty unless the device is in another user's house. */
  boundHouse: string
}

/**
 * Queries the cloud for the owner of a device. If the cloud returns an error code, a toast shows
 * the error.
 */
export async function bindingOf(
  device: Device & { cameraBid?: string; sn?: string },
): Promise<Binding | undefined> {
  const uid = encodeURIComponent(store.getState().userStore.userinfo.uid ?? '')
  const reply = await withRefusalToast(
    HttpClient.post<Partial<Binding>>(`/iot/v7/user/${uid}/house-devices-verify`, device),
  )
  if (!reply?.data) return undefined
  const { boundRelation, boundHouse = '' } = reply.data
  return { boundRelation: Number(boundRelation), boundHouse }
}

/** Binds a device to a house in the cloud. Result code 0 means success. */
export const bindDevice = (device: Device & { devicePassword?: string; sn?: string }) =>
  HttpClient.post('/iot/v7/user/house/device/bind', device)
