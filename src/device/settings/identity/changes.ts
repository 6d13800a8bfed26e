import { devActions } from '@/app/actions'
import { changeFeatures, NO_ANSWER } from '@/app/gateway/requests'
import { store, type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { type FeatureAttr } from '@/platform/bridge'
import { UI } from '@/ui'

import { tellTimeout } from '../../control/useDeviceCommand'

const NAME_TAKEN = -10044

const feature = (endpoint: number, attrId: string, attrValue: string): FeatureAttr => ({
  endpoint,
  featureId: '8',
  attrId,
  attrValue,
})

/** Notes what the gateway has taken, and gives its word on the first item. */
async function change(devId: string, items: FeatureAttr[]): Promise<number> {
  const answers = await changeFeatures(devId, ...items)
  const info = items.filter((_, place) => answers[place]?.status === 0)
  if (info.length) store.dispatch(devActions.request_updatesvcroom({ devId, info }))
  return answers[0]?.status ?? NO_ANSWER
}

/** What the gateway refuses is told, and the old name stays. */
export async function rename({ devId, ep }: SvcRecord, name: string) {
  const status = await change(devId, [feature(ep, '1', name)])
  if (status === NAME_TAKEN) UI.Toast(lan_str('device_name_presence'), 3000, false, 'center')
  else if (status < 0) tellTimeout()
}

/** The room of one endpoint; where the user wants it so, also of those that have none yet. */
export function roomChanges(record: SvcRecord, records: SvcRecord[], zoneId: string) {
  const others = records.filter(({ ep, zone }) => !zone && ep !== record.ep)
  const moved = String(record.roomAutoLink) === '1' ? [record, ...others] : [record]
  return moved.map(({ ep }) => feature(ep, '2', zoneId))
}

export async function moveTo(record: SvcRecord, records: SvcRecord[], zoneId: string) {
  if (!zoneId) return UI.Toast(lan_str('device_details_no_house'), 1000, true, 'center')
  if ((await change(record.devId, roomChanges(record, records, zoneId))) < 0) tellTimeout()
}
