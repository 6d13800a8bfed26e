import { answered, HttpClient } from '@/app/cloud'
import { store } from '@/app/store'
import { type TextKey } from '@/i18n'

/** What the code on a device says, without the mark that some gateways carry in front of it. */
export const idOf = (code: string) => (code.startsWith('GWMN') ? code.slice(6) : code)

interface DeviceType {
  type: string
  name: string
  supportMigrate?: number | string
}

interface Judgement {
  devices?: {
    state: string | number
    houseId: string
    houseName: string
    deviceId: string
    masterDeviceId: string
  }[]
}

type Notice = [title: TextKey, text: TextKey]

/** Devices that the maker can't vouch for, by the code of the refusal. */
const unknown: Partial<Record<number, Notice>> = {
  3000022: ['device_unknown', 'device_unknown_not_in_storage'],
  3000023: ['device_unknown_illegal', 'device_unknown_not_out_of_stock'],
  3000024: ['upgrade_not_support', 'device_unusual_3'],
}

/** Gateways that can't be added as they are, by the state that the cloud gives. */
const unfit: Partial<Record<string, Notice>> = {
  2: ['upgrade_hint', 'upgrade_v6_gateway'],
  3: ['upgrade_gateway_offline', 'upgrade_gateway_offline_hint'],
  4: ['upgrade_not_support', 'upgrade_not_support_hint'],
  5: ['upgrade_not_support_device', 'upgrade_not_out_of_stock'],
  6: ['device_unknown', 'upgrade_not_in_storage'],
  8: ['upgrade_gateway_v6_low', 'upgrade_gateway_v6_low_1'],
}

const noMove: Notice = ['upgrade_not_support_device', 'data_move_not_support']

export interface NewGateway {
  deviceId: string
  deviceName: string
  devType: string
  isHouse: boolean
}

/**
 * The gateway behind a code, if it can take over what the present one knows, or what speaks against it.
 * Nothing when the cloud doesn't answer.
 */
export async function findNewGateway(code: string): Promise<NewGateway | Notice | undefined> {
  const deviceId = idOf(code)
  const uId = store.getState().userStore.userinfo.uid ?? ''
  const about = await answered(
    HttpClient.get<DeviceType>('/iot/v7/device/tovik/device/info', { deviceId, uId }),
  )
  if (!about) return undefined
  const refusal = unknown[about.resultCode]
  if (refusal) return refusal
  const { type: devType = '', name: deviceName = '', supportMigrate } = about.data ?? {}
  if (devType && (!devType.startsWith('gw') || Number(supportMigrate) === 0)) return noMove

  const judged = await answered(
    HttpClient.get<Judgement>('/iot/v7/user/device/house/create/judge', { deviceIds: deviceId }),
  )
  if (!judged) return undefined
  const [gateway] = judged.data?.devices ?? []
  const state = String(gateway?.state)
  if (state === '0' || state === '1')
    return { deviceId, deviceName, devType, isHouse: state === '1' }
  const text = judged.resultCode === 20150 ? 'device_add_gw_checkNet' : 'house_not_recognized'
  return unfit[state] ?? ['upgrade_not_support_device', text]
}
