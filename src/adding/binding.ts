import { withRefusalToast, HttpClient } from '@/app/cloud'
import { store } from '@/app/store'

interface Device {
  deviceId: string
  deviceType: string
  /** The house that it is for, as it was when the user chose so. */
  houseId: string
}

/** Whether a device is in a house already: 0 no, 1 another one, 2 this user's, 3 its maker's own app. */
export interface Binding {
  boundRelation: number
  boundHouse: string
}

/** Who has a device of the cloud. A refusal is told. */
export async function bindingOf(
  device: Device & { cameraBid?: string; sn?: string },
): Promise<Binding | undefined> {
  const uid = encodeURIComponent(store.getState().userStore.userinfo.uid ?? '')
  const reply = await withRefusalToast(
    HttpClient.post<Binding>(`/iot/v7/user/${uid}/house-devices-verify`, device),
  )
  return reply?.data && { ...reply.data, boundRelation: Number(reply.data.boundRelation) }
}

/** Puts a device of the cloud into a house. The reply tells whether it is there now. */
export const bindDevice = (device: Device & { devicePassword?: string; sn?: string }) =>
  HttpClient.post('/iot/v7/user/house/device/bind', device)
