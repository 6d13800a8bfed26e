import { devActions, gwActions } from '@/app/actions'
import { changeFeatures, NO_ANSWER } from '@/app/gateway/requests'
import { sevKey, store, type HouseModeRow, type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { tellTimeout } from '../control/useDeviceCommand'

import { withSetUp } from './planned'

const NAME_TAKEN = -10044

/** Counts the service among those that the user has set up. */
export function countAsSetUp({ devId, ep }: SvcRecord) {
  const { configSvcSet } = store.getState().gwStore
  const services = new Set([...configSvcSet, sevKey(devId, ep)])
  store.dispatch(gwActions.update_config_svc_set([...services]))
}

/** Gives a service the name and icon of a planned one; false when nothing has answered. */
export async function setUpAs(planned: HouseModeRow, record: SvcRecord): Promise<boolean> {
  const { devId, ep } = record
  const feature = { endpoint: ep, featureId: '8' }
  const answers = await changeFeatures(
    devId,
    { ...feature, attrId: '1', attrValue: planned.svcName },
    { ...feature, attrId: '7', attrValue: planned.svcIcon },
  )
  const taken = answers.filter(({ status }) => status === 0)
  if (taken.length) store.dispatch(devActions.request_updatesvcroom({ devId, info: taken }))

  const [{ status }] = answers
  if (status === 0) {
    countAsSetUp(record)
    const { houseModeMapList } = store.getState().gwStore
    store.dispatch(gwActions.update_gw_houseMode_state(withSetUp(houseModeMapList, planned)))
  } else if (status === NAME_TAKEN) {
    UI.Toast(lan_str('device_name_presence'), 3000, false, 'center')
  } else tellTimeout()
  return status !== NO_ANSWER
}
