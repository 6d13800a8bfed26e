import { sevKey, store } from '@/app/store'
import { listsort, SERVICE_ORDER } from '@/app/utils/listSort'

export interface SetUpParams {
  devId: string
  epNum: number
  /** Keys of the services' records in the store, in the order in which they are set up. */
  orderKeys: string[]
}

/** Parameters for the page that sets up all services of new devices one after the other. */
export function setUpParamsOf(devIds: string[]): SetUpParams {
  const records = Object.values(store.getState().devStore.sevmap).filter(({ devId }) =>
    devIds.includes(devId),
  )
  listsort(records, SERVICE_ORDER)
  return {
    devId: records[0]?.devId ?? '',
    epNum: Number(records[0]?.ep),
    orderKeys: records.map(({ devId, ep }) => sevKey(devId, ep)),
  }
}
