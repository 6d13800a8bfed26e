import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { ifStillOnTop, NavigationService, type RouteName } from '@/app/navigation'
import { store } from '@/app/store'
import { UI } from '@/ui'

import { openAppliances } from './appliances'
import { requestCameraPermission } from '@/app/utils/requestCameraPermission'

/** Device type to add, as listed in the cloud's catalogue. */
export interface NewDevice {
  devType: string
  name: string
  /** Device type whose set-up guide is shown. Default: `devType`. */
  guideType?: string
}

export type OpenFlow<Device extends NewDevice = NewDevice> = (device: Device) => unknown

export const page =
  (route: RouteName): OpenFlow =>
  ({ devType, name }) =>
    NavigationService.navigate(route, { devType, name })

/**
 * Device type → the app's own flow, which opens when the user selects this type from a list. For
 * most other types, the app loads a set-up guide from the cloud.
 */
const flowsFromList: Record<string, OpenFlow> = {
  IF02: page('Infrared_Guide'),
  KX61: page('Ai_CameraAddGuide'),
  KX62: page('Ai_CameraAddGuide'),
  KX63: page('Ai_CameraAddGuide'),
  KX64: page('Ai_CameraAddGuide'),
  DHEM01: page('Ai_CameraAddGuide'),
  gw_virtual: () => NavigationService.navigate('Device_Add_Test_House', {}),
  gwq47: page('Device_Add_MiniGateway'),
  HUE: page('Device_Add_HUE'),
  HSB8: page('HS_BgMusicAddGuide'),
  XM01: page('XMai_Camera_AddGuide'),
  XM02: page('XMai_Camera_AddGuide'),
  YK01: page('Yaokan_Infrared_AddGuide'),
}

export interface GuideProcess {
  /** Number of the guide page, "1" or "2". */
  process: string
  processType?: number | string
  image: string
  imageDesc: string
  buttonDesc: string
  /** Seconds to wait for the device to join; 0 waits without a limit. */
  timeout?: number | string
  linkUrl?: string
}

interface DeviceGuide {
  joinType: number | string
  processes?: GuideProcess[]
}

type Guided = NewDevice & { processes: GuideProcess[]; joinType: number | string }

/**
 * Join type of a guide → function that opens the first page: 1 instructions, 2 the code scanner, 4
 * a web page.
 */
const firstPages: Record<string, OpenFlow<Guided>> = {
  1: ({ joinType, processes, devType, name }) =>
    NavigationService.navigate('Device_Add_Guide1', { joinType, processes, devType, name }),
  2: async () => {
    if (await requestCameraPermission())
      NavigationService.navigate('AddGW_QRScan', { routeName: 'Device_Add' })
  },
  4: ({ processes, name }) =>
    NavigationService.navigate('Common_Webview', { title: name, URL: processes[0]?.linkUrl ?? '' }),
}

async function openGuide(device: NewDevice) {
  const { devType, guideType = devType } = device
  const language = store.getState().appState.curLanguage.toUpperCase()
  const ifOnTop = ifStillOnTop()
  const data = await UI.Loading.during(() =>
    dataOrUndefined(
      HttpClient.get<{ guide?: DeviceGuide }>('/iot/v7/device/guide', {
        devType: guideType,
        language,
      }),
    ),
  )
  const guide = data?.guide
  if (!guide) return
  const { processes = [] } = guide
  const joinType = processes[0]?.processType || guide.joinType
  await ifOnTop(() => firstPages[joinType]?.({ ...device, joinType, processes }))
}

/**
 * Opens the flow that adds a device of this type. The default flows are for a device selected from
 * a list. Callers with more data about the device, such as a scanned id, pass their own `flows`.
 */
export async function addDevice<Device extends NewDevice>(
  device: Device,
  flows: Partial<Record<string, OpenFlow<Device>>> = flowsFromList,
) {
  const { devType } = device
  const openFlow = devType.startsWith('JD_') ? openAppliances : (flows[devType] ?? openGuide)
  await openFlow(device)
}
