import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { ifStillOnTop, NavigationService, type RouteName } from '@/app/navigation'
import { store } from '@/app/store'
import { UI } from '@/ui'

import { openAppliances } from './appliances'
import { requestCameraPermission } from '@/app/utils/requestCameraPermission'

/** What somebody wants to add, by the cloud's catalogue. */
export interface NewDevice {
  devType: string
  name: string
  /** The type whose guide is shown, where that is another one. */
  guideType?: string
}

export type OpenFlow<Device extends NewDevice = NewDevice> = (device: Device) => unknown

export const page =
  (route: RouteName): OpenFlow =>
  ({ devType, name }) =>
    NavigationService.navigate(route, { devType, name })

/** Types that come into a house in a way of their own, for whoever has chosen one from a list. */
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
  /** "1" or "2": its place. */
  process: string
  processType?: number | string
  image: string
  imageDesc: string
  buttonDesc: string
  /** In seconds. */
  timeout?: number | string
  linkUrl?: string
}

interface DeviceGuide {
  joinType: number | string
  processes?: GuideProcess[]
}

type Guided = NewDevice & { processes: GuideProcess[]; joinType: number | string }

/** What a guide begins with. */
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

/** Begins to add a device by its type. Whoever knows more of it than that has `ways` of his own. */
export async function addDevice<Device extends NewDevice>(
  device: Device,
  flows: Partial<Record<string, OpenFlow<Device>>> = flowsFromList,
) {
  const { devType } = device
  const way = devType.startsWith('JD_') ? openAppliances : (flows[devType] ?? openGuide)
  await way(device)
}
