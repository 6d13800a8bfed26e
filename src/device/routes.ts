/*
 * Registers the screens of the device area and types the parameters that each of them takes. The
 * module declaration merges the parameter types into the app's RouteParams, and the array maps the
 * same names to components. The two have to be kept in step: a screen needs its name in both. The
 * imports are types only, and the pages are loaded by the require calls inside getComponent, so
 * importing the list doesn't load any page. Several names lead to the same component.
 */
import { type Route } from '@/app/navigation'
import { type TileRecord } from '@/app/store'

import { type BindDeviceParams } from './binding/bindDevicePage'
import { type BindingListParams } from './binding/bindingListPage'
import { type BindSceneParams } from './binding/bindScenePage'
import { type AlarmClock } from './clocks/clocks'
import { type HostLinkParams } from './hostLink/hostLinkPage'
import { type ApplianceParams } from './info/appliancePage'
import { type DeviceMoreParams } from './info/devicePage'
import { type GatewayInfoParams } from './info/gateway/gatewayPage'
import { type GatewayNameParams } from './info/gateway/namePage'
import { type GatewayZoneParams } from './info/gateway/zonePage'
import { type DeviceLookParams, type ServiceLookParams } from './info/lookPage'
import { type ModeCopyParams } from './lightModes/modeCopyPage'
import { type ModeEditorParams } from './lightModes/modeEditorPage'
import { type LightModeParams } from './lightModes/modeListPage'
import { type AddUserParams } from './lockUsers/addUserPage'
import { type OneTimeCodeParams } from './lockUsers/oneTimePages'
import { type QuietHoursParams } from './lockUsers/quietHoursPage'
import { type StrikePlateParams } from './lockUsers/strikePlatePage'
import { type LockPageParams } from './lockUsers/userManagerPage'
import { type UserSceneParams } from './lockUsers/userScenePage'
import { type ContactKeyParams } from './translators/contactKeyPage'
import { type KeyEditorParams } from './translators/keyEditor'
import { type PortParams } from './translators/portPage'
import { type ShareParams } from './sharing/shareListPage'
import { type Brand } from './ir/brands'
import { type CodeLibrary } from './ir/cloudLibrary'
import { type Blaster, type NewRemote } from './ir/newRemote'
import { type ThermostatParams } from './thermostat/useThermostat'

/** Home tiles open the control sheet on a list of devices; all other callers open it on one service. */
type DevCtlRouteParams =
  | {
      /**
       * The other fields of this form are all optional, so the sheet has to cope with a caller
       * that gives only the viewType.
       */
      viewType: 'home'
      zoneId?: string
      /** Type of the tile: a key of `tileKinds`. */
      tileId?: number
      tileName?: string
      tileData?: TileRecord
    }
  | {
      /**
       * viewType tells the two forms apart: after a check for 'device', TypeScript knows that
       * devId and epNum are present.
       */
      viewType: 'device'
      devId: string
      epNum: number
      /** True if the sheet opens to answer somebody who rang at the door. */
      isCall?: boolean
    }

/**
 * Address of one service on a device. Routes that need less omit a field from it, so a new
 * required field here reaches the callers of those routes as well.
 */
interface EndpointParams {
  devId: string
  epNum: number
  svcId: string
}

