import { devActions } from '@/app/actions'
import { changeFeatures } from '@/app/gateway/requests'
import { store } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { type FeatureAttr } from '@/platform/bridge'
import { UI } from '@/ui'

import { showFailure } from '../commands'

/** Status code: another device already has this name. */
export const NAME_TAKEN = -10044

const deviceName = { endpoint: 0, featureId: '2', attrId: '4' }
const serviceName = (endpoint: number) => ({ endpoint, featureId: '8', attrId: '1' })

const findChange = (items: FeatureAttr[], { endpoint, featureId, attrId }: typeof deviceName) =>
  items.find(
    (item) =>
      Number(item.endpoint) === endpoint && item.featureId === featureId && item.attrId === attrId,
  )

/**
 * Gateways, and devices with a single service, have two stored names: a device name and a service
 * name. The user only sees one name, so both have to be equal. If `items` only changes one of them,
 * returns the same change for the other.
 */
function otherName(devId: string, items: FeatureAttr[]): FeatureAttr[] {
  const { sevmap } = store.getState().devStore
  const records = Object.values(sevmap).filter((record) => record.devId === devId)
  const gateway = records.find(({ svcId }) => svcId === SvcType.svcGateway)
  const service = gateway ?? (records.length === 1 ? records[0] : undefined)
  if (!service) return []
  const ofService = serviceName(Number(service.ep))
  const [device, own] = [findChange(items, deviceName), findChange(items, ofService)]
  if (device && !own) return [{ ...device, ...ofService }]
  if (own && !device) return [{ ...own, ...deviceName }]
  return []
}

/** Saves names, icons and rooms, and writes what the gateway has accepted to the store. */
export async function saveDeviceInfo<Items extends FeatureAttr[]>(devId: string, ...items: Items) {
  const others = otherName(devId, items)
  const sent: [...Items, ...FeatureAttr[]] = [...items, ...others]
  const results = await changeFeatures(devId, ...sent)
  const info = sent.filter((_, index) => results[index]?.status === 0)
  if (info.length) store.dispatch(devActions.request_updatesvcroom({ devId, info }))
  return results
}

export function showNameRejected(status: number) {
  if (status === NAME_TAKEN) UI.Toast(lan_str('device_name_presence'), 3000, false, 'center')
  else showFailure(status)
}
