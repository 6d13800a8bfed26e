import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str, type TextKey } from '@/i18n'
import { type ImageRegistry } from '@/ui'

type Picture = keyof (typeof ImageRegistry)['homeView']

export type ReadingPart = { picture: Picture } | { text: string; isMarked?: boolean }

interface Reading {
  svcId: string
  lead: ReadingPart
  /** `background` tells what the room's card is coloured for. */
  read(sensor: SvcRecord, background: string): ReadingPart[]
}

const DARK = 500
const BRIGHT = 1000

const valueOr = (value: unknown, unit: string) => `${value === '' ? '--' : value}${unit}`
const isGiven = (value: unknown) => value !== undefined && value !== null

function climate({ attrId1, attrId2 }: SvcRecord, background: string): ReadingPart[] {
  const parts: ReadingPart[] = []
  if (isGiven(attrId1)) {
    parts.push({ text: valueOr(attrId1, '℃'), isMarked: background.includes('temp') })
  }
  if (isGiven(attrId1) && isGiven(attrId2)) parts.push({ picture: 'tile_humidity' })
  if (isGiven(attrId2)) parts.push({ text: valueOr(attrId2, '%') })
  return parts
}

function air({ attrId9 }: SvcRecord, background: string): ReadingPart[] {
  const level = parseInt(String(attrId9), 10)
  if (!(level >= 1 && level <= 6)) return []
  const key = `device_pollution_${level}` as TextKey
  return [{ text: lan_str(key), isMarked: background.includes('aqi') }]
}

function light({ attrId1 }: SvcRecord, background: string): ReadingPart[] {
  const value = parseInt(String(attrId1), 10)
  const key = value < DARK ? 1 : value <= BRIGHT ? 2 : 3
  return [
    { text: lan_str(`device_home_illumination_${key}`), isMarked: background.includes('light') },
  ]
}

const level =
  (normal: TextKey, exceeded: TextKey, otherwise = exceeded) =>
  ({ attrId2 }: SvcRecord): ReadingPart[] => {
    const key = { 1: normal, 2: exceeded }[String(attrId2)] ?? otherwise
    return [{ text: lan_str(key), isMarked: String(attrId2) === '2' }]
  }

const amount = level('device_dv_normal', 'device_dv_exceeding')

/** In the order in which a room shows them. */
export const readings: Reading[] = [
  { svcId: SvcType.svcTemperatureSensor, lead: { picture: 'tile_tdh' }, read: climate },
  { svcId: SvcType.svcHumiditySensor, lead: { picture: 'tile_aqi' }, read: air },
  { svcId: SvcType.svcLightSensor, lead: { picture: 'tile_light' }, read: light },
  { svcId: SvcType.svcVOCDetector, lead: { picture: 'tile_voc' }, read: amount },
  { svcId: SvcType.svcFormaldehydeDetector, lead: { picture: 'tile_formald' }, read: amount },
  {
    svcId: SvcType.svcCO2Detector,
    lead: { picture: 'tile_co2' },
    read: level('device_pollution_1', 'device_dv_good', 'device_air_low'),
  },
  { svcId: SvcType.svcNH3Detector, lead: { text: 'NH3: ' }, read: amount },
  { svcId: SvcType.svcH2SDetector, lead: { text: 'H2S: ' }, read: amount },
]

/** What is shown of a sensor; one that is still starting shows its picture alone. */
export function partsOf({ lead, read }: Reading, sensor: SvcRecord, background: string) {
  if (sensor.state === '0') return [lead, { text: lan_str('smartlock_offline') }]
  return sensor.state === '1' ? [lead, ...read(sensor, background)] : [lead]
}
