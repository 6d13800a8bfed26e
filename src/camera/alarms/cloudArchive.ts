import { tryRequest, HttpClient } from '@/app/cloud'
import { sevKey, store } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'

import { fetchAccess, switchServer, cachedAccess } from '../access'
import { channelOf, isMainland } from '../live/settings'

import { type Archive, type Camera, type AlarmRecord } from './alarmRecord'
import { openPictures } from './openPictures'

const FIRST_PAGE = '-1'

interface AlarmPage {
  recordList?: { time: number | string; picurlArray?: string[] }[]
  nextAlarmId?: string
}

/**
 * Alarms of a camera: the list comes from the app's own cloud, the pictures from the cloud of the
 * camera's maker.
 */
export function cloudArchive(camera: Camera, { hasTokens }: { hasTokens: boolean }): Archive {
  const { devId, epNum } = camera
  const recordOf = () => store.getState().devStore.sevmap[sevKey(devId, epNum)]

  async function tokenOf(): Promise<string> {
    if (!hasTokens) return ''
    const token = cachedAccess(devId).token || ((await fetchAccess(devId))?.token ?? '')
    if (token) switchServer(token, isMainland(recordOf()))
    return token
  }

  async function decode(address: string, token: string): Promise<string | undefined> {
    const decoded = await TovikSDKManager.lc_decodeAlarmPic(devId, address, token).catch(() => null)
    if (decoded?.picBase64 || !hasTokens) return decoded?.picBase64
    // The token may have expired. Retry with the cached token if that is a newer one, otherwise
    // fetch a new token.
    const { token: cachedToken } = cachedAccess(devId)
    const fresh = cachedToken !== token ? cachedToken : (await fetchAccess(devId))?.token
    return fresh && fresh !== token ? decode(address, fresh) : undefined
  }

  return {
    flags: [],
    async read({ startTime, endTime }, last) {
      const token = last ? (cachedAccess(devId).token ?? '') : await tokenOf()
      const { uid = '' } = store.getState().userStore.userinfo
      const cursor = last?.next ?? { endTime, nextAlarmId: FIRST_PAGE }
      const reply = await tryRequest(
        HttpClient.get<AlarmPage>(`/iot/v7/record/${uid}/devices/${encodeURIComponent(devId)}`, {
          startTime,
          endTime: cursor.endTime,
          pageSize: 20,
          channelId: channelOf(recordOf()),
          nextAlarmId: cursor.nextAlarmId,
        }),
      )
      if (reply?.resultCode !== 0) return undefined
      const { recordList = [], nextAlarmId = FIRST_PAGE } = reply.data ?? {}
      return recordList.map(({ time, picurlArray: [address] = [] }): AlarmRecord => ({
        // Leave the query string out of the id: it contains a signature that changes with each
        // request, while the id of a record must stay the same.
        id: `${time} ${address?.split('?')[0]}`,
        time: Number(time) * 1000,
        text: 'device_someone_passed',
        isAlarm: true,
        next: { endTime: cursor.endTime, nextAlarmId },
        async preview() {
          const picture = address && (await decode(address, token))
          return picture ? [picture] : []
        },
        open: ([picture = '']) => openPictures(picture, camera),
      }))
    },
  }
}
