import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { store } from '@/app/store'
import { isFilled } from '@/app/store/values'

const dataTypes = { hour: '1', day: '2', month: '3' }

interface StatisticsQuery {
  devId: string
  svcId: string
  from: number
  to: number
  /** There is one value for each of these. */
  per: keyof typeof dataTypes
}

/** What the cloud has kept of a device, by time stamps that end in the hour, day or month. */
export type Statistics<Value> = Partial<Record<string, Value | null>>

/** Empty when the cloud has no figures; nothing when it doesn't answer. */
export const loadStatistics = <Value>({ devId, svcId, from, to, per }: StatisticsQuery) =>
  dataOrUndefined(
    HttpClient.get<Statistics<Value>>('/iot/v7/device/history/statistics', {
      deviceId: devId,
      startTime: String(from),
      endTime: String(to),
      dataType: dataTypes[per],
      serviceId: svcId,
      topDeviceId: store.getState().gwStore.houseInfo.mainGwId ?? '',
    }),
  )

const isNumber = (value: unknown) => isFilled(value) && Number.isFinite(Number(value))

/** Gaps take the value before them, the first ones that of the first value there is. */
export function fillGaps(values: readonly unknown[]): (number | undefined)[] {
  let last = values.find(isNumber)
  return values.map((value) => {
    if (isNumber(value)) last = value
    return last === undefined ? undefined : Number(last)
  })
}
