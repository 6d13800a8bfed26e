/*
 * Checks the data behind the history charts, and the ratings of light and gas levels. lastDay
 * turns a time and the clock of the house into 24 hour labels; linesOf places statistics on these
 * labels by their hour and fills the gaps. All times are fixed, so the results don't depend on
 * when the tests run.
 */
import { SvcType } from '@/app/store/svcType'

import { clockOf } from '../../houseClock'

import { histories, lastDay, linesOf } from './history'
import { gases, gasLevel, getLightIntensityInfo } from './levels'

/**
 * Months count from 0, so 4 is May, and hour 24 is midnight of the next day. The seconds stay in
 * the expected results too: lastDay moves the end to a full hour without clearing them.
 */
const at = (hours: number, minutes: number) => Date.UTC(2025, 4, 17, hours, minutes, 27, 123)
const hoursAt = (now: number, zone = 'UTC') => lastDay(now, clockOf(zone)).hours

describe('the last day', () => {
  test('ends with the current hour, also around midnight', () => {
    expect(hoursAt(at(14, 35)).join()).toMatch(/^15:00,.*,23:00,00:00,.*,14:00$/)
    expect(hoursAt(at(0, 20)).join()).toMatch(/^01:00,.*,23:00,00:00$/)
    expect(hoursAt(at(23, 50)).join()).toMatch(/^00:00,01:00,.*,23:00$/)
    expect(lastDay(at(23, 10), clockOf('UTC')).to).toEqual(at(24, 0))
  })

  test('is in the time zone of the house, also if that is shifted by half an hour', () => {
    expect(hoursAt(at(14, 35), 'Asia/Tokyo').at(-1)).toBe('23:00')
    // 14:35 UTC is 20:05 in India, where the current hour ends at 21:00, which is 15:30 UTC.
    const delhi = lastDay(at(14, 35), clockOf('Asia/Kolkata'))
    expect([delhi.hours.at(-1), delhi.to]).toEqual(['20:00', at(15, 30)])
  })

  const hours = hoursAt(at(23, 50))
  const valuesOf = (svcId: string, statistics: Parameters<typeof linesOf>[2]) =>
    linesOf(histories[svcId]!, hours, statistics).map(({ values }) => values)

  test('fills the gaps of each series, but not if nothing was measured', () => {
    // Only the hour at the end of a key counts, and of the two entries for 09, the one with 50 and
    // 0 must win. Null is a gap, but a temperature of 0 is a value: 20 fills the hours 0 to 8, and
    // 0 the rest.
    const [humidity, temperature] = valuesOf(SvcType.svcTemperatureSensor, {
      '2025-05-17 05': { hum: null, temp: 20 },
      'any text 09': { hum: 50, temp: 0 },
      '2025-05-16 09': { hum: 1, temp: 1 },
    })
    expect(humidity).toEqual(Array(24).fill(50))
    expect(temperature).toEqual([...Array(9).fill(20), ...Array(15).fill(0)])
    expect(valuesOf(SvcType.svcNH3Detector, {})).toEqual([Array(24).fill(undefined)])
  })

  test.each([
    // 2:00 doesn't exist on this day, and is filled with the value of 1:00.
    ['forward', Date.UTC(2027, 2, 28, 13, 35), [22, 21, 20, 19, 18, 17, 16, 15, 14, 13, 13]],
    // The first hour of the chart is over 24 hours ago, and is filled with the value that follows it.
    ['back', Date.UTC(2027, 9, 31, 13, 35), [23, 23, 22, 21, 20, 19, 18, 17, 16, 15, 14]],
  ])('is right on the day on which the clocks go %s', (_, now, beginning) => {
    const clock = clockOf('Europe/Berlin')
    const day = lastDay(now, clock)
    const statistics: Record<string, { nh3: number }> = {}
    // Each value is its age in hours. In spring, the entries of 23 hours ago and of now both
    // belong to 15:00, and the newer one must win. In autumn, 2:00 occurs twice with the same key,
    // so 12 overwrites 13, which is why the expected values skip 13.
    for (let hoursAgo = 23; hoursAgo >= 0; hoursAgo--) {
      const time = new Date(clock.toLocalTime(now - hoursAgo * 3_600_000))
      statistics[time.toISOString().slice(0, 13)] = { nh3: hoursAgo }
    }
    const [line] = linesOf(histories[SvcType.svcNH3Detector]!, day.hours, statistics)
    const sinceThen = [12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1, 0]
    expect(line?.values).toEqual([...beginning, ...sinceThen])
  })

  test('treats invalid numbers as gaps', () => {
    const told = {
      '01': { nh3: '--' },
      '02': { nh3: '3' },
      '03': { nh3: {} },
      '04': { nh3: 'NaN' },
    }
    expect(valuesOf(SvcType.svcNH3Detector, told as never)).toEqual([Array(24).fill(3)])
  })

  // CO2 loses its decimals (612.8 becomes 612), while formaldehyde is rounded to two.
  test('rounds values as configured for each gas', () => {
    expect(valuesOf(SvcType.svcCO2Detector, { 23: { co2: 612.8 } })[0]).toContain(612)
    expect(valuesOf(SvcType.svcFormaldehydeDetector, { 23: { hcho: 0.125 } })[0]).toContain(0.13)
    expect(histories[SvcType.svcCO2Detector]!.bounds(400, 800)).toEqual([0, 1300])
    expect(histories[SvcType.svcH2SDetector]!.bounds(0, 1)).toEqual([-2, 3])
  })
})

test.each([
  ['100', 1, 1],
  ['250.9', 3, 1],
  ['500', 4, 1],
  ['501', 5, 2],
  ['1500', 9, 2],
  ['1501', 10, 3],
  ['2400', 12, 3],
  ['2401', 13, 3],
])('%s lux light %i segments', (lux, imageLv, descLv) => {
  expect(getLightIntensityInfo(lux)).toEqual({ imageLv, descLv })
})

test('an unknown or missing level of a gas sensor gets the worst rating', () => {
  const texts = (gas: Parameters<typeof gasLevel>[0]) =>
    ['1', '2', '3', undefined].map((judgement) => gasLevel(gas, judgement).text)
  // co2 has three ratings but voc only two, so 2 is already the worst for voc.
  const { co2, voc } = gases
  expect(texts(co2)).toEqual([
    'device_pollution_1',
    'device_pollution_2',
    'device_air_low',
    'device_air_low',
  ])
  expect(texts(voc)).toEqual(['device_dv_normal', ...Array(3).fill('device_dv_exceeding')])
})
