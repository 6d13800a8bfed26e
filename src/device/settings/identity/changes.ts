import { NO_ANSWER } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { type FeatureAttr } from '@/platform/bridge'
import { UI } from '@/ui'

import { saveDeviceInfo, showNameRejected } from '../../nameAndIcon/saveDeviceInfo'
import { showFailure } from '../../commands'

const feature = (endpoint: number, attrId: string, attrValue: string): FeatureAttr => ({
  endpoint,
  featureId: '8',
  attrId,
  attrValue,
})

/** Renames a service. If the gateway rejects the name, the old one stays, and a toast is shown. */
export async function rename({ devId, ep }: SvcRecord, name: string): Promise<boolean> {
  const [{ status }] = await saveDeviceInfo(devId, feature(ep, '1', name))
  if (status < 0) showNameRejected(status)
  return status >= 0
}

/**
 * Changes that move an endpoint to a room. If `roomAutoLink` is set, the device's other endpoints
 * move to the same room, unless they already have one.
 */
export function roomChanges(record: SvcRecord, records: SvcRecord[], zoneId: string) {
  const others = records.filter(({ ep, zone }) => !zone && ep !== record.ep)
  const moved = String(record.roomAutoLink) === '1' ? [record, ...others] : [record]
  return moved.map(({ ep }) => feature(ep, '2', zoneId))
}

export async function moveTo(record: SvcRecord, records: SvcRecord[], zoneId: string) {
  if (!zoneId) {
    UI.Toast(lan_str('device_details_no_house'), 1000, true, 'center')
    return false
  }
  const [first] = await saveDeviceInfo(record.devId, ...roomChanges(record, records, zoneId))
  const { status = NO_ANSWER } = first ?? {}
  if (status < 0) showFailure(status)
  return status >= 0
}
