import { waitForEvent } from '@/app/gateway/waitForEvent'
import { store } from '@/app/store'
import { TovikSDKManager, type BridgeEvents } from '@/platform/bridge'

import { bindingOf } from '../../binding'
import { type Flow } from '../flow'

export interface NewDoorbell {
  devType?: string
  deviceName?: string
  /** "setWifi" for one of the house that moves to another network. */
  setWifiType: string
  /** By which a doorbell has asked for the house already. */
  reqid?: string
}

interface Bell {
  bid: string
  role: string | number
  /** Begins with the serial number. */
  name: string
}

/** What the doorbells' own service says, as far as adding needs it. */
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
/** For the cloud to bind a doorbell that was found in the last second. */
const BINDING_LIMIT = 20_000

const ADDED = 4000
const ALREADY_ADDED = 4407

const serialOf = (name: string) => (name.split('-')[0] ?? '').toUpperCase()

/** Those with a battery go by their serial number. */
const idOf = ({ bid, role, name }: Bell) => (String(role) === '66' ? serialOf(name) : bid)

/** Lets the doorbells in that ask for it, and waits until one of them is known by name. */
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
    const { result: word, stop } = waitForDoorbell()
    scope.onCancel(stop)
    if (reqid) TovikSDKManager.equesAckAddResponse(reqid)
    const found = await scope.guard(word)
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