declare module '@/app/navigation/routeNames' {
  // An interface of this name merges with the one in routeNames, which a type alias couldn't do.
  // Declaring the same route elsewhere with a different type is a compile error.
  interface RouteParams {
    DevCtlModal: DevCtlRouteParams
    Thermostat_Setting: ThermostatParams
    Thermostat_Scale_Set: ThermostatParams
    Thermostat_Backlash: ThermostatParams
    Thermostat_Auto_Mode: ThermostatParams
    DeviceDetail_StateHold: EndpointParams
    /**
     * Without the svcId, the page learns only the device and the endpoint from its route.
     */
    DeviceDetail_Overload: Omit<EndpointParams, 'svcId'>
    Socket_LightSet: EndpointParams
    Curtain_StrokeCalculate: EndpointParams
    Device_Mini_Clock: EndpointParams
    SubDev_bindDev: BindDeviceParams
    SubDev_bindScene: BindSceneParams
    /**
     * Shares its parameters and its page with Svc3839_bindDev, so a change to BindingListParams
     * affects the callers of both.
     */
    Svc_77_Binding: BindingListParams
    Svc3839_bindDev: BindingListParams
    /**
     * Has no endpoint: the route carries just the device and the svcId.
     */
    Device_SetCharts: Omit<EndpointParams, 'epNum'>
    Device_More: DeviceMoreParams
    Device_Set: DeviceLookParams
    SubDev_Set: ServiceLookParams
    Mine_GatewayInfo: GatewayInfoParams
    Mine_GatewayZone: GatewayZoneParams
    Mine_ChangeGatewayName: GatewayNameParams
    Device_ShareList: ShareParams
    Device_Share: ShareParams
    Device_SubGwConn: HostLinkParams
    Device_ConnectedDevice: ApplianceParams
    /**
     * undefined marks a route without parameters, so such a page can't learn from its route which
     * device it was opened for.
     */
    Device_FindAnswer: undefined
    Svc_48_Instructions: undefined
    Device_CameraMoreView: undefined
    JD_RangehoodView: undefined
    Home_LanTip: undefined
    Dimming_Mode: LightModeParams
    Thermostat_Mode: LightModeParams
    /**
     * This name and the next three all open LightModeEditorPage, hence the common type: a
     * parameter added for one of them is open to the others.
     */
    Dimming_Light_Mode_Edit: ModeEditorParams
    Dimming_Mode_Edit: ModeEditorParams
    TherMosrtat_AddMode: ModeEditorParams
    Toning_AddMode: ModeEditorParams
    Dimming_Mode_Copy: ModeCopyParams
    Translate_create_edit: ContactKeyParams
    Translate_USB_create_edit: KeyEditorParams
    Translate_USB_set: PortParams
    Translate_signal_test: EndpointParams
    Infrared_relation_device: EndpointParams
    LockUserManager: LockPageParams
    LockUserAdd: AddUserParams
    LockUserBindScene: UserSceneParams
    /**
     * Takes the same parameters as LockUserManager, although the two open different pages; the
     * type belongs to userManagerPage.
     */
    LockTemporaryPass: LockPageParams
    LockSetTemporaryPass: OneTimeCodeParams
    DoorbellNotDisturb: QuietHoursParams
    DoorPlateStatus: StrikePlateParams
    /**
     * The brand routes need only a Blaster. The matching routes need a NewRemote, and
     * Infrared_Match_List also the libraries to list.
     */
    Infrared_Brand: Blaster
    Yaokan_Infrared_Brand: Blaster
    /**
     * allBrands is required, so the caller has to hold the brands before it can open the search.
     */
    Infrared_Brand_search: Blaster & { allBrands: Brand[] }
    Yaokan_Infrared_BrandSearch: Blaster & { allBrands: Brand[] }
    Yaokan_Infrared_MatchList: NewRemote
    Yaokan_Infrared_TVMatchList: NewRemote
    Infrared_Choose_Add: NewRemote
    Infrared_Once_Match: NewRemote
    Infrared_Match_Mode: NewRemote
    Infrared_Match_List: NewRemote & { libraries: CodeLibrary[] }
    Infrared_Custom_Control: { deviceId: string; svcId: string }
    /**
     * Both extra fields are optional and independent of each other in the type, so a caller may
     * pass the plain endpoint.
     */
    Device_Mini_ClockAdd: EndpointParams & { viewType?: 'add' | 'edit'; curClock?: AlarmClock }
  }
}

/**
 * Each getComponent defers its require until it is called; the module is evaluated then and cached
 * for later calls. The path must stay a string literal, as the bundler resolves it at build time.
 * The compiler doesn't check the name read from the result, so renaming a page component means
 * changing it here as well.
 */
