import { gwActions } from '@/app/actions'
import { answered, HttpClient } from '@/app/cloud'
import { leadTo } from '@/app/gateway/links'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'

import { type HouseBackup } from './requests'

interface Migration {
  /** The gateway that the backup is of. */
  source: string
  /** The new gateway. */
  deviceId: string
  backup: HouseBackup
}

const post = async <Data>(path: string, body: object) => {
  const reply = await answered(HttpClient.post<Data>(path, body))
  return reply?.resultCode === 0 ? reply : undefined
}

/** Makes a house of the same name on the new gateway and enters it. */
async function moveIn(deviceId: string): Promise<string | undefined> {
  const { houseName } = store.getState().gwStore.houseInfo
  const { uid } = store.getState().userStore.userinfo
  const made = await post<{ houseId?: string }>('/iot/v7/user/house', {
    houseName,
    uid,
    roleName: lan_str('vudavo_host_add'),
    deviceId,
  })
  const houseId = made?.data?.houseId
  if (!houseId) return undefined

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
  return houseId
}

/**
 * Has a new house take the backup over. The old house stays as it is. True once the gateway has begun;
 * after a failure another try goes on in the house that is there by then.
 */
export async function migrateData({ source, deviceId, backup: { bid } }: Migration) {
  const { mainGwId, houseId: current } = store.getState().gwStore.houseInfo
  const houseId = mainGwId === deviceId ? current : await moveIn(deviceId)
  if (!houseId) return false
  const body = { houseId, deviceId, recoverGwId: source, bid }
  return !!(await post('/iot/v7/user/house/data/recover', body))
}
