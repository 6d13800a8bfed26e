export {
  APP_DOORBELL_ANSWER,
  CONFIG_SVC_UPDATE_SUC,
  type Action,
  type Command,
} from './actionTypes'
export { cachedSelector } from './cachedSelector'
export {
  isLoaded,
  useAppSelector,
  useHouse,
  useHouseSnapshot,
  useIsLoaded,
  useService,
} from './hooks'
export { sevKey } from './merge'
export { type Report } from './reports'
export { onServiceAppeared } from './svcData'
export { reportsMerged, restored, stateSaved, store } from './store'
export type * from './types'
export { waitForState } from './waitForState'
