export {
  skipsPrompt,
  confirmDiscardEdits,
  leaveWithoutPrompt,
  useLeaveGuard,
  useUnsaved,
} from './leaveGuard'
export { NavigationService } from './navigationService'
export { handBack, useResult } from './result'
export { useClosing } from './useClosing'
export { ifStillOnTop, useIfOnTop, useWhenOnTop } from './useIfOnTop'
export { useReplacing } from './useReplacing'
export type { ParamsOf, RouteName, RouteParams } from './routeNames'
export type { Route, ScreenProps } from './screens'
