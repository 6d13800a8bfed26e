import { createHash } from 'node:crypto'
import { SvcType } from '../../src/app/store/svcType'
import { type Service } from '../gateway/device'
import { Refusal } from '../refusal'
import { type Call, type Routes } from './call'
import { code } from './codes'

const hour = 3_600_000
const mostHours = 400 * 24

/** Pseudo-random number from 0 to 1, which is always the same for the same text. */
function chance(seed: string): number {
  return createHash('sha1').update(seed).digest().readUInt32BE() / 2 ** 32
}

/** Range of a sensor's values on an ordinary day, and the attribute with its current value. */
interface Measure {
  attrId: string
  low: number
  high: number
  digits?: number
  /**
   * Influence of the time of day on the value, from 0 to 1; the rest is random. Negative if the
   * value is highest at night.
   */
  byDay: number
}

const measures: Record<string, Record<string, Measure>> = {
  [SvcType.svcTemperatureSensor]: {
    temp: { attrId: '1', low: 19, high: 24, digits: 1, byDay: 0.7 },
    hum: { attrId: '2', low: 42, high: 60, byDay: -0.6 },
  },
  [SvcType.svcHumiditySensor]: { aqi: { attrId: '1', low: 25, high: 95, byDay: 0.4 } },
  [SvcType.svcCO2Detector]: { co2: { attrId: '1', low: 450, high: 1400, byDay: 0.6 } },
  [SvcType.svcVOCDetector]: { voc: { attrId: '1', low: 0.1, high: 0.5, digits: 2, byDay: 0 } },
  [SvcType.svcFormaldehydeDetector]: {
    hcho: { attrId: '1', low: 0.01, high: 0.08, digits: 3, byDay: 0 },
  },
  [SvcType.svcNH3Detector]: { nh3: { attrId: '1', low: 0.05, high: 0.6, digits: 2, byDay: 0 } },
  [SvcType.svcH2SDetector]: { h2s: { attrId: '1', low: 0.01, high: 0.3, digits: 2, byDay: 0 } },
}

/** Range of a device's energy use in Wh per hour. */
const energy: Record<string, [low: number, high: number]> = {
  [SvcType.svcSwitch]: [0, 60],
  [SvcType.svcSocket]: [4, 240],
  [SvcType.svcCircuitBreaker]: [180, 2400],
}

/** Influence of the time of day: lowest at 4 a.m., highest at 4 p.m. */
const dayShape = (hourOfDay: number) => (1 - Math.cos(((hourOfDay - 4) / 12) * Math.PI)) / 2

interface Moment {
  day: number
  luck: number
  hoursAgo: number
}

function usual({ low, high, byDay }: Measure, { day, luck }: Moment): number {
  const share = (byDay < 0 ? 1 - day : day) * Math.abs(byDay) + luck * (1 - Math.abs(byDay))
  return low + (high - low) * share
}

/**
 * Value of a sensor at a point of the chart. Towards the present, the values approach the sensor's
 * current value, so that the chart ends with it.
 */
function measured(measure: Measure, moment: Moment, now: Moment, service?: Service): number {
  const value = usual(measure, moment)
  const shown = service?.get(measure.attrId)
  const gap = shown ? Number(shown) - usual(measure, now) : 0
  return Number(Math.max(0, value + gap * 0.7 ** moment.hoursAgo).toFixed(measure.digits ?? 0))
}

/**
 * Period (`dataType`) → length of the time keys in the reply. They contain the date up to the hour,
 * the day or the month.
 */
const keyLength: Record<string, number> = { 1: 13, 2: 10, 3: 7 }

function serviceOf({ world, text }: Call): Service | undefined {
  const devices = world.gateways.get(text('topDeviceId'))?.devices
  const services = devices?.get(text('deviceId'))?.services.values()
  return [...(services ?? [])].find(({ type }) => type.svcId === text('serviceId'))
}

/**
 * Statistics of a device. The energy use of a day or month is the sum of its hours, so that all
 * charts agree.
 */
function statistics(call: Call) {
  const [svcId, deviceId] = [call.text('serviceId'), call.text('deviceId')]
  if (!call.world.mayUse(call.account.uid, call.text('topDeviceId')))
    throw new Refusal(code.notAllowed)
  const length = keyLength[call.text('dataType')]
  if (!length) return {}
  const house = call.world.gateways.get(call.text('topDeviceId'))?.houseService
  const [houseZone] = house?.get('9').split(',') ?? []
  const { missing = [], timeZone = houseZone || undefined } =
    call.world.oddStatistics.get(deviceId) ?? {}
  // The Swedish date format is the same as that of the time keys in the reply: "2025-12-24 18:05".
  const clock = new Intl.DateTimeFormat('sv', { dateStyle: 'short', timeStyle: 'short', timeZone })
  const now = Date.now()
  const momentAt = (time: number, key: string): Moment => ({
    day: dayShape(Number(key.slice(11, 13))),
    luck: chance(`${deviceId} ${key.slice(0, 13)}`),
    hoursAgo: Math.floor((now - time) / hour),
  })
  const present = momentAt(now, clock.format(now))
  const service = serviceOf(call)

  const end = Math.min(Number(call.text('endTime')), now)
  const first = Math.max(Number(call.text('startTime')), end - mostHours * hour)
  const points: Record<string, unknown> = {}
  for (let time = first; time <= end; time += hour) {
    const stamp = clock.format(time)
    const key = stamp.slice(0, length)
    if (missing.some((ending) => key.endsWith(ending))) continue
    const moment = momentAt(time, stamp)
    const used = energy[svcId]
    if (used) {
      const [low, high] = used
      const share = moment.day * moment.luck
      points[key] = Number(points[key] ?? 0) + Math.round(low + (high - low) * share)
    } else if (measures[svcId])
      points[key] = Object.fromEntries(
        Object.entries(measures[svcId]).map(([field, measure]) => [
          field,
          measured(measure, moment, present, service),
        ]),
      )
  }
  return points
}

export const statisticsRoutes: Routes = {
  'GET /iot/v7/device/history/statistics': statistics,
}
