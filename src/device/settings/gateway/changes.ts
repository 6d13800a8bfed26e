/*
 * Changes names and rooms on a gateway and sends commands to the gateway itself. Names and rooms
 * are written as feature attributes through `change`, which updates the store only after the
 * gateway has answered. Restarting and debugging ask the user first and then go through `command`.
 */
import { devActions } from '@/app/actions'
import { askDevice, changeFeatures, houseCmd, NO_ANSWER } from '@/app/gateway/requests'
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
  // Answers are matched to items by position. With statuses 0 and -1 for two items, only the first
  // reaches the store.
  const info = items.filter((_, place) => answers[place]?.status === 0)
  if (info.length) store.dispatch(devActions.request_updatesvcroom({ devId, info }))
  return answers[0]?.status ?? NO_ANSWER
}

/** False when another service has that name. */
export async function rename({ devId, ep }: SvcRecord, name: string): Promise<boolean> {
  const status = await change(devId, [feature(ep, '1', name)])
  if (status !== NAME_TAKEN) return true
  UI.Toast(lan_str('device_name_presence'), 3000, false, 'center')
  return false
}

/** The room of one endpoint; where the user wants it so, also of those that have none yet. */
export function roomChanges(record: SvcRecord, records: SvcRecord[], zoneId: string) {
  const others = records.filter(({ ep, zone }) => !zone && ep !== record.ep)
  // `String` makes the number 1 and the text '1' count alike. With that setting, a record at
  // endpoint 1 also takes along an endpoint 2 without a zone, while an endpoint 3 that has one
  // stays where it is.
  const moved = String(record.roomAutoLink) === '1' ? [record, ...others] : [record]
  return moved.map(({ ep }) => feature(ep, '2', zoneId))
}

export function moveTo(record: SvcRecord, records: SvcRecord[], zoneId: string) {
  // An empty zone ends here with a toast, so nothing is sent.
  if (!zoneId) return UI.Toast(lan_str('device_details_no_house'), 1000, true, 'center')
  void change(record.devId, roomChanges(record, records, zoneId))
}

/** A command about the gateway itself; a refusal is told. */
export async function command(devId: string, cmdId: string, value = ''): Promise<boolean> {
  const [{ status }] = await askDevice(devId, houseCmd(cmdId, value))
  if (status < 0) tellTimeout()
  return status >= 0
}

export async function restart(devId: string) {
  const agrees = await UI.confirm({
    title: lan_str('device_restart_the_gateway'),
    bodyText: lan_str('device_restart_the_gateway_hint'),
    confirmLabelText: lan_str('device_reboot'),
  })
  // The command is sent only after consent, and the toast appears only if the gateway didn't
  // refuse it.
  if (agrees && (await command(devId, '5')))
    UI.Toast(lan_str('gateway_reboot_ing'), 1000, true, 'bottom')
}

export async function startDebugging(devId: string) {
  const agrees = await UI.confirm({
    title: lan_str('device_open_debug_mode'),
    bodyText: lan_str('device_open_debug_mode_hint'),
    confirmLabelText: lan_str('device_opened'),
  })
  if (agrees) await command(devId, '999', '1')
}
