/*
 * Declares the pages for adding Wi-Fi devices, once for the type checker and once for the
 * navigation. `RouteParams` says what each route has to be given, and `screens` says which
 * component shows it. `routes` expands that table to one entry for each name. A new route
 * therefore needs its name in both places, and the shared component has to cope with the
 * parameters of all its routes.
 */
import { type Route } from '@/app/navigation'
import { type ApplianceBrand, type ApplianceProduct } from '@/platform/bridge'

import { type Camera } from '../cameras'

import { type Manual } from './appliances/descriptions'
import { type Wifi } from './flow'
import { type NewAppliance } from './flows/appliances'
import { type NewBlaster } from './flows/blasters'
import { type NewCamera } from './flows/cameras'
import { type NewDoorbell } from './flows/doorbells'
import { type XmaiCamera } from './flows/xmaiCameras'
import { type LockCamera } from './flows/lockCameras'
import { type BoundDevice } from './taken'

/** Page parameters without the passwords, which are in `heldSecrets`. */
type WithoutSecrets<Device> = Omit<Device, 'wifiPwd' | 'devicePwd'>

/**
 * What a flow knows at its start, before a certain device has been found: its type and the name to
 * show.
 */
interface Kind {
  devType: string
  name: string
}

/**
 * TypeScript merges this interface with the `RouteParams` of the navigation, so each feature can
 * declare its own routes. It exists only for the type checker and leaves nothing at run time.
 */
declare module '@/app/navigation/routeNames' {
  interface RouteParams {
    Ai_CameraAddGuide: Kind
    XMai_Camera_AddGuide: Kind
    HS_BgMusicAddGuide: Kind
    Ai_CameraConfigTip: { devType: string }
    /**
     * `isOnlyWay` is optional, as the hotspot and password pages pass on just their own parameters
     * when the user switches to the cable.
     */
    Ai_CameraWiredTip: Camera & { isOnlyWay?: boolean }

    /**
     * The way over the camera's hotspot: join it, choose one of the networks that the camera
     * receives, then enter the password on `LC_Device_Wifi_SetPass`.
     */
    LC_Device_Add_SoftApView: Camera
    LC_Device_Wifi_Selected: WithoutSecrets<NewCamera>
    Ai_CameraInputWifi: Camera
    LC_Device_Wifi_SetPass: WithoutSecrets<NewCamera>
    XMai_Camera_InputWifi: XmaiCamera
    Eques_Input_Wifi: NewDoorbell
    Device_Add_JD_ConfigWifi: NewAppliance & { descInfo?: Manual }

    /**
     * `WithoutSecrets` encloses the whole intersection, so the passwords are left out whichever of
     * the two types declares them.
     */
    Eques_Wifi_Info: WithoutSecrets<NewDoorbell & Wifi>
    Eques_Help: { deviceName: string }

    Ai_CameraConfigWifi: WithoutSecrets<NewCamera>
    XMai_Camera_Scan: WithoutSecrets<XmaiCamera & Wifi>
    XMai_Camera_ConfigWifi: XmaiCamera
    Eques_Check_Bind: NewDoorbell
    Device_Add_JD_BindResult: WithoutSecrets<NewAppliance & Wifi>

    /**
     * These pages get the binding with the device, as it was looked up before they open.
     */
    Ai_CameraAlreadyBind: BoundDevice
    XMai_Camera_AlreadyBind: BoundDevice
    Eques_IsBind_House: BoundDevice
    /**
     * Has no binding in its parameters, unlike the pages above: `MusicHostView` looks it up
     * itself.
     */
    Device_Add_HSB8_Music: Kind & { devId: string }

    Infrared_Guide: Kind
    Yaokan_Infrared_AddGuide: Kind
    Infrared_Input_Wifi: NewBlaster
    Yaokan_Infrared_InputWifi: NewBlaster
    Infrared_Config_Wifi: WithoutSecrets<NewBlaster & Wifi>
    Yaokan_Infrared_ConfigWifi: WithoutSecrets<NewBlaster & Wifi>
    Yaokan_Infrared_AddFail: { devType: string }

