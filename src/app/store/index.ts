export {
  APP_DOORBELL_ANSWER,
  CONFIG_SVC_UPDATE_SUC,
  type Action,
  type Command,
} from './actionTypes'
export { cachedSelector } from './cachedSelector'
export { isRead, useAppSelector, useArrived, useHouse, useService } from './hooks'
export { sevKey } from './merge'
export { type Report } from './reports'
export { onServiceAppeared } from './svcData'
export { kept, restored, store } from './store'
export type * from './types'
export { untilFound } from './untilFound'
