import { tryRequest, HttpClient, showNoAnswer } from '@/app/cloud'
import { NavigationService, useIfOnTop } from '@/app/navigation'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { addCamera, addXmaiCamera, isCameraCode, readsCameraCodes } from '../cameras'
import { addDevice, page, type NewDevice, type OpenFlow } from '../addDevice'

import { type EntryPointName, type NewGateway } from './gatewayStatus'
import { showNotice, type Notice } from './notice'
import {
  fetchPartnerLink,
  cloudPath,
  confirmPathOf,
  partnerPath,
  type Partner,
  type PartnerLink,
} from './partnerLinks'
import { useNewGateway } from './useNewGateway'

/** Device id in a scanned code, without the prefix that the codes of some gateways have. */
export const idOf = (code: string) => (/^(GWMN|Pelvaron)/.test(code) ? code.slice(6) : code)

/**
 * Whether a scanned text can be the code of a device or partner: it must not be too long or contain
 * control characters.
 */
const isReadable = (code: string) => code.length <= 512 && !/\p{Cc}/u.test(code)

/** Error code of the cloud → notice, for devices that are unknown, illegal or unsupported. */
const errorNotices: Partial<Record<number, Notice>> = {
  1000010: { title: 'upgrade_not_support_device', text: 'error_scan_code_invalid' },
  3000022: { title: 'device_unknown', text: 'device_unknown_not_in_storage' },
  3000023: { title: 'device_unknown_illegal', text: 'device_unknown_not_out_of_stock' },
  3000024: { title: 'upgrade_not_support', text: 'device_unusual_3' },
}
export const errorNoticeOf = (resultCode: number) => errorNotices[resultCode]

/**
 * State that the cloud returns for a partner's code → notice, for codes that are expired, unknown
 * or unsupported.
 */
const linkNotices: Partial<Record<string, Notice>> = {
  1: { title: 'error_scan_code_invalid', text: 'device_qr_timeout' },
  2: { title: 'device_unknown', text: 'upgrade_not_in_storage' },
  3: { title: 'upgrade_not_support_device', text: 'upgrade_not_out_of_stock', isUnsupported: true },
}
export const linkNoticeOf = (state: unknown) => linkNotices[String(state)]

const showInvalidCode = () => void UI.Toast(lan_str('error_scan_code_invalid'), 2000, true, 'top')

const noMove: Notice = { title: 'upgrade_not_support_device', text: 'data_move_not_support' }

interface ReadDevice extends NewDevice {
  deviceId: string
  code: string
}

const fromCode = ({ code }: ReadDevice) => addCamera(code)
/**
 * Device type → flow that opens after a scan, for types that don't join through a gateway. The
 * cloud has no guide for them.
 */
const flowsAfterScan: Partial<Record<string, OpenFlow<ReadDevice>>> = {
  IF02: page('Infrared_Guide'),
  YK01: page('Yaokan_Infrared_AddGuide'),
  KX61: fromCode,
  KX62: fromCode,
  KX63: fromCode,
  KX64: fromCode,
  HSB8: ({ devType, name, deviceId: devId }) =>
    NavigationService.navigate('Device_Add_HSB8_Music', { devType, name, devId }),
  XM01: addXmaiCamera,
  XM02: addXmaiCamera,
}

interface DeviceInfo {
  type?: string
  name?: string
  /** 0 if no house can be moved to this gateway. */
  supportMigrate?: number | string
}

export const fetchDeviceInfo = (deviceId: string) =>
  tryRequest(
    HttpClient.get<DeviceInfo>('/iot/v7/device/tovik/device/info', {
      deviceId,
      uId: store.getState().userStore.userinfo.uid ?? '',
    }),
  )

/**
 * What the caller has to do. "over": close the scanner, as nothing is left to do for this code. A
 * number: show this error code of the cloud. `undefined`: nothing; the scanner stays open.
 */
type Outcome = 'over' | number | undefined

const finalSteps = ['openOwnHouse', 'offline', 'unsupported', 'unregistered', 'unknown']

/**
 * Returns a function that looks up a scanned or typed code and opens the next page to add the
 * device.
 */
export function useCodeLookup(entryPointName: EntryPointName, routeName?: string) {
  const { add } = useNewGateway(entryPointName, routeName)
  const ifOnTop = useIfOnTop()

  /**
   * Device type to pass to a notice if the cloud reports none: an id typed by hand probably belongs
   * to a gateway.
   */
  const assumedType = entryPointName === 'typedId' ? 'gw' : ''
  async function showRejection(
    notice: Notice,
    deviceId: string,
    devType = assumedType,
    deviceName = '',
  ) {
    await ifOnTop(() => showNotice(notice, { deviceId, devType, deviceName }))
    return 'over' as const
  }

  /** Opens the page on which the user has to agree before a partner is authorised. */
  function openAuthorize(partner: Partner, gateway?: NewGateway) {
    const next = gateway && { gateway, entryPointName, routeName }
    ifOnTop(() => NavigationService.navigate('DeviceAuthorize', { ...partner, next }))
    return undefined
  }

  async function readId(code: string, partner?: Partner): Promise<Outcome> {
    const deviceId = idOf(code)
    const reply = await UI.Loading.during(() => fetchDeviceInfo(deviceId))
    if (!reply) return void showNoAnswer()
    const notice = errorNoticeOf(reply.resultCode)
    if (notice) return showRejection(notice, deviceId)

    const { type: devType = '', name = '', supportMigrate } = reply.data ?? {}
    const isGateway = !devType || devType.startsWith('gw')
    const isMove = entryPointName === 'move'
    if (isMove && (!isGateway || (devType && Number(supportMigrate) === 0)))
      return showRejection(noMove, deviceId, devType)
    if (!isGateway) {
      await ifOnTop(() => addDevice({ devType, name, deviceId, code }, flowsAfterScan))
      return undefined
    }
    const gateway = { deviceId, devType, deviceName: name }
    if (partner) return openAuthorize(partner, gateway)
    const result = await add(gateway)
    if (typeof result === 'number') return result
    return result && finalSteps.includes(result) ? 'over' : undefined
  }

  async function readLink(path: string): Promise<Outcome> {
    const reply = await UI.Loading.during(() => fetchPartnerLink(path))
    if (!reply) return void showNoAnswer()
    const link: PartnerLink = reply.data ?? { state: '' }
    const { deviceId = '', gatewayId = '', partnerName = '', partnerImage = '' } = link
    const notice =
      errorNoticeOf(reply.resultCode) ??
      (reply.resultCode === 0 ? linkNoticeOf(link.state) : undefined)
    if (notice) return showRejection(notice, gatewayId || deviceId, 'gw', partnerName)
    const confirmUrl = confirmPathOf(link)
    if (reply.resultCode !== 0 || !confirmUrl) return showInvalidCode()
    const partner = { confirmUrl, partnerName, partnerImage, gatewayId }
    if (gatewayId) return readId(gatewayId, partner)
    return openAuthorize(partner)
  }

  return async (code: string): Promise<Outcome> => {
    if (!isReadable(code)) return showInvalidCode()
    const path = entryPointName === 'typedId' ? undefined : partnerPath(code)
    if (path) return readLink(path)
    if (cloudPath(code)) return showInvalidCode()
    if (readsCameraCodes() && isCameraCode(code)) return void (await addCamera(code))
    return readId(code)
  }
}
