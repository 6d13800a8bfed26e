import { TovikSDKManager } from '@/platform/bridge'
import { HOUSE_ATTR } from '@/platform/bridge/wire'
import { location } from '@/platform/location'
import { log } from '@/platform/log'

import { appActions, devActions, gwActions } from '../actions'
import { HttpClient } from '../cloud/httpClient'
import { CONFIG_SVC_UPDATE_SUC, store, type HousePart, type SevMap } from '../store'
import { SvcType } from '../store/svcType'
import { parseList } from '../store/values'
import { AppRunTime } from '../utils/appRunTime'
import { awaitSleep, endAfter } from '../utils/async'

import { isCurrent, queueList, readHouseList, readRooms, UNREACHABLE } from './houseLists'
import { houseCmd } from './requests'
import { waitForEvent } from './waitForEvent'

/** Timeout (ms) for the reports with the devices that follow the reply to a full sync. */
const DEVICES_TIMEOUT = 15_000
const MIN_RELOAD_DELAY = 8000
const RETRY_DELAY = 10_000
const MAX_RETRY_DELAY = 300_000
/** Time (ms) that the cloud may need to notice that a gateway is back online. */
const CLOUD_DELAY = 60_000

interface Load {
  gwId: string
  time: number
  /** Resolves once the devices are reported, if the store had none at the start of the load. */
  devices?: Promise<unknown>
  /** Time at which the gateway itself has replied, and so was online. */
  repliedAt?: number
}

const idle: Load = { gwId: '', time: 0 }

/**
 * The latest load of the gateway's data. An older load that is still running stops when it finds a
 * newer one here.
 */
let current = idle

/**
 * Lists the hash of each stored record with its device id and endpoint. Takes these two from the
 * record's key, as a record that only has reported attributes has no `devId` yet.
 */
const hashes = (sevmap: SevMap, hash: 'featureHash' | 'attrHash') =>
  Object.entries(sevmap).map(([key, record]) => {
    const place = key.indexOf('_')
    return {
      devId: key.slice(0, place),
      endpoint: Number(key.slice(place + 1)),
      hash: record[hash],
    }
  })

/**
 * Delta sync: sends the hashes of the stored data, and the gateway then reports what differs.
 * Returns the id of the gateway, or an error code in its place.
 */
const sync = async (cmdId: string, gwId: string, list: unknown[]) =>
  (await TovikSDKManager.dev_svcCmdsRequest(gwId, [houseCmd(cmdId, list)])).devId

/** Syncs the devices' features: which devices exist, their names and whether they are online. */
export const syncFeatures = (gwId: string) =>
  sync('57', gwId, hashes(store.getState().devStore.sevmap, 'featureHash')).catch((error) => {
    log.warn(`feature sync: ${error}`)
    return undefined
  })

/**
 * Corrects the gateway's online state in the store. Over the cloud link, the gateway's own reply
 * (or its absence) is more reliable than the state that the cloud reports.
 */
function noteOnline(isOnline: boolean) {
  const { gwStore, appState } = store.getState()
  if (appState.mqttAisle !== 'WAN') return
  if (isOnline) current.repliedAt = Date.now()
  if ((gwStore.houseInfo.gwState !== '0') !== isOnline)
    store.dispatch(gwActions.update_gw_online_status(isOnline))
}

/**
 * Waits for the two reports that complete a full sync: the features and the attributes of all
 * devices, in any order. Call it before the sync, as a report may arrive before the reply.
 */
function waitForDevices(gwId: string, sevmap: SevMap) {
  const pending = new Set<string>([HOUSE_ATTR.features, HOUSE_ATTR.attributes])
  const hasAttributes = Object.values(sevmap).some(({ attrHash }) => attrHash)
  return waitForEvent('svc_attrsChangeCallback', ({ devId, attrsInfo: [first] }) => {
    if (devId !== gwId || first?.svcId !== SvcType.svcGateway) return undefined
    pending.delete(first.attrId)
    // An empty list means an empty house, unless the stored attributes just haven't changed. The
    // features of an empty house may never be reported.
    const isEmpty = first.attrId === HOUSE_ATTR.attributes && !parseList(first.attrValue).length
    return (isEmpty && !hasAttributes) || !pending.size || undefined
  })
}

async function readDevices(gwId: string) {
  const load = current
  while (current === load) {
    const { sevmap } = store.getState().devStore
    const devices = waitForDevices(gwId, sevmap)
    const answer = await syncFeatures(gwId)
    // A record without `svcId` only has reported attributes.
    const hasDevices = Object.values(sevmap).some(({ svcId }) => svcId)
    if (answer !== gwId || hasDevices) devices.stop()
    else load.devices = devices.result.finally(endAfter(DEVICES_TIMEOUT, devices.stop))
    if (current !== load) return
    if (answer === gwId || answer === UNREACHABLE) noteOnline(answer === gwId)
    if (answer === gwId) return void (await sync('58', gwId, hashes(sevmap, 'attrHash')))
    if (answer && answer !== UNREACHABLE) return
    await awaitSleep(RETRY_DELAY)
  }
}

const locationFeature = (attrId: string) => ({ endpoint: 0, featureId: '7', attrId })

/**
 * Looks up the city at the phone's position and saves it in the gateway as the location of the
 * house.
 */
