import { gwActions } from '@/app/actions'
import { answered, HttpClient } from '@/app/cloud'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'

import { leadTo } from '../switchHouse'

import { type HouseBackup } from './requests'

interface MigrationTarget {
  /** The new gateway. */
  deviceId: string
  backup: HouseBackup
}

const post = async <Data>(path: string, body: object) => {
  const reply = await answered(HttpClient.post<Data>(path, body))
  return reply?.resultCode === 0 ? reply : undefined
}

/**
 * Makes a house of the same name on the new gateway, enters it and has it take the backup over. The
 * old house stays as it is. True once the gateway has begun.
 */
export async function migrateData({ deviceId, backup: { bid } }: MigrationTarget) {
  const { houseInfo } = store.getState().gwStore
  const { houseName, mainGwId: recoverGwId } = houseInfo
  const { uid } = store.getState().userStore.userinfo
  const made = await post<{ houseId?: string }>('/iot/v7/user/house', {
    houseName,
    uid,
    roleName: lan_str('vudavo_host_add'),
    deviceId,
  })
  const houseId = made?.data?.houseId
  if (!houseId) return false

  await post('/iot/v7/user/house/switch', { houseId })
  store.dispatch(
    gwActions.REQUEST_HOUSE_CHANGE({
      mainGwId: deviceId,
      houseId,
      isAdmin: true,
      houseName,
      gwState: '1',
      innerIp: '',
    }),
  )
  void leadTo(deviceId)
  const body = { houseId, deviceId, recoverGwId, bid }
  return !!(await post('/iot/v7/user/house/data/recover', body))
}
