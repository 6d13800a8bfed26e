import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { type MessageRecord } from '@/platform/bridge'
import { usePages } from '@/ui'

import { latestEndTime } from '../days/dayRange'
import { timeOf, type AlarmFlag } from '../list/messages'

import { type DevMessageRouteParams } from './params'

const PATH = '/iot/v7/device/history'

export type Subject = Pick<DevMessageRouteParams, 'devId' | 'epNum' | 'smartId' | 'messageType'>

/** True for scenes, timers and routines; false for devices. */
const isTask = ({ messageType }: Subject) => Number(messageType) > 2

/**
 * API path and query parameters to load a history. For scenes, timers and routines, this API
 * expects a `dataType` from 1 to 3, while their `messageType` is 3 to 5. The request that clears a
 * history sends `messageType` unchanged.
 */
function addressOf(subject: Subject): [path: string, fields: Record<string, string | number>] {
  const { devId: deviceId = '', epNum = '', smartId = '', messageType } = subject
  if (isTask(subject)) {
    return [`${PATH}/smart`, { deviceId, smartId, dataType: Number(messageType) - 2 }]
  }
  const isOfEndpoint = Number(messageType) === 1
  return [PATH, { deviceId, epNum: isOfEndpoint ? epNum : '', dataType: messageType }]
}

export const idOf = ({ messageId, messageCode, time }: MessageRecord) =>
  String(messageId ?? `${messageCode} ${time}`)

interface Range {
  alarmFlag: AlarmFlag
  startTime: string
  /** Timestamp in ms; empty for a history up to now. */
  endTime: string
}

/**
 * End time in the request for the next page, which contains older messages: 1 ms after the oldest
 * loaded message, so that other messages with the same timestamp aren't skipped.
 */
const endOfPage = (endTime: string, last?: MessageRecord) =>
  last ? timeOf(last) + 1 : endTime || latestEndTime()

/** Message history of one device, scene, timer or routine, page by page. */
export function useHistory(subject: Subject, { alarmFlag, startTime, endTime }: Range) {
  const [path, fields] = addressOf(subject)
  return usePages<MessageRecord>(
    async (_, last) => {
      const before = endOfPage(endTime, last)
      const params = { ...fields, startTime, endTime: before, pageSize: 20, alarmFlag }
      const data = await dataOrUndefined(
        HttpClient.get<{ histories?: MessageRecord[] }>(path, params),
      )
      return data && (data.histories ?? [])
    },
    { idOf, query: JSON.stringify([path, fields, alarmFlag, startTime, endTime]) },
  )
}

export function clearHistory(subject: Subject, alarmFlag: AlarmFlag) {
  const { devId: deviceId = '', epNum = '', smartId = '', messageType: dataType } = subject
  return HttpClient.delete(PATH, {
    deviceId,
    epNum,
    startTime: '',
    endTime: '',
    dataType,
    alarmFlag,
    ...(isTask(subject) && { smartId }),
  })
}
