/*
 * Turns the sensors of a room into short rows of pictures and texts. `readings` sets the order and
 * gives each service type a lead and a function that builds the remaining parts from the sensor's
 * attributes. `partsOf` joins the two according to the sensor's state, and `describeReading` turns
 * its result into a sentence for screen readers, so it relies on the lead being the first part.
 */
import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { textOf } from '@/app/store/values'
import { captioned, lan_str, listText, type TextKey } from '@/i18n'
import { type ImageRegistry } from '@/ui'

import { BRIGHT, DARK } from './cardTheme'

type Picture = keyof (typeof ImageRegistry)['homeView']

/**
 * `isMarked` highlights a value; `measures` replaces the quantity of the whole reading for this
 * part only.
 */
export type ReadingPart =
  { picture: Picture } | { text: string; isMarked?: boolean; measures?: TextKey }

interface Reading {
  svcId: string
  /**
   * Measured quantity, read out by screen readers. If a part of the reading measures something
   * else, that part has its own `measures`.
   */
  measures: TextKey
  lead: ReadingPart
  /**
   * `background` is the theme of the room's card. If one of the sensor's values has caused this
   * theme, that value is highlighted.
   */
  read(sensor: SvcRecord, background: string): ReadingPart[]
}

const valueOr = (value: unknown, unit: string) => `${textOf(value) || '--'}${unit}`
/**
 * Zero counts as given, so a temperature of 0 is still shown.
 */
const isGiven = (value: unknown) => value !== undefined && value !== null

/**
 * With 21 and 45 this gives "21℃", the humidity picture and "45%". The picture separates the two
 * values, so it is left out when either is missing. Only the temperature can be marked, as
 * humidity has no part in the theme.
 */
function climate({ attrId1, attrId2 }: SvcRecord, background: string): ReadingPart[] {
  const parts: ReadingPart[] = []
  if (isGiven(attrId1)) {
    parts.push({ text: valueOr(attrId1, '℃'), isMarked: background.includes('temp') })
  }
  if (isGiven(attrId1) && isGiven(attrId2)) parts.push({ picture: 'tile_humidity' })
  if (isGiven(attrId2)) parts.push({ text: valueOr(attrId2, '%'), measures: 'device_humidity' })
  return parts
}

function air({ attrId9 }: SvcRecord, background: string): ReadingPart[] {
  const level = parseInt(String(attrId9), 10)
  // Written as a negation so that NaN, from a missing or unreadable value, also gives no parts.
  // The range keeps the text key below to levels 1 to 6.
  if (!(level >= 1 && level <= 6)) return []
  const key = `device_pollution_${level}` as TextKey
  return [{ text: lan_str(key), isMarked: background.includes('aqi') }]
}

function light({ attrId1 }: SvcRecord, background: string): ReadingPart[] {
  const value = parseInt(String(attrId1), 10)
  // Uses the same limits as the card's theme: 499 is dark, 500 and 1000 are both in the middle,
  // 1001 is bright.
  const key = value < DARK ? 1 : value <= BRIGHT ? 2 : 3
  return [
    { text: lan_str(`device_home_illumination_${key}`), isMarked: background.includes('light') },
  ]
}

/**
 * Builds a `read` function for sensors that report a grade instead of a measured value. Grade 1
 * gives `normal`, 2 gives `exceeded` and anything else `otherwise`, which is the same as
 * `exceeded` unless it is passed.
 */
const level =
  (normal: TextKey, exceeded: TextKey, otherwise = exceeded) =>
  ({ attrId2 }: SvcRecord): ReadingPart[] => {
    const key = { 1: normal, 2: exceeded }[String(attrId2)] ?? otherwise
    return [{ text: lan_str(key), isMarked: String(attrId2) === '2' }]
  }

const amount = level('device_dv_normal', 'device_dv_exceeding')

/** Readings of a room's sensors, in display order. */
export const readings: Reading[] = [
  {
    svcId: SvcType.svcTemperatureSensor,
    measures: 'device_temperature',
    lead: { picture: 'tile_tdh' },
    read: climate,
  },
  {
    svcId: SvcType.svcHumiditySensor,
    measures: 'weather_air_quality',
    lead: { picture: 'tile_aqi' },
    read: air,
  },
  {
    svcId: SvcType.svcLightSensor,
    measures: 'device_illumination',
    lead: { picture: 'tile_light' },
    read: light,
  },
  {
    svcId: SvcType.svcVOCDetector,
    measures: 'device_dv_voc_grade',
    lead: { picture: 'tile_voc' },
    read: amount,
  },
  {
    svcId: SvcType.svcFormaldehydeDetector,
    measures: 'device_dv_hcho_grade',
    lead: { picture: 'tile_formald' },
    read: amount,
  },
  {
    svcId: SvcType.svcCO2Detector,
    measures: 'device_dv_co2_grade',
    lead: { picture: 'tile_co2' },
    read: level('device_pollution_1', 'device_dv_good', 'device_air_low'),
  },
  {
    svcId: SvcType.svcNH3Detector,
    measures: 'device_name_nh3class',
    lead: { text: 'NH3: ' },
    read: amount,
  },
  {
    svcId: SvcType.svcH2SDetector,
    measures: 'device_name_h2sclass',
    lead: { text: 'H2S: ' },
    read: amount,
  },
]

/** Pictures and texts shown for a sensor; only its picture while it is starting. */
export function partsOf({ lead, read }: Reading, sensor: SvcRecord, background: string) {
  // An offline sensor may still hold old attributes, so they aren't read. In any state other than
  // '0' and '1', only the lead is returned.
  if (sensor.state === '0') return [lead, { text: lan_str('smartlock_offline') }]
  return sensor.state === '1' ? [lead, ...read(sensor, background)] : [lead]
}

/** The reading as text, for screen readers: "Temperature: 21℃, Humidity: 45%". */
export function describeReading({ measures }: Reading, [, ...parts]: ReadingPart[]) {
  // Skips the lead, so a text such as "NH3: " isn't read out twice, and drops pictures. Without
  // any text left, only the name of the quantity is returned.
  const values = parts.flatMap((part) =>
    'text' in part ? [captioned(part.measures ?? measures, part.text)] : [],
  )
  return values.length ? listText(values) : lan_str(measures)
}