async function setGatewayFeature(gwId: string) {
  try {
    const position = await location.current()
    if (!position) return
    const { resultCode, data } = await HttpClient.get<{ countryCode: string; cityId: string }>(
      '/iot/v7/weather/current/coord',
      position,
    )
    const found = resultCode === 0 && data
    const place = {
      countryCode: found ? data.countryCode : '',
      cityName: found ? String(data.cityId) : '',
    }
    if (found) {
      await TovikSDKManager.dev_updateFeaturesRequest(gwId, [
        { ...locationFeature('1'), attrValue: place.countryCode },
        { ...locationFeature('2'), attrValue: place.cityName },
      ])
    }
    if (isCurrent(gwId)) store.dispatch(appActions.update_house_location(place))
  } catch (error) {
    log.warn(`location of the house: ${error}`)
  }
}

async function requestLocation(gwId: string) {
  try {
    const { info } = await TovikSDKManager.dev_featureRequest(gwId, [
      locationFeature('1'),
      locationFeature('2'),
    ])
    if (!info || !isCurrent(gwId)) return
    const valueOf = (id: string) =>
      String(info.find(({ attrId }) => String(attrId) === id)?.attrValue ?? '')
    const place = { countryCode: valueOf('1'), cityName: valueOf('2') }
    if (place.countryCode && place.cityName) {
      store.dispatch(appActions.update_house_location(place))
    } else {
      await setGatewayFeature(gwId)
    }
  } catch (error) {
    log.warn(`location of the gateway: ${error}`)
  }
}

/**
 * Steps that load the gateway's data, in this order. If the gateway doesn't reply, a step throws
 * and is retried later; only `devices` does its own retries. A request that the gateway rejects is
 * not retried.
 */
const steps: Record<HousePart, (gwId: string) => Promise<unknown>> = {
  devices: readDevices,
  floors: (gwId) => readHouseList('floors', gwId),
  rooms: readRooms,
  scenes: (gwId) => readHouseList('scenes', gwId),
  timers: (gwId) => readHouseList('timers', gwId),
  routines: (gwId) => readHouseList('routines', gwId),
}

/**
 * Loads these parts of the gateway's data and returns the parts that failed. Stops if a newer load
 * has begun.
 */
async function loadParts(parts: HousePart[], load: Load) {
  const unread: HousePart[] = []
  for (const part of parts) {
    if (current !== load) return []
    await steps[part](load.gwId).catch((error) => {
      log.warn(`${part} of the house: ${error}`)
      unread.push(part)
    })
  }
  return unread
}

/**
 * Retries the failed parts, first at once and then with backoff. The parts that are loaded can be
 * used meanwhile.
 */
async function retryFailedParts(left: HousePart[], load: Load) {
  for (let delay = 0; ; delay = Math.min(2 * delay || RETRY_DELAY, MAX_RETRY_DELAY)) {
    if (delay) await awaitSleep(delay)
    const unread = await loadParts(left, load)
    await load.devices
    if (current !== load) return
    // Sends the "loaded" mark through the report queue, so that it is stored after the lists. If
    // the mark were stored directly, screens would show the lists as empty until they are stored.
    if (!delay || unread.length < left.length)
      queueList(load.gwId, 'HOUSE_READ', 'read', { gwId: load.gwId, unread })
    if (!unread.length) return
    left = unread
  }
}

/** Loads the data of the current house's main gateway into the store, or clears these data. */
export const GatewayDataUtil = {
  async requestGatewayData() {
    const gwId = store.getState().gwStore.houseInfo.mainGwId
    const time = Date.now()
    if (current.gwId === gwId && time - current.time < MIN_RELOAD_DELAY) {
      log.info('the gateway was loaded a moment ago')
      return
    }
    if (!gwId) return
    const load: Load = { gwId, time }
    current = load
    const unread = await loadParts(Object.keys(steps) as HousePart[], load)
    if (current !== load) return
    void requestLocation(gwId)
    void retryFailedParts(unread, load)
  },

  /**
   * Lets the next load start at once, without the minimum time between two loads. Needed after a
   * lost link, as the app has missed reports meanwhile.
   */
  forgetLoad() {
    current = idle
  },

  /**
   * Online state of the current gateway, given the one that the cloud has just returned. A gateway
   * that has replied a moment ago stays online, as the cloud's state may be outdated.
   */
  onlineState(cloudState: string) {
    const { gwState } = store.getState().gwStore.houseInfo
    const hasReplied = Date.now() - (current.repliedAt ?? 0) < CLOUD_DELAY
    return hasReplied && gwState === '1' ? gwState : cloudState
  },

  setGatewayFeature,

  clearGatewayData() {
    const { dispatch } = store
    dispatch({ type: 'CANCEL_PRE_LOAD_SAGA_TASKS', task: 1 })
    dispatch({ type: 'REQ_SCENELIST', sceneList: [] })
    dispatch({ type: 'REQ_ROOMLIST', roomlist: [] })
    dispatch({ type: 'REQ_FLOORLIST', floorlist: [] })
    dispatch({ type: 'REQ_DEVLIST', sevlist: {} })
    dispatch({ type: 'REQ_TIMETASKLIST', timeTaskList: [] })
    dispatch({ type: 'REQ_LINKAGETASKLIST', linkageTaskList: [] })
    dispatch({ type: CONFIG_SVC_UPDATE_SUC, configSvcSet: [] })
    dispatch(devActions.clear_tile_info())
    dispatch(appActions.update_house_location({ countryCode: '', cityName: '' }))
    dispatch(appActions.update_house_some_times_info({ sunrise: 0, sunset: 0 }))
    dispatch(gwActions.update_gw_security_status('0'))
    dispatch({ type: 'HOUSE_READ', read: { gwId: '', unread: [] } })
    AppRunTime.loadedGwId = ''
    current = idle
  },
}
