import { appActions } from '@/app/actions'
import { tryRequest, dataOrUndefined, HttpClient, showNoAnswer } from '@/app/cloud'
import { ifStillOnTop, NavigationService } from '@/app/navigation'
import { config } from '@/app/config'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import { UI } from '@/ui'

import { bindingOf } from './binding'
import { heldSecrets } from './wifi/heldSecrets'

export interface CameraCode {
  deviceId: string
  /** Model code. */
  dt: string
  devicePwd: string
  ncCode: string
}

/**
 * Whether this build of the app parses the QR codes of cameras. Only the maker's own build does;
 * partner builds look these codes up in the cloud, like any other code.
 */
export const readsCameraCodes = () => config.partnerId === 'tovik_app'

export const isCameraCode = (text: string) => text.includes('SN:') && text.includes('DT:')

/** Parses "(SN:…,DT:…,SC:…,NC:…)" by position: the names of the fields are ignored. */
export function readCameraCode(text: string): CameraCode | undefined {
  const fields = text.replaceAll(' ', '').slice(1, -1).split(',')
  const [deviceId = '', dt = '', devicePwd = '', ncCode = ''] = fields.map((field) =>
    field.slice('SN:'.length),
  )
  if (!isCameraCode(text) || fields.length < 4 || !deviceId) return undefined
  return { deviceId, dt, devicePwd, ncCode }
}

const { dispatch, getState } = store

/**
 * Connects the camera SDK to the cloud of the camera's region, and stores the region: the live
 * picture is loaded from the same cloud later.
 */
function selectCloudRegion(token: string, isChina: boolean) {
  dispatch(appActions.lc_camera_server_change(isChina ? '1' : '2'))
  TovikSDKManager.lc_SDKinit(token || config.cameraToken, isChina)
}

const names = {
  KX61: 'device_ai_camera',
  KX62: 'device_kx62_name_outdoor_camera',
  DHEM01: 'device_add_category_quorel',
} as const
const nameOf = (type: string) => lan_str(names[type as keyof typeof names] ?? 'camera_kx63_name')

/** Shows why the lookup of a camera or gateway has failed. */
export const showLookupError = (resultCode: number) =>
  UI.alert('', lan_str(resultCode === 20150 ? 'device_add_gw_checkNet' : 'house_not_recognized'), {
    confirmLabelText: lan_str('house_i_konw'),
  })

/** Whether the cloud can reach a camera, which means that the camera is connected to its network. */
export async function isCameraOnline(deviceId: string): Promise<boolean> {
  const uid = encodeURIComponent(getState().userStore.userinfo.uid ?? '')
  const data = await dataOrUndefined(
    HttpClient.get<{ status?: string | number }>(
      `/iot/v7/device/${uid}/status?deviceId=${encodeURIComponent(deviceId)}`,
    ),
  )
  return String(data?.status) === '1'
}

/** Camera that is being added to the house. */
export interface Camera {
  deviceId: string
  deviceType: string
  deviceName: string
}

/** Next step after a request: opens a page or shows an error, once the loading overlay is gone. */
type Next = () => unknown

/**
 * Shows the loading overlay during the requests, then runs the next step that they return, unless
 * the user has left the page.
 */
async function openAfterRequest(ask: () => Promise<Next | undefined>) {
  const ifOnTop = ifStillOnTop()
  const next = await UI.Loading.during(ask)
  return next && ifOnTop(next)
}

/**
 * Chooses the page that opens next to connect a camera to the network. The choice depends on the
 * connection methods that the camera's model supports.
 */
async function findConnectPage(
  camera: Camera,
  { dt, ncCode }: Pick<CameraCode, 'dt' | 'ncCode'>,
): Promise<Next | undefined> {
  const { deviceId, deviceType } = camera
  if (await isCameraOnline(deviceId))
    return () =>
      NavigationService.navigate('Ai_CameraConfigWifi', { ...camera, readySetWifi: true })

  const modes = await tryRequest(
    HttpClient.get<{ wifiConfigMode?: string }>('/iot/v7/device/dahua/camera/info', {
      deviceId,
      deviceCodeModel: dt,
      ncCode,
    }),
  )
  if (!modes) return showNoAnswer
  if (modes.resultCode !== 0) return () => showLookupError(modes.resultCode)
  if (modes.data?.wifiConfigMode?.split(',').includes('SoftAP'))
    return () => NavigationService.navigate('LC_Device_Add_SoftApView', camera)
  if (deviceType === 'KX62')
    return () => NavigationService.navigate('Ai_CameraWiredTip', { ...camera, isOnlyWay: true })
  return () => NavigationService.navigate('Ai_CameraInputWifi', camera)
}

export const connectCamera = (...args: Parameters<typeof findConnectPage>) =>
  openAfterRequest(() => findConnectPage(...args))

interface SimpleInfo {
  deviceType: string
  location?: string | number
  token?: string
}

async function findAddPage(code: CameraCode): Promise<Next | undefined> {
  const { deviceId, dt, ncCode } = code
  const uid = encodeURIComponent(getState().userStore.userinfo.uid ?? '')
  const { houseId = '' } = getState().gwStore.houseInfo

  const reply = await tryRequest(
    HttpClient.get<{ devices?: SimpleInfo }>(`/iot/v7/device/${uid}/simple-info`, { deviceId }),
  )
  if (!reply) return showNoAnswer
  if (reply.resultCode !== 0) return () => showLookupError(reply.resultCode)
  const device = reply.data?.devices
  if (!device) return undefined
  const { deviceType, location, token = '' } = device
  selectCloudRegion(token, String(location) === '1')

  const camera = { deviceId, deviceType, deviceName: nameOf(deviceType) }
  const binding = await bindingOf({ deviceId, deviceType, houseId })
  if (!binding) return undefined
  if (binding.boundRelation === 0) return findConnectPage(camera, code)
  return () =>
    NavigationService.navigate('Ai_CameraAlreadyBind', { ...camera, ...binding, dt, ncCode })
}

/** Starts to add a camera from its scanned code: looks the camera up and opens the next page. */
export async function addCamera(text: string) {
  const code = readCameraCode(text)
  if (!code) return UI.Toast(lan_str('error_scan_code_invalid'), 2000, true, 'top')
  return openAfterRequest(async () => {
    const next = await findAddPage(code)
    return () => {
      heldSecrets.add({ devicePwd: code.devicePwd })
      return next?.()
    }
  })
}

/**
 * Starts to add a camera whose QR code contains only the device id, so there is no password or
 * model to pass on.
 */
export const addXmaiCamera = (device: { deviceId: string; devType: string; name: string }) =>
  openAfterRequest(async () => {
    const { deviceId, devType, name: deviceName } = device
    const { houseId = '' } = getState().gwStore.houseInfo
    const binding = await bindingOf({ deviceId, deviceType: devType, houseId })
    if (!binding) return undefined
    if (binding.boundRelation === 0)
      return () =>
        NavigationService.navigate('XMai_Camera_InputWifi', { deviceId, devType, deviceName })
    const params = { ...binding, deviceId, deviceType: devType, deviceName }
    return () => NavigationService.navigate('XMai_Camera_AlreadyBind', params)
  })