export const routes: Route[] = [
  { name: 'DevCtlModal', getComponent: () => require('./control/devCtlModal').DevCtlModal },
  {
    name: 'Thermostat_Setting',
    getComponent: () => require('./thermostat/installationPage').ThermostatInstallationPage,
  },
  {
    name: 'Thermostat_Scale_Set',
    getComponent: () => require('./thermostat/scalePage').ThermostatScalePage,
  },
  {
    name: 'Thermostat_Backlash',
    getComponent: () => require('./thermostat/differentialPage').ThermostatDifferentialPage,
  },
  {
    name: 'Thermostat_Auto_Mode',
    getComponent: () => require('./thermostat/autoRangePage').ThermostatAutoRangePage,
  },
  {
    name: 'DeviceDetail_StateHold',
    getComponent: () => require('./outlet/powerOnPage').PowerOnPage,
  },
  {
    name: 'DeviceDetail_Overload',
    getComponent: () => require('./outlet/overloadPage').OverloadPage,
  },
  { name: 'Socket_LightSet', getComponent: () => require('./outlet/indicatorPage').IndicatorPage },
  {
    name: 'Curtain_StrokeCalculate',
    getComponent: () => require('./travelTime/travelTimePage').TravelTimePage,
  },
  { name: 'Device_Mini_Clock', getComponent: () => require('./clocks/clockList').AlarmClockList },
  {
    name: 'Device_Mini_ClockAdd',
    getComponent: () => require('./clocks/clockEditor').AlarmClockEditor,
  },
  {
    name: 'SubDev_bindDev',
    getComponent: () => require('./binding/bindDevicePage').BindDevicePage,
  },
  {
    name: 'SubDev_bindScene',
    getComponent: () => require('./binding/bindScenePage').BindScenePage,
  },
  {
    name: 'Svc_77_Binding',
    // Same page and parameter type as the next entry. Whatever differs between the two has to come
    // from the route name or from the parameter values.
    getComponent: () => require('./binding/bindingListPage').BindingListPage,
  },
  {
    name: 'Svc3839_bindDev',
    getComponent: () => require('./binding/bindingListPage').BindingListPage,
  },
  { name: 'Device_SetCharts', getComponent: () => require('./energy/energyPage').EnergyPage },
  { name: 'Device_More', getComponent: () => require('./info/devicePage').DeviceMorePage },
  { name: 'Device_Set', getComponent: () => require('./info/lookPage').DeviceLookPage },
  { name: 'SubDev_Set', getComponent: () => require('./info/lookPage').ServiceLookPage },
  {
    name: 'Mine_GatewayInfo',
    getComponent: () => require('./info/gateway/gatewayPage').GatewayInfoPage,
  },
  {
    name: 'Mine_GatewayZone',
    getComponent: () => require('./info/gateway/zonePage').GatewayZonePage,
  },
  {
    name: 'Mine_ChangeGatewayName',
    getComponent: () => require('./info/gateway/namePage').GatewayNamePage,
  },
  {
    name: 'Device_ShareList',
    getComponent: () => require('./sharing/shareListPage').ShareListPage,
  },
  { name: 'Device_Share', getComponent: () => require('./sharing/sharePage').SharePage },
  { name: 'Device_SubGwConn', getComponent: () => require('./hostLink/hostLinkPage').HostLinkPage },
  {
    name: 'Device_ConnectedDevice',
    getComponent: () => require('./info/appliancePage').AppliancePage,
  },
  { name: 'Device_FindAnswer', getComponent: () => require('./info/guides').FindAnswerPage },
  {
    name: 'Device_CameraMoreView',
    getComponent: () => require('./info/guides').LockCameraGuide,
  },
  {
    name: 'JD_RangehoodView',
    // Unlike the other entries, this one shows a component from the panels folder as a screen of
    // its own.
    getComponent: () => require('./panels/appliances/rangeHoodPanel').ZMJDRangehoodView,
    options: { title: '' },
  },
  { name: 'Svc_48_Instructions', getComponent: () => require('./info/guides').RepeaterGuide },
  { name: 'Home_LanTip', getComponent: () => require('./info/guides').LanGuide },
  {
    name: 'LockUserManager',
    getComponent: () => require('./lockUsers/userManagerPage').LockUserManagerPage,
  },
  { name: 'LockUserAdd', getComponent: () => require('./lockUsers/addUserPage').AddLockUserPage },
  {
    name: 'LockUserBindScene',
    getComponent: () => require('./lockUsers/userScenePage').LockUserScenePage,
  },
  {
    name: 'LockTemporaryPass',
    // One module holds this page and the one for LockSetTemporaryPass, so opening either evaluates
    // the code of both.
    getComponent: () => require('./lockUsers/oneTimePages').OneTimeCodePage,
  },
  {
    name: 'LockSetTemporaryPass',
    getComponent: () => require('./lockUsers/oneTimePages').ShownCodePage,
  },
  {
    name: 'DoorbellNotDisturb',
    getComponent: () => require('./lockUsers/quietHoursPage').QuietHoursPage,
  },
  {
    name: 'DoorPlateStatus',
    getComponent: () => require('./lockUsers/strikePlatePage').StrikePlatePage,
  },
  {
    name: 'Dimming_Mode',
    // Dimming_Mode and Thermostat_Mode share this list page, so a change to it shows up under both
    // names.
    getComponent: () => require('./lightModes/modeListPage').LightModeListPage,
  },
  {
    name: 'Thermostat_Mode',
    getComponent: () => require('./lightModes/modeListPage').LightModeListPage,
  },
  {
    name: 'Dimming_Light_Mode_Edit',
    // The four editor names stay separate entries because callers navigate by name; removing one
    // breaks its callers even though the page remains in use.
    getComponent: () => require('./lightModes/modeEditorPage').LightModeEditorPage,
  },
  {
    name: 'Dimming_Mode_Edit',
    getComponent: () => require('./lightModes/modeEditorPage').LightModeEditorPage,
  },
  {
    name: 'TherMosrtat_AddMode',
    getComponent: () => require('./lightModes/modeEditorPage').LightModeEditorPage,
  },
  {
    name: 'Toning_AddMode',
    getComponent: () => require('./lightModes/modeEditorPage').LightModeEditorPage,
  },
  {
    name: 'Dimming_Mode_Copy',
    getComponent: () => require('./lightModes/modeCopyPage').LightModeCopyPage,
  },
  {
    name: 'Infrared_Brand',
    getComponent: () => require('./ir/brandPages').BrandsView,
  },
  {
    name: 'Yaokan_Infrared_Brand',
    getComponent: () => require('./ir/brandPages').BrandsView,
  },
  {
    name: 'Infrared_Brand_search',
    // With headerShown false the navigator draws no header on either search route, so a title or
    // back button has to come from BrandSearchView itself.
    getComponent: () => require('./ir/brandPages').BrandSearchView,
    options: { headerShown: false },
  },
  {
    name: 'Yaokan_Infrared_BrandSearch',
    getComponent: () => require('./ir/brandPages').BrandSearchView,
    options: { headerShown: false },
  },
  {
    name: 'Yaokan_Infrared_MatchList',
    // Air conditioners and televisions have separate components, although both routes take a
    // NewRemote; the caller decides between them by the route name.
    getComponent: () => require('./ir/matchAirConditioner').MatchAirConditionerView,
  },
  {
    name: 'Yaokan_Infrared_TVMatchList',
    getComponent: () => require('./ir/matchTelevision').MatchTelevisionView,
  },
  {
    name: 'Infrared_Choose_Add',
    // learnMatch also exports the view for Infrared_Once_Match, and both views start from the same
    // NewRemote type.
    getComponent: () => require('./ir/learnMatch').ChooseMatchingView,
  },
  {
    name: 'Infrared_Once_Match',
    getComponent: () => require('./ir/learnMatch').LearnMatchView,
  },
  {
    name: 'Infrared_Match_Mode',
    getComponent: () => require('./ir/stepMatch').StepMatchView,
  },
  {
    name: 'Infrared_Match_List',
    getComponent: () => require('./ir/matchedList').MatchedListView,
  },
  {
    name: 'Infrared_Custom_Control',
    getComponent: () => require('./ir/emptyRemotePage').EmptyRemotePage,
  },
  {
    name: 'Translate_create_edit',
    getComponent: () => require('./translators/contactKeyPage').ContactKeyPage,
  },
  {
    name: 'Translate_USB_create_edit',
    // The parameters of this page are typed in keyEditor, not in the module that is loaded here,
    // so look there before changing them.
    getComponent: () => require('./translators/serialKeyPage').SerialKeyPage,
  },
  {
    name: 'Translate_USB_set',
    getComponent: () => require('./translators/portPage').SerialPortPage,
  },
  {
    name: 'Translate_signal_test',
    // This page and TileKeysPage below take the plain EndpointParams, so neither needs a parameter
    // type of its own.
    getComponent: () => require('./translators/signalTestPage').SignalTestPage,
  },
  {
    name: 'Infrared_relation_device',
    getComponent: () => require('./translators/tileKeysPage').TileKeysPage,
  },
]
