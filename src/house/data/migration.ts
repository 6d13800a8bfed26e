import { switchLink, isLinkOnHouse } from '@/app/gateway/links'
import { currentGatewayId } from '@/app/gateway/requests'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'

import { createHouse } from '../createHouse'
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
async function openHouseOn(gwId: string): Promise<boolean> {
  if (currentGatewayId() === gwId) return isLinkOnHouse() || switchLink(gwId)
  const { houseName = '' } = store.getState().gwStore.houseInfo
  const house = await createHouse({ gwId, houseName, roleName: lan_str('vudavo_host_add') })
  return !!house && switchHouse(house, { loadsTemplate: false })
}

/**
 * Has a new house take the backup over, and tells whether the gateway has begun. The old house stays as
 * it is. After a failure another try goes on from where this one came to.
 */
export const migrateData = async ({ source, deviceId, backup }: Migration) =>
  (await openHouseOn(deviceId)) && recover(backup, source)
