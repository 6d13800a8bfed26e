import { tryRequest, dataOrUndefined, HttpClient } from '@/app/cloud'
import { useAppSelector } from '@/app/store'
import { showFailure } from '@/device/commands'

/** City that stands for a time zone. */
export interface City {
  id?: string
  cityName?: string
  cityNameEn?: string
}

/** A camera's time zone as the cloud stores it; summer time begins and ends at "MM-DD HH:mm:ss". */
export interface CameraTimeZone extends City {
  beginSunTime?: string
  endSunTime?: string
}

/** Time zone in the list from which the user selects; `timeZone` is its offset in hours. */
export interface TimeZone extends City {
  id: string
  timeZone: string | number
}

/** Model for which the user also sets the summer time. */
export const HAS_SUMMER_TIME = 'KX64'

const path = '/iot/v7/device/dahua/camera/timezone'

/** Loads a camera's time zone: empty if none was ever set, `undefined` on an error. */
export const readTimeZone = (deviceId: string) =>
  // The id is part of the path: parameters would be signed, which the cloud doesn't expect here.
  dataOrUndefined(
    HttpClient.get<CameraTimeZone>(`${path}?deviceId=${encodeURIComponent(deviceId)}`),
  )

/** Loads all time zones, sorted from west to east. */
export async function readTimeZones() {
  const data = await dataOrUndefined(HttpClient.get<{ list: TimeZone[] }>('/iot/v7/timezone'))
  return (
    data?.list && [...data.list].sort((one, other) => Number(one.timeZone) - Number(other.timeZone))
  )
}

/** Saves a camera's time zone in the cloud. On an error it shows a message and returns false. */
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
