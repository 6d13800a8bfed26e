/*
 * Registers the device list pages with the navigator and types the parameters that each takes. A
 * page's module is loaded by `require` only once `getComponent` is called, so building this array
 * loads none of them.
 */
import { type Route } from '@/app/navigation'

import { type DeviceClassifyParams } from './deviceSearch'

declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Device_Main: undefined
    Device_Search: undefined
    Device_Classify: DeviceClassifyParams
  }
}

export const routes: Route[] = [
  { name: 'Device_Main', getComponent: () => require('./deviceMain').DeviceListView },
  {
    name: 'Device_Search',
    getComponent: () => require('./deviceSearch').DeviceSearchView,
    options: { headerShown: false },
  },
  { name: 'Device_Classify', getComponent: () => require('./deviceSearch').DeviceClassifyView },
]
