import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { store } from '@/app/store'
import { isFilled } from '@/app/store/values'

const dataTypes = { hour: '1', day: '2', month: '3' }

interface StatisticsQuery {
  devId: string
  svcId: string
  from: number
  to: number
  /** Interval of the values: one per hour, day or month. */
  per: keyof typeof dataTypes
}

/**
 * Values of a device from the cloud. The keys are date strings whose last part is the hour, day or
 * month, such as "…05-12" for a day.
 */
export type Statistics<Value> = Partial<Record<string, Value | null>>

/** Loads statistics from the cloud: empty if there are none, undefined after an error. */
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

/** Fills gaps with the value before them, and gaps at the start with the first value. */
export function fillGaps(values: readonly unknown[]): (number | undefined)[] {
  let last = values.find(isNumber)
  return values.map((value) => {
    if (isNumber(value)) last = value
    return last === undefined ? undefined : Number(last)
  })
}
