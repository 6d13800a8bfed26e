/*
 * Declares which parameters each page for adding devices takes, and maps the page names to their
 * components. The type part extends the app-wide `RouteParams`, so navigation calls and
 * `ScreenProps` are checked against it. A new page needs an entry in both parts under the same
 * name.
 */
import { type Route } from '@/app/navigation'

import { type GuideProcess } from '../addDevice'
import { type Adding } from '@/app/navigation/openAdding'

import { type Category } from './catalogue'
import { type SetUpParams } from './setUp'

interface NamedType {
  devType: string
  name: string
}

/**
 * Merges into the existing interface and exists only for the compiler: nothing checks the
 * parameters at run time.
 */
declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Device_Add: Adding | undefined
    Device_Add_Search: { categories: Category[] }
    Device_Add_Guide1: {
      name: string
      devType: string
      joinType: number | string
      processes: GuideProcess[]
    }
    Device_Add_Guide2: { deviceName: string; devType: string; processes: GuideProcess[] }
    Device_Add_Success: { devId: string; deviceName?: string }
    Device_Add_Fail: { devType?: string } | undefined
    /**
     * Carries store keys instead of records, so the page reads the current state of each service.
     */
    ZMSetSvcInfo: SetUpParams
    Device_Add_HUE: NamedType
    Device_Add_HUE_1: NamedType
    Device_Add_HUE_2: NamedType
    Device_Add_HUE_3: NamedType
    Device_Add_Device: { devId: string; ep: number; svcId: string }
  }
}

/**
 * Each `require` sits inside a function, so a page's module loads only when its component is
 * requested. `require` returns an untyped value: the compiler won't notice if an export named here
 * is renamed.
 */
export const routes: Route[] = [
  { name: 'Device_Add', getComponent: () => require('./addDevicePage').AddDevicePage },
  { name: 'Device_Add_Search', getComponent: () => require('./searchPage').SearchView },
  { name: 'Device_Add_Guide1', getComponent: () => require('./guide1').FirstGuideView },
  { name: 'Device_Add_Guide2', getComponent: () => require('./guide2').SecondGuideView },
  {
    name: 'Device_Add_Success',
    getComponent: () => require('./added').AddedView,
    // No back button: it would return to the guide, which the user has already finished.
    options: { headerLeft: () => null },
  },
  { name: 'Device_Add_Fail', getComponent: () => require('./failed').FailedView },
  { name: 'ZMSetSvcInfo', getComponent: () => require('./tour').TourView },
  {
    name: 'Device_Add_HUE',
    getComponent: () => require('./lightBridge/search').BridgeSearchView,
  },
  {
    name: 'Device_Add_HUE_1',
    getComponent: () => require('./lightBridge/address').BridgeAddressView,
  },
  {
    name: 'Device_Add_HUE_2',
    getComponent: () => require('./lightBridge/found').BridgesFoundView,
  },
  {
    name: 'Device_Add_HUE_3',
    getComponent: () => require('./lightBridge/button').BridgeButtonView,
  },
  {
    name: 'Device_Add_Device',
    getComponent: () => require('./lightBridge/lamps').BridgeLampsView,
  },
]
