import { tryRequest, HttpClient, showCloudError, showNoAnswer } from '@/app/cloud'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { store } from '@/app/store'

import { loadAllHouses, renameHouse } from './list/requests'

interface NewHouse {
  /** Id of the gateway on which the house is created. It must not belong to a house yet. */
  gwId: string
  houseName: string
  /** Family title of the user who creates the house, such as "Dad". */
  roleName: string
}

/**
 * Creates a house on a new gateway. If the gateway already has a house, because of an earlier
 * attempt or a request that timed out, returns that house. The house doesn't become the current
 * one: call `switchHouse` for that. Shows a toast on failure.
 */
export async function createHouse(newHouse: NewHouse): Promise<CloudHouse | undefined> {
  const { gwId: deviceId, houseName, roleName } = newHouse
  const { uid } = store.getState().userStore.userinfo
  const body = { houseName, uid, roleName, deviceId }
  const reply = await tryRequest(HttpClient.post<{ houseId?: string }>('/iot/v7/user/house', body))
  const houseId = reply?.resultCode === 0 && reply.data?.houseId
  if (houseId) {
    const gateway = { deviceId, deviceState: '1', adminFlag: 1 }
    return { houseId, houseName, houseRole: 0, houseStatus: 0, devices: [gateway] }
  }

  const houses = await loadAllHouses()
  const house = houses?.find(({ devices = [] }) => devices.some((one) => one.deviceId === deviceId))
  if (!house && reply) showCloudError(reply.resultCode)
  if (!house && !reply) showNoAnswer()
  // Renames the house if an earlier try has created it under another name.
  const isRenamed =
    !!house && house.houseName !== houseName && (await renameHouse(house.houseId, houseName))
  return isRenamed ? { ...house, houseName } : house
}
