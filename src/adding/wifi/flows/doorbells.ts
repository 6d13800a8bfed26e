import { waitForEvent } from '@/app/gateway/waitForEvent'
import { store } from '@/app/store'
import { TovikSDKManager, type BridgeEvents } from '@/platform/bridge'

import { bindingOf } from '../../binding'
import { type Flow } from '../flow'

export interface NewDoorbell {
  devType?: string
  deviceName?: string
  /** "setWifi" if the doorbell is already in the house and the user only changes its Wi-Fi. */
  setWifiType: string
  /** Id of the doorbell's request to be added, if that request has already arrived. */
  reqid?: string
}

interface Bell {
  bid: string
  role: string | number
  /** Doorbell name, which begins with the serial number. */
  name: string
}

/** Event of the doorbell service, with the fields that are needed here. */
interface DoorbellEvent {
  method: string
  reqid?: string
  code?: number | string
  added_bdy?: Omit<Bell, 'name'>
  bdyname?: string
  devname?: string
  bdylist?: Bell[]
}

const SEARCH_LIMIT = 60_000
/** Time to bind a doorbell that was found just before the end of the search (ms). */
const BINDING_LIMIT = 20_000

const ADDED = 4000
const ALREADY_ADDED = 4407

const serialOf = (name = '') => (name.split('-')[0] ?? '').toUpperCase()

/** Device id in the house: the serial number of doorbells with a battery, the `bid` of all others. */
const idOf = ({ bid, role, name }: Bell) => (String(role) === '66' ? serialOf(name) : bid)

/**
 * Accepts all doorbells that request to be added. `result` resolves to the first doorbell that was
 * added; its `isNew` is false if the doorbell had already been added earlier.
 */
function waitForDoorbell() {
  let expected = ''
  const pick = ({ result }: BridgeEvents['equesMessageResponse']) => {
    const { method, reqid, code, added_bdy, bdyname, devname, bdylist } =
      result as unknown as DoorbellEvent
    if (method === 'on_addbdy_req' && reqid) TovikSDKManager.equesAckAddResponse(reqid)
    if (method === 'on_addbdy_result' && Number(code) === ADDED && added_bdy && bdyname)
      return { bell: { ...added_bdy, name: bdyname }, isNew: true }
    if (method === 'on_addbdy_result' && Number(code) === ALREADY_ADDED && devname) {
      expected = serialOf(devname)
      TovikSDKManager.equesGetDeviceList()
    }
    if (method !== 'bdylist' || !expected) return undefined
    const bell = bdylist?.find(({ name }) => serialOf(name) === expected)
    return bell && { bell, isNew: false }
  }
  return waitForEvent('equesMessageResponse', pick, SEARCH_LIMIT)
}

export const doorbells: Flow<NewDoorbell> = {
  waitingText: 'device_lock_wait',
  limit: SEARCH_LIMIT + BINDING_LIMIT,
  searchLimit: SEARCH_LIMIT,
  async provision({ devType = 'ykmy', deviceName = '', setWifiType, reqid }, scope) {
    const { result, stop } = waitForDoorbell()
    scope.onCancel(stop)
    if (reqid) TovikSDKManager.equesAckAddResponse(reqid)
    const found = await scope.guard(result)
    if (!found) return undefined
    if (!found.isNew && setWifiType !== 'add') return 'known'

    const { bell } = found
    const { houseId = '' } = store.getState().gwStore.houseInfo
    const device = { deviceId: idOf(bell), deviceType: devType, sn: serialOf(bell.name) }
    const binding = await scope.guard(bindingOf({ ...device, cameraBid: bell.bid, houseId }))
    if (binding?.boundRelation === 0) return { bind: device }
    if (!binding) return undefined
    return { open: 'Eques_IsBind_House', params: { ...device, ...binding, deviceName } }
  },
  failure: 'Device_Add_Fail',
  failureParams: ({ devType }) => ({ devType }),
}
