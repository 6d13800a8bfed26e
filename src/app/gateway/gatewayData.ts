import { TovikSDKManager } from '@/platform/bridge'
import { location } from '@/platform/location'
import { log } from '@/platform/log'

import { appActions, devActions, gwActions } from '../actions'
import { HttpClient } from '../cloud/httpClient'
import { CONFIG_SVC_UPDATE_SUC, store, type SevMap, type SvcRecord } from '../store'
import { awaitSleep } from '../utils/async'

import { isCurrent, requestHouseList, requestRooms } from './houseLists'
import { houseCmd } from './requests'

const SAME_GATEWAY_PAUSE = 8000
const RETRY_DELAY = 10_000
/** The gateway is not ready to answer yet. */
const BUSY = '-20003'

/** The load last begun; without a gateway id none is current, and steps of an old one end. */
let current = { gwId: '', time: 0 }

const hashes = (sevmap: SevMap, hash: 'featureHash' | 'attrHash') =>
  Object.values(sevmap).map((record: SvcRecord) => ({
    devId: record.devId,
    endpoint: record.ep,
    hash: record[hash],
  }))

/** The gateway compares the hashes and reports what the phone lacks. */
const sync = (cmdId: string, gwId: string, list: unknown[]) =>
  TovikSDKManager.dev_svcCmdsRequest(gwId, [houseCmd(cmdId, list)])

async function requestDevAttrList(gwId: string, sevmap: SevMap) {
  try {
    await sync('58', gwId, hashes(sevmap, 'attrHash'))
  } catch (error) {
    log.warn(`attribute sync: ${error}`)
  }
}

async function requestDevFeatList(gwId: string) {
  const load = current
  while (current === load) {
    const { devStore, gwStore, appState } = store.getState()
    const answer = await sync('57', gwId, hashes(devStore.sevmap, 'featureHash')).catch((error) => {
      log.warn(`feature sync: ${error}`)
      return { devId: BUSY }
    })
    if (answer.devId === gwId) {
      if (gwStore.houseInfo.gwState === '0' && appState.mqttAisle === 'WAN') {
        store.dispatch(gwActions.update_gw_online_status(true))
      }
      return requestDevAttrList(gwId, devStore.sevmap)
    }
    if (answer.devId !== BUSY) return
    await awaitSleep(RETRY_DELAY)
  }
}

const locationFeature = (attrId: string) => ({ endpoint: 0, featureId: '7', attrId })

/** Finds where the house is from where the phone is, and tells its gateway. */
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

/** A load's steps, one after the other; each sends nothing once the load is no longer current. */
const steps: ((gwId: string) => Promise<void>)[] = [
  requestDevFeatList,
  (gwId) => requestHouseList('floors', gwId),
  requestRooms,
  (gwId) => requestHouseList('scenes', gwId),
  (gwId) => requestHouseList('timers', gwId),
  (gwId) => requestHouseList('routines', gwId),
]

/** Fills the store with what the main gateway of the current house holds, and empties it again. */
export const GatewayDataUtil = {
  async requestGatewayData() {
    const gwId = store.getState().gwStore.houseInfo.mainGwId
    const time = Date.now()
    if (current.gwId === gwId && time - current.time < SAME_GATEWAY_PAUSE) {
      log.info('the gateway was loaded a moment ago')
      return
    }
    if (!gwId) return
    const load = { gwId, time }
    current = load
    for (const step of steps) {
      if (current !== load) return
      await step(gwId)
    }
    void requestLocation(gwId)
  },

  setGatewayFeature,

  clearGatewayData() {
    const { dispatch } = store
    dispatch({ type: 'CANCEL_PRE_LOAD_SAGA_TASKS', task: 1 })
    dispatch({ type: 'REQ_SCENELIST', sceneList: [] })
    dispatch({ type: 'REQ_ROOMLIST', roomlist: [] })
    dispatch({ type: 'REQ_FLOORLIST', floorlist: [] })
    dispatch({ type: 'REQ_DEVLIST', sevlist: {} })
    dispatch({ type: 'HOUSE_MEMBER_LIST', members: [] })
    dispatch({ type: 'REQ_TIMETASKLIST', timeTaskList: [] })
    dispatch({ type: 'REQ_LINKAGETASKLIST', linkageTaskList: [] })
    dispatch({ type: CONFIG_SVC_UPDATE_SUC, configSvcSet: [] })
    dispatch(devActions.clear_tile_info())
    dispatch(appActions.update_house_location({ countryCode: '', cityName: '' }))
    dispatch(appActions.update_house_some_times_info({ sunrise: 0, sunset: 0 }))
    dispatch(gwActions.update_gw_security_status('0'))
    current = { gwId: '', time: 0 }
  },
}
