/*
 * Tells the app's navigation about the pages for adding gateways: it declares the parameters that
 * each route name takes, and lists the view that each name opens. Some views have two names, so
 * that the same page can be reached from "Add device" and from the list of houses; `routesFor`
 * picks the name. A new page needs an entry both in the parameter map and in the list.
 */
import { type ParamsOf, type Route, type RouteName } from '@/app/navigation'

import { type CreateHouseParams } from './createHouse'
import { type HouseCreatedParams } from './houseCreated'
import { type HousesNearbyParams } from './housesNearby'
import { type NewGateway } from './gatewayStatus'
import { type MiniAddedParams } from './mini/added'
import { type MiniParams } from './mini/guides'
import { type PanelCodeParams } from './panelCode'
import { type AuthorizeParams } from './authorize'
import { type QrScanParams } from './scanner'

/**
 * Callers also pass values other than "DeviceAdd": `StartView` sends "AddGwMain", the scanner
 * falls back to "QRScan", and the search page has a case for "addGateway". `routesFor` treats
 * these, and a missing value, like a user from the list of houses.
 */
interface FromWhere {
  /** "DeviceAdd" if the user comes from the page "Add device". */
  routeName?: string
}

/** Gateway that is being added to a house. */
type GatewayToAdd = NewGateway & { v6ExistState?: boolean }

/**
 * TypeScript merges this interface into the `RouteParams` of the named module, so these names are
 * added to the ones declared there. If a name is declared twice, both types must be identical, or
 * the code doesn't compile.
 */
declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    AddGW_Main: FromWhere | undefined
    Device_AddGWMain: FromWhere | undefined
    AddGW_QRScan: QrScanParams | undefined
    Device_QRScan: QrScanParams | undefined
    AddGW_InputID: FromWhere | undefined
    Device_Add_InputID: FromWhere | undefined
    Add_GW_Create_Child: GatewayToAdd
    VudavO_Add_Guide: GatewayToAdd & {
      canAddWithChild?: boolean
      /**
       * Set if the panel is already in another user's house: parameters of the page on which the
       * user applies to join that house.
       */
      application?: ParamsOf<'Mine_HouseApplyJoin'>
    }
    AddGW_CreateHouse: CreateHouseParams
    Device_Add_CreateHouse: CreateHouseParams
    Mine_CreateHouseSuccess: HouseCreatedParams
    Device_Add_CreateHouseSuccess: HouseCreatedParams
    Add_GW_HouseList: NewGateway
    Add_Child_Gateway_Success: NewGateway
    Add_Child_Gateway_Fail: NewGateway
    Device_Add_Test_House: object | undefined
    AddGW_FindLanDev: FromWhere | undefined
    Device_FindLanGw: FromWhere | undefined
    Mine_HouseAddGateway: FromWhere | undefined
    /**
     * The search page passes all gateways it has found as `gwList`, and the one that the user has
     * chosen as `subGwInfo`.
     */
    Device_Add_HouseList: HousesNearbyParams
    Device_Add_JoinSuccess: { houseName: string }
    Device_Add_JoinFail: undefined
    /**
     * Opened after a partner's code has been scanned. If that code names a gateway, `next` holds
     * the gateway, the entry point and the route name, so that adding can go on afterwards;
     * otherwise `next` is undefined.
     */
    DeviceAuthorize: AuthorizeParams
    Vudavo_Author: PanelCodeParams
    Device_Add_MiniGateway: { devType: string; name: string }
    Device_Add_MiniGW_Tip: MiniParams
    Device_Add_MiniGW_Tip1: MiniParams
    Device_Add_MiniLinkWifi: MiniParams
    Device_Add_MiniSetWifi: MiniParams
    Device_Mini_FailTip: undefined
    Device_Add_Mini_Suc: MiniAddedParams
  }
}

/** Registers one screen under two route names. */
const underBothNames = (
  names: [RouteName, RouteName],
  getComponent: Route['getComponent'],
  options?: Route['options'],
): Route[] => names.map((name) => ({ name, getComponent, options }))

/**
 * The routes below share this one object, so a change to it affects all of them.
 */
const noHeader = { headerShown: false }

/**
 * Each `require` is inside a function, so the module of a page is loaded when `getComponent` is
 * called, not when this list is built. `underBothNames` returns two routes, which is why its
 * result is spread. A renamed route must also be renamed in `RouteParams` and, if it is listed
 * there, in `routesFor`.
 */
export const routes: Route[] = [
  ...underBothNames(['AddGW_Main', 'Device_AddGWMain'], () => require('./start').StartView),
  ...underBothNames(['AddGW_QRScan', 'Device_QRScan'], () => require('./scanner').QrScanView),
  ...underBothNames(
    ['AddGW_InputID', 'Device_Add_InputID'],
    () => require('./typedId').TypedIdView,
  ),
  ...underBothNames(
    ['AddGW_CreateHouse', 'Device_Add_CreateHouse'],
    () => require('./createHouse').CreateHouseView,
  ),
  ...underBothNames(
    ['Mine_CreateHouseSuccess', 'Device_Add_CreateHouseSuccess'],
    () => require('./houseCreated').HouseCreatedView,
    noHeader,
  ),
  { name: 'Add_GW_Create_Child', getComponent: () => require('./choice').ChoiceView },
  {
    name: 'VudavO_Add_Guide',
    getComponent: () => require('./panelGuide').PanelGuideView,
    options: noHeader,
  },
  { name: 'Add_GW_HouseList', getComponent: () => require('./chooseHouse').ChooseHouseView },
  {
    name: 'Add_Child_Gateway_Success',
    getComponent: () => require('./childAdded').ChildAddedView,
    options: noHeader,
  },
  {
    name: 'Add_Child_Gateway_Fail',
    getComponent: () => require('./addFailed').AddFailedView,
    options: noHeader,
  },
  ...underBothNames(['AddGW_FindLanDev', 'Device_FindLanGw'], () => require('./search').SearchView),
  { name: 'Mine_HouseAddGateway', getComponent: () => require('./start').SearchStartView },
  { name: 'Device_Add_HouseList', getComponent: () => require('./housesNearby').HousesNearbyView },
  { name: 'Device_Add_JoinSuccess', getComponent: () => require('./joined').JoinedView },
  { name: 'Device_Add_JoinFail', getComponent: () => require('./joined').NotJoinedView },
  { name: 'DeviceAuthorize', getComponent: () => require('./authorize').AuthorizeView },
  { name: 'Vudavo_Author', getComponent: () => require('./panelCode').PanelCodeView },
  { name: 'Device_Add_MiniGateway', getComponent: () => require('./mini/guides').MiniGuideView },
  { name: 'Device_Add_MiniGW_Tip', getComponent: () => require('./mini/guides').MiniLightView },
  { name: 'Device_Add_MiniGW_Tip1', getComponent: () => require('./mini/guides').MiniResetView },
  {
    name: 'Device_Add_MiniLinkWifi',
    getComponent: () => require('./mini/linkWifi').MiniLinkWifiView,
  },
  { name: 'Device_Add_MiniSetWifi', getComponent: () => require('./mini/setWifi').MiniSetWifiView },
  { name: 'Device_Mini_FailTip', getComponent: () => require('./mini/guides').MiniHelpView },
  { name: 'Device_Add_Mini_Suc', getComponent: () => require('./mini/added').MiniAddedView },
  { name: 'Device_Add_Test_House', getComponent: () => require('./experience').ExperienceView },
]
