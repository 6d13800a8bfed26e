import { log } from '@/platform/log'

import { HttpClient } from '../cloud/httpClient'
import { isCurrent } from './houseLists'
import { store, type HouseModeRow, type HouseProcess } from '../store'

import { asyncHouseModelProcess, showUseMivoHouseDialog } from '../notices/houseDialogs'

interface HouseTemplate {
  deviceId: string
  houseId: string
  houseName: string
  floors?: { floorName?: string; rooms?: TemplateRoom[] }[]
}

interface TemplateRoom {
  roomId: string
  roomName?: string
  roomIconMark: string
  features?: (Pick<HouseModeRow, 'houseFeatureId' | 'devType' | 'devName' | 'devIcon'> & {
    services?: Pick<HouseModeRow, 'endpoint' | 'svcId' | 'svcName' | 'svcIcon'>[]
  })[]
}

/**
 * Fields that identify a row of a house template. A new row is matched with the stored row that has
 * the same values in these fields.
 */
const identity: (keyof HouseModeRow)[] = [
  'deviceId',
  'floorName',
  'roomName',
  'houseFeatureId',
  'devType',
  'devName',
  'endpoint',
  'svcId',
  'svcName',
]

/**
 * Creates a row for each service of a house template. Rows that the user has already set up keep
 * their `setState`.
 */
export function rowsOf(house: HouseTemplate, stored: HouseModeRow[]): HouseModeRow[] {
  const rows: HouseModeRow[] = []
  for (const { floorName = '', rooms = [] } of house.floors ?? []) {
    for (const { roomId, roomName = '', roomIconMark, features = [] } of rooms) {
      for (const { houseFeatureId, devType, devName, devIcon, services = [] } of features) {
        for (const { endpoint, svcId, svcName, svcIcon } of services) {
          rows.push({
            deviceId: house.deviceId,
            houseName: house.houseName,
            floorName,
            roomId,
            roomName,
            roomIcon: roomIconMark,
            houseFeatureId,
            devType,
            devName,
            devIcon,
            endpoint,
            svcId,
            svcName,
            svcIcon,
            setState: '0',
          })
        }
      }
    }
  }
  return rows.map((row) => {
    const known = stored.find((old) => identity.every((field) => old[field] === row[field]))
    return { ...row, setState: known?.setState ?? '0' }
  })
}

/**
 * Requests how far the user has set up the house from its template. If no step is done yet, offers
 * the template to the user; otherwise stores the progress.
 */
async function requestProcess({ deviceId, houseId, houseName }: HouseTemplate) {
  const { data } = await HttpClient.get<Partial<HouseProcess>>('/iot/v7/house/process', {
    deviceId,
    houseId,
  })
  if (!data || !isCurrent(deviceId)) return
  const process: HouseProcess = {
    deviceId: data.deviceId || deviceId,
    houseId: data.houseId || houseId,
    roomProcess: data.roomProcess || '0',
    devProcess: data.devProcess || '0',
    smartProcess: data.smartProcess || '0',
  }
  const steps = [process.roomProcess, process.devProcess, process.smartProcess]
  if (steps.every((step) => step === '0')) showUseMivoHouseDialog(process, houseName)
  else asyncHouseModelProcess(process)
}

export async function requestHouseTemplate(gwId: string): Promise<void> {
  try {
    const { resultCode, data } = await HttpClient.get<{ houseSvcVO?: HouseTemplate }>(
      '/iot/v7/house/room/services',
      { deviceId: gwId },
    )
    if (!data || !Object.keys(data).length) return
    if (!isCurrent(gwId)) return
    if (resultCode !== 0) {
      store.dispatch({ type: 'REQ_HOUSEMODE_SUC', houseModeSvcMapList: [] })
      return
    }
    if (!data.houseSvcVO) return
    const rows = rowsOf(data.houseSvcVO, store.getState().gwStore.houseModeMapList)
    store.dispatch({ type: 'REQ_HOUSEMODE_SUC', houseModeSvcMapList: rows })
    await requestProcess({ ...data.houseSvcVO, deviceId: gwId })
  } catch (error) {
    log.warn(`design of the house: ${error}`)
  }
}
