import { type RoomInfo, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { isFilled } from '@/app/store/values'
import { listsort, SERVICE_ORDER } from '@/app/utils/listSort'

import { minuteOfDay, parseTime } from '../clock'

export type BackgroundType =
  | `day_${'all_fine' | 'temp_hot' | 'temp_cold' | 'aqi_dirty' | 'light_bright' | 'light_dark'}`
  | `night_${'all_fine' | 'temp_hot' | 'temp_cold' | 'aqi_dirty'}`

export interface CardTheme {
  backgroundType: BackgroundType
  imgState: 'all_fine' | 'aqi_dirty' | 'hot' | 'cold' | 'moon'
}

const HOT = 30
const COLD = 10
const GOOD_AIR = 2
/** Light levels in lux: below `DARK` a room counts as dark, above `BRIGHT` as bright. */
export const [DARK, BRIGHT] = [500, 1000]

/** NaN for a missing reading, so that it is neither above nor below a threshold. */
const number = (value: unknown) => (isFilled(value) ? Number(value) : NaN)

/** Theme of a room's card: background and picture, by climate, light and time of day. */
export function cardThemeOf(sensors: SvcRecord[], isDay: boolean, isSleepTime = false): CardTheme {
  const sorted = [...sensors]
  listsort(sorted, SERVICE_ORDER)
  const first = (svcId: string) => sorted.find((sensor) => sensor.svcId === svcId)
  const climate = first(SvcType.svcTemperatureSensor)
  const temperature = climate?.state === '0' ? NaN : number(climate?.attrId1)
  const air = Math.trunc(number(first(SvcType.svcHumiditySensor)?.attrId9))
  const light = number(first(SvcType.svcLightSensor)?.attrId1)

  const isHot = temperature >= HOT
  const isCold = temperature < COLD
  const isDirty = air > GOOD_AIR
  const imgState = isDirty
    ? 'aqi_dirty'
    : isHot
      ? 'hot'
      : isCold
        ? 'cold'
        : isSleepTime
          ? 'moon'
          : 'all_fine'

  const candidates: [BackgroundType, boolean][] = isDay
    ? [
        ['day_temp_hot', isHot],
        ['day_temp_cold', isCold],
        ['day_aqi_dirty', isDirty],
        ['day_light_bright', light > BRIGHT],
        ['day_light_dark', light < DARK],
        ['day_all_fine', true],
      ]
    : [
        ['night_aqi_dirty', isDirty],
        ['night_temp_hot', isHot],
        ['night_temp_cold', isCold],
        ['night_all_fine', true],
      ]
  return { backgroundType: candidates.find(([, applies]) => applies)![0], imgState }
}

/** Room with its sleep times, if the gateway knows them. */
type RoomWithSleep = RoomInfo & { recommWakeup?: string; recommSleep?: string }

/** Whether it is between bedtime and wake-up time, both excluded; always true if they are the same. */
export function isSleepTime(room: RoomInfo | undefined, now: Date): boolean {
  const { recommWakeup, recommSleep } = (room ?? {}) as Partial<RoomWithSleep>
  const wake = parseTime(recommWakeup)
  const sleep = parseTime(recommSleep)
  if (wake === undefined || sleep === undefined) return false
  const minute = minuteOfDay(now)
  if (sleep === wake) return true
  return sleep < wake ? minute > sleep && minute < wake : minute > sleep || minute < wake
}
