import { store } from '@/app/store'
import { type RouteName } from '@/app/navigation'
import { TovikSDKManager } from '@/platform/bridge'
import { type ImageRegistry } from '@/ui'

import { appliances } from './appliances'
import { blasters, repeaters } from './blasters'
import { cameras } from './cameras'
import { doorbells } from './doorbells'
import { codeForCamera, xmaiCameras } from './xmaiCameras'
import { lockCameras } from './lockCameras'

interface WifiPage {
  /** Next page. It receives the route parameters of this page and the Wi-Fi name. */
  next: RouteName
  /** Picture of the device. Default: a camera. */
  picture?: keyof typeof ImageRegistry.deviceIcon
  /** The device can be connected by cable instead. */
  hasCable?: boolean
  /** Wi-Fi passwords are neither saved nor filled in on this page. */
  ignoresSavedPasswords?: boolean
  /**
   * Called when the page opens, to prepare the next pages. For doorbells, this signs in to the
   * doorbell service.
   */
  begin?(): void
}

/** Route → options of the page on which the user enters the Wi-Fi for a new device. */
export const wifiPages = {
  Ai_CameraInputWifi: { next: 'Ai_CameraConfigWifi' },
  LC_Device_Wifi_SetPass: { next: 'Ai_CameraConfigWifi', hasCable: true },
  XMai_Camera_InputWifi: { next: 'XMai_Camera_Scan' },
  Eques_Input_Wifi: {
    next: 'Eques_Wifi_Info',
    picture: 'icon_doorbell_wifi_config',
    begin: () =>
      TovikSDKManager.equesSdkLoginWithUserName(store.getState().gwStore.houseInfo.mainGwId ?? ''),
  },
  Infrared_Input_Wifi: { next: 'Infrared_Config_Wifi', picture: 'icon_infrared_wifi_config' },
  Yaokan_Infrared_InputWifi: {
    next: 'Yaokan_Infrared_ConfigWifi',
    picture: 'icon_infrared_wifi_config',
  },
  Device_InputWifiView: { next: 'Device_CheckBindView' },
  Device_Add_JD_ConfigWifi: {
    next: 'Device_Add_JD_ProductDesc',
    picture: 'icon_appliance_wifi_config',
    ignoresSavedPasswords: true,
  },
} satisfies Partial<Record<RouteName, WifiPage>>

export const wifiPageOf = (route: string): WifiPage => wifiPages[route as keyof typeof wifiPages]

/** Route of a waiting page → flow that the page runs. */
export const flowsByRoute = {
  Ai_CameraConfigWifi: cameras,
  XMai_Camera_Scan: codeForCamera,
  XMai_Camera_ConfigWifi: xmaiCameras,
  Eques_Check_Bind: doorbells,
  Device_CheckBindView: lockCameras,
  Device_Add_JD_BindResult: appliances,
  Infrared_Config_Wifi: repeaters,
  Yaokan_Infrared_ConfigWifi: blasters,
}
