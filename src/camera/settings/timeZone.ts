import { tryRequest, dataOrUndefined, HttpClient } from '@/app/cloud'
import { useAppSelector } from '@/app/store'
import { showFailure } from '@/device/commands'

/** Where a camera is, by a city there. */
export interface City {
  id?: string
  cityName?: string
  cityNameEn?: string
}

/** The cloud keeps the time zone of a camera; moments as "03-29 02:00:00". */
export interface CameraTimeZone extends City {
  beginSunTime?: string
  endSunTime?: string
}

/** A time zone to choose; its offset in hours. */
export interface TimeZone extends City {
  id: string
  timeZone: string | number
}

/** The model that is told of summer time, too. */
export const HAS_SUMMER_TIME = 'KX64'

const path = '/iot/v7/device/dahua/camera/timezone'

/** Nothing is known yet of a camera that was never told. */
export const readTimeZone = (deviceId: string) =>
  dataOrUndefined(HttpClient.get<CameraTimeZone>(path, { deviceId }))

/** From west to east. */
export async function readTimeZones() {
  const data = await dataOrUndefined(HttpClient.get<{ list: TimeZone[] }>('/iot/v7/timezone'))
  return (
    data?.list && [...data.list].sort((one, other) => Number(one.timeZone) - Number(other.timeZone))
  )
}

/** True once the cloud has it; whoever asked is told of anything else. */
export async function saveTimeZone(deviceId: string, timeZoneId: string, summer = {}) {
  const reply = await tryRequest(HttpClient.post(path, { deviceId, timeZoneId, ...summer }))
  if (reply?.resultCode === 0) return true
  showFailure(reply ? 'refused' : 'unanswered')
  return false
}

export function useCityName() {
  const isChinese = useAppSelector(({ appState }) => appState.curLanguage === 'cn')
  return (city?: City) => (isChinese ? city?.cityName : city?.cityNameEn) ?? ''
}
