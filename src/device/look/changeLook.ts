import { devActions } from '@/app/actions'
import { changeFeatures } from '@/app/gateway/requests'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { type FeatureAttr } from '@/platform/bridge'
import { UI } from '@/ui'

import { tellTimeout } from '../commands'

/** Another device has the name already. */
export const NAME_TAKEN = -10044

/** Changes names, icons and rooms, and takes into the home's records what the gateway has agreed to. */
export async function changeLook<Items extends FeatureAttr[]>(devId: string, ...items: Items) {
  const answers = await changeFeatures(devId, ...items)
  const info = items.filter((_, place) => answers[place]?.status === 0)
  if (info.length) store.dispatch(devActions.request_updatesvcroom({ devId, info }))
  return answers
}

export function tellRefusedName(status: number) {
  if (status === NAME_TAKEN) UI.Toast(lan_str('device_name_presence'), 3000, false, 'center')
  else tellTimeout()
}
