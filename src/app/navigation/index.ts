export { NavigationService } from './navigationService'
export type { ParamsOf, RouteName, RouteParams } from './routeNames'
export type { Screen, ScreenProps } from './screens'
