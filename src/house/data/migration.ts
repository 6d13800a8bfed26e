import { switchLink, isLinkOnHouse } from '@/app/gateway/links'
import { currentGatewayId } from '@/app/gateway/requests'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'

import { createHouse } from '../createHouse'
import { switchHouse } from '../switchHouse'

import { recover, type HouseBackup } from './requests'

interface Migration {
  /** Id of the gateway that the backup was made on. */
  source: string
  /** Id of the new gateway. */
  deviceId: string
  backup: HouseBackup
}

/**
 * Switches to the house on the new gateway. If an earlier attempt hasn't created this house yet,
 * creates it first, with the name of the current house.
 */
async function openHouseOn(gwId: string): Promise<boolean> {
  if (currentGatewayId() === gwId) return isLinkOnHouse() || switchLink(gwId)
  const { houseName = '' } = store.getState().gwStore.houseInfo
  const house = await createHouse({ gwId, houseName, roleName: lan_str('vudavo_host_add') })
  return !!house && switchHouse(house, { loadsTemplate: false })
}

/**
 * Switches to a house on the new gateway and restores the backup there. Returns true once the
 * restore has started. The old house stays unchanged. After a failure, another call continues where
 * this one stopped.
 */
export const migrateData = async ({ source, deviceId, backup }: Migration) =>
  (await openHouseOn(deviceId)) && recover(backup, source)
