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
 * Whom a device is bound to: 0 nobody, 1 another user's house, 2 one of this user's houses, 3 the
 * maker's own app.
 */
export interface Binding {
  boundRelation: number
  boundHouse: string
}

/** Fetches from the cloud whom a device is bound to. An error code is shown to the user. */
export async function bindingOf(
  device: Device & { cameraBid?: string; sn?: string },
): Promise<Binding | undefined> {
  const uid = encodeURIComponent(store.getState().userStore.userinfo.uid ?? '')
  const reply = await withRefusalToast(
    HttpClient.post<Binding>(`/iot/v7/user/${uid}/house-devices-verify`, device),
  )
  return reply?.data && { ...reply.data, boundRelation: Number(reply.data.boundRelation) }
}

/** Binds a device to a house in the cloud. Result code 0 means success. */
export const bindDevice = (device: Device & { devicePassword?: string; sn?: string }) =>
  HttpClient.post('/iot/v7/user/house/device/bind', device)
