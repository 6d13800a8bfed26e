import { SvcType } from '@/app/store/svcType'
import { DateUtil } from '@/app/utils/dateUtil'
import { lan_str, withUnit } from '@/i18n'
import { Colors } from '@/ui'
import { type ChartSeries } from '@/ui/chart'

import { type ZonedClock } from '../../houseClock'
import { fillGaps, type Statistics } from '../../statistics'

const MINUTE = 60_000
const HOUR = 60 * MINUTE

/** Values that a sensor measured in one hour: name of the quantity, such as `temp` → value. */
export type HourlyRecord = Partial<Record<string, unknown>>

interface HistorySeries extends Pick<ChartSeries, 'color' | 'isFilled' | 'isTextBelow'> {
  field: string
  unit?: string
  round?(value: number): number
  /** Name of the line in the legend below the chart. Without a name, the line isn't in the legend. */
  legend?(): string
}

interface History {
  lines: HistorySeries[]
  bounds(lowest: number, highest: number): [bottom: number, top: number]
}

const hundredths = (value: number) => Math.round(value * 100) / 100

const around =
  (below: number, above: number): History['bounds'] =>
  (lowest, highest) => [lowest - below, highest + above]

const fromZero =
  (below: number, above: number): History['bounds'] =>
  (lowest, highest) => [Math.max(0, lowest - below), highest + above]

/** Configuration of the 24-hour chart for each type of sensor. */
export const histories: Partial<Record<string, History>> = {
  [SvcType.svcTemperatureSensor]: {
    lines: [
      {
        field: 'hum',
        color: Colors.sky,
        unit: '%',
        isFilled: true,
        legend: () => lan_str('device_humidity'),
      },
      {
        field: 'temp',
        color: Colors.teal,
        unit: '℃',
        isTextBelow: true,
        legend: () => lan_str('device_temperature'),
      },
    ],
    bounds: around(20, 40),
  },
  [SvcType.svcHumiditySensor]: {
    lines: [{ field: 'aqi', color: Colors.teal }],
    bounds: fromZero(10, 40),
  },
  [SvcType.svcCO2Detector]: {
    lines: [{ field: 'co2', color: Colors.sky, round: Math.trunc, legend: () => 'CO2' }],
    bounds: fromZero(500, 500),
  },
  [SvcType.svcVOCDetector]: {
    lines: [{ field: 'voc', color: Colors.sky, round: hundredths, legend: () => 'VOC' }],
    bounds: around(2, 2),
  },
  [SvcType.svcFormaldehydeDetector]: {
    lines: [
      {
        field: 'hcho',
        color: Colors.sky,
        round: hundredths,
        legend: () => lan_str('device_dv_hcho_1'),
      },
    ],
    bounds: around(0.01, 0.06),
  },
  [SvcType.svcNH3Detector]: {
    lines: [{ field: 'nh3', color: Colors.teal, round: hundredths, legend: () => 'NH3' }],
    bounds: around(2, 2),
  },
  [SvcType.svcH2SDetector]: {
    lines: [{ field: 'h2s', color: Colors.teal, round: hundredths, legend: () => 'H2S' }],
    bounds: around(2, 2),
  },
}

/**
 * Time span and hour labels for a chart of the last 24 hours, including the current hour, in the
 * time zone of the house.
 */
export function lastDay(now: number, clock: ZonedClock) {
  const next = Math.floor(clock.toLocalTime(now) / HOUR) + 1
  const to = clock.toTimestamp(next * HOUR) + (now % MINUTE)
  const hours = Array.from(
    { length: 24 },
    (_, index) => `${DateUtil.getzf((next + index) % 24)}:00`,
  )
  return { from: to - 24 * HOUR, to, hours }
}

/**
 * Lines of the chart, with one value per hour. The keys of `statistics` are timestamps that end in
 * the hour ("…HH"). When the clocks go forward, the last 24 hours begin and end with the same hour:
 * the latest timestamp counts.
 */
export function linesOf(
  { lines }: History,
  hours: readonly string[],
  statistics: Statistics<HourlyRecord>,
): ChartSeries[] {
  const stamps = Object.keys(statistics).sort().reverse()
  const records = hours.map((hour) => {
    const stamp = stamps.find((one) => `${one.slice(-2)}:00` === hour)
    return stamp === undefined ? undefined : statistics[stamp]
  })
  return lines.map(({ field, unit = '', round = (value) => value, legend, ...look }) => ({
    ...look,
    kind: 'line',
    values: fillGaps(records.map((record) => record?.[field])).map((value) =>
      value === undefined ? undefined : round(value),
    ),
    text: (value) => withUnit(value, unit),
  }))
}