    Device_InputWifiView: LockCamera
    Device_CheckBindView: WithoutSecrets<LockCamera & Wifi>
    Device_CameraAddFailView: LockCamera

    /**
     * The failure routes share `AddFailedView`, though this one has no parameters, the next one
     * may have none and others name the device. The component can't rely on any parameter being
     * there.
     */
    Ai_CameraAddFail: undefined
    Device_Add_JD_AddFail: { otherUserBind?: boolean } | undefined

    Device_Add_JD_BrandList: { title?: string; zmType: string; brandlist?: ApplianceBrand[] }
    Device_Add_JD_ProductList: { title?: string; zmType: string; productlist?: ApplianceProduct[] }
    Device_Add_JD_ProductDesc: WithoutSecrets<NewAppliance & Wifi> & { descInfo?: Manual }
  }
}

/**
 * Each row holds a loader, the names of its routes and, if needed, their options. The `require` is
 * inside the function, so a page's module is loaded only when `getComponent` is called. The
 * options apply to every name of the row: the last ones of `AddFailedView` hide the header for all
 * four failure routes. The first row alone becomes five routes with the same loader.
 */
const screens: [Route['getComponent'], Route['name'][], Route['options']?][] = [
  [
    () => require('./guide').GuideView,
    [
      'Ai_CameraAddGuide',
      'XMai_Camera_AddGuide',
      'HS_BgMusicAddGuide',
      'Infrared_Guide',
      'Yaokan_Infrared_AddGuide',
    ],
  ],
  [() => require('./guide').LightTipView, ['Ai_CameraConfigTip']],
  [() => require('./guide').CableTipView, ['Ai_CameraWiredTip']],
  [() => require('./hotspot').HotspotView, ['LC_Device_Add_SoftApView']],
  [() => require('./nearbyNetworks').NearbyNetworksView, ['LC_Device_Wifi_Selected']],
  [
    () => require('./network').NetworkView,
    [
      'Ai_CameraInputWifi',
      'LC_Device_Wifi_SetPass',
      'XMai_Camera_InputWifi',
      'Eques_Input_Wifi',
      'Device_InputWifiView',
      'Device_Add_JD_ConfigWifi',
      'Infrared_Input_Wifi',
      'Yaokan_Infrared_InputWifi',
    ],
  ],
  [() => require('./doorbellCode').DoorbellCodeView, ['Eques_Wifi_Info']],
  [() => require('./doorbellCode').DoorbellHelpView, ['Eques_Help']],
  [
    () => require('./wait').WaitView,
    [
      'Ai_CameraConfigWifi',
      'XMai_Camera_Scan',
      'XMai_Camera_ConfigWifi',
      'Eques_Check_Bind',
      'Device_CheckBindView',
      'Device_Add_JD_BindResult',
      'Infrared_Config_Wifi',
      'Yaokan_Infrared_ConfigWifi',
    ],
  ],
  [
    () => require('./taken').TakenView,
    ['Ai_CameraAlreadyBind', 'XMai_Camera_AlreadyBind', 'Eques_IsBind_House'],
  ],
  [() => require('./taken').MusicHostView, ['Device_Add_HSB8_Music']],
  [
    () => require('./failed').AddFailedView,
    [
      'Ai_CameraAddFail',
      'Device_CameraAddFailView',
      'Device_Add_JD_AddFail',
      'Yaokan_Infrared_AddFail',
    ],
    { headerShown: false },
  ],
  [() => require('./appliances/brands').BrandsView, ['Device_Add_JD_BrandList']],
  [() => require('./appliances/products').ProductsView, ['Device_Add_JD_ProductList']],
  [() => require('./appliances/description').DescriptionView, ['Device_Add_JD_ProductDesc']],
]

/** For the same step, all kinds of devices use the same screen, but each kind has its own route. */
export const routes: Route[] = screens.flatMap(([getComponent, names, options]) =>
  names.map((name) => ({ name, getComponent, options })),
)
