import { HttpClient } from '@/app/cloud'
import { store } from '@/app/store'
import { withTimeout } from '@/app/utils/async'
import { TovikSDKManager } from '@/platform/bridge'
import { twoDigits } from '@/ui'

import { idOf, isAlarm, type DayQuery, type Recording } from './recording'

/**
 * Loads a part of a day's recordings, and throws if there is no response. An error code counts as
 * "no recordings": it is also the response for a time without any.
 */
export type PageLoader = () => Promise<Recording[]>

const TIME_WINDOWS = 12
/** Maximum number of recordings in one response of the cloud. */
const MAX_RECORDINGS = 30

interface CloudRecording extends Omit<Recording, 'channelId'> {
  channelID?: string
}

async function loadTimeWindow(query: DayQuery, index: number) {
  const { deviceId, channelId, day, isAlarmOnly } = query
  const { uid = '' } = store.getState().userStore.userinfo
  const lastHour = 23 - 2 * index
  const at = (hour: number, rest: string) => `${day} ${twoDigits(hour)}:${rest}`
  let endTime = at(lastHour, '59:59')
  const found = new Map<string, Recording>()
  for (;;) {
    const known = found.size
    const { resultCode, data } = await HttpClient.get<{ records?: CloudRecording[] }>(
      `/iot/v7/record/${uid}/camera/local`,
      {
        deviceId,
        channelId,
        beginTime: at(lastHour - 1, '00:00'),
        endTime,
        type: isAlarmOnly ? 'Event' : 'All',
        queryRange: `${MAX_RECORDINGS * index + 1}-${MAX_RECORDINGS * (index + 1)}`,
        order: 'desc',
      },
    )
    const records = (resultCode === 0 && data?.records) || []
    for (const { channelID, ...record } of records)
      found.set(idOf(record), { ...record, channelId: channelID ?? channelId })
    // Stop after a response with fewer recordings than the maximum, or with nothing new. Otherwise
    // there may be more recordings in these two hours. Responses begin with the latest recording,
    // so request those before the oldest one received.
    if (records.length < MAX_RECORDINGS || found.size === known) return [...found.values()]
    endTime = records.at(-1)!.beginTime
  }
}

/**
 * Loads recordings from the LC cloud two hours at a time, beginning with the last two hours of the
 * day.
 */
export const cloudLoaders = (query: DayQuery): PageLoader[] =>
  Array.from({ length: TIME_WINDOWS }, (_, index) => () => loadTimeWindow(query, index))

/** Timeout (ms) while the camera searches its memory card for the files of a day. */
const SEARCH_TIMEOUT = 30_000

/**
 * Loads recordings from an XMai camera, which returns the whole day at once: the oldest first, and
 * without a filter for alarms.
 */
export const cameraLoaders = ({ deviceId, day, isAlarmOnly }: DayQuery): PageLoader[] => [
  () =>
    withTimeout(
      SEARCH_TIMEOUT,
      new Promise<Recording[]>((resolve) =>
        TovikSDKManager.xmai_getRecordWithDeviceId(deviceId, day, (_, result) => {
          const files = [...(result?.VideoFileArray ?? [])].reverse()
          resolve(isAlarmOnly ? files.filter(isAlarm) : files)
        }),
      ),
    ),
]
