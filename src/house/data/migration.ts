import { leadTo, servesHouse } from '@/app/gateway/links'
import { currentGateway } from '@/app/gateway/requests'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'

import { foundHouse } from '../foundHouse'
import { switchHouse } from '../switchHouse'

import { recover, type HouseBackup } from './requests'

interface Migration {
  /** The gateway that the backup is of. */
  source: string
  /** The new gateway. */
  deviceId: string
  backup: HouseBackup
}

/** Makes a house of the same name on the new gateway, unless there is one by now, and enters it. */
async function moveTo(gwId: string): Promise<boolean> {
  if (currentGateway() === gwId) return servesHouse() || leadTo(gwId)
  const { houseName = '' } = store.getState().gwStore.houseInfo
  const house = await foundHouse({ gwId, houseName, roleName: lan_str('vudavo_host_add') })
  return !!house && switchHouse(house, { loadsDesign: false })
}

/**
 * Has a new house take the backup over, and tells whether the gateway has begun. The old house stays as
 * it is. After a failure another try goes on from where this one came to.
 */
export const migrateData = async ({ source, deviceId, backup }: Migration) =>
  (await moveTo(deviceId)) && recover(backup, source)
