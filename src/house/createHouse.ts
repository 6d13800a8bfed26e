import { tryRequest, HttpClient, showCloudError, showNoAnswer } from '@/app/cloud'
import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { store } from '@/app/store'

import { loadAllHouses, renameHouse } from './list/requests'

interface NewHouse {
  /** The gateway that gets the house; it has none yet. */
  gwId: string
  houseName: string
  /** What the house calls its founder. */
  roleName: string
}

/**
 * Makes a house on a new gateway, for `switchHouse` to enter. It may stand already, by an earlier try
 * or one without an answer. When there is none in the end, the user is told why.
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
  // The earlier try may have had another name.
  const isRenamed =
    !!house && house.houseName !== houseName && (await renameHouse(house.houseId, houseName))
  return isRenamed ? { ...house, houseName } : house
}
