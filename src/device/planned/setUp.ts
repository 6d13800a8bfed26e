import { gwActions } from '@/app/actions'
import { NO_ANSWER } from '@/app/gateway/requests'
import { sevKey, store, type HouseModeRow, type SvcRecord } from '@/app/store'

import { saveDeviceInfo, showNameRejected } from '../nameAndIcon/saveDeviceInfo'

import { withSetUp } from './planned'

/** Marks the service as set up by the user. */
export function countAsSetUp({ devId, ep }: SvcRecord) {
  const { configSvcSet } = store.getState().gwStore
  const services = new Set([...configSvcSet, sevKey(devId, ep)])
  store.dispatch(gwActions.update_config_svc_set([...services]))
}

/**
 * Gives a service the name and icon of a planned service. Errors are shown as a toast. Returns
 * false only after a timeout.
 */
export async function setUpAs(planned: HouseModeRow, record: SvcRecord): Promise<boolean> {
  const { devId, ep } = record
  const feature = { endpoint: ep, featureId: '8' }
  const [{ status }] = await saveDeviceInfo(
    devId,
    { ...feature, attrId: '1', attrValue: planned.svcName },
    { ...feature, attrId: '7', attrValue: planned.svcIcon },
  )
  if (status === 0) {
    countAsSetUp(record)
    const { houseModeMapList } = store.getState().gwStore
    store.dispatch(gwActions.update_gw_houseMode_state(withSetUp(houseModeMapList, planned)))
  } else showNameRejected(status)
  return status !== NO_ANSWER
}
