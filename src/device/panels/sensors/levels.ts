import { SvcType } from '@/app/store/svcType'
import { wholeNumber } from '@/app/store/values'
import { type TextKey } from '@/i18n'
import { Colors } from '@/ui'

/** Rating of a measured value, as a colour and a text such as "good". */
export interface Level {
  color: string
  text?: TextKey
}

const airLevels: Partial<Record<string, Level>> = {
  1: { color: Colors.teal, text: 'device_pollution_1' },
  2: { color: '#549AE2', text: 'device_pollution_2' },
  3: { color: Colors.yellow, text: 'device_pollution_3' },
  4: { color: '#F99A37', text: 'device_pollution_4' },
  5: { color: '#F93737', text: 'device_pollution_5' },
  6: { color: '#960E0E', text: 'device_pollution_6' },
}

export const getAQILevelColor = (level: unknown): Level =>
  airLevels[String(level)] ?? { color: Colors.teal }

interface Gas {
  svcId: string
  name: string
  /**
   * Ratings for the levels that the sensor reports, from 1 (best). Any other level gets the last
   * rating.
   */
  levels: Level[]
}

const normalOrExceeding: Level[] = [
  { color: Colors.green, text: 'device_dv_normal' },
  { color: Colors.red, text: 'device_dv_exceeding' },
]

export const gases = {
  co2: {
    svcId: SvcType.svcCO2Detector,
    name: 'CO2',
    levels: [
      { color: Colors.green, text: 'device_pollution_1' },
      { color: '#F99A37', text: 'device_pollution_2' },
      { color: Colors.red, text: 'device_air_low' },
    ],
  },
  voc: { svcId: SvcType.svcVOCDetector, name: 'VOC', levels: normalOrExceeding },
  hcho: { svcId: SvcType.svcFormaldehydeDetector, name: 'HCHO', levels: normalOrExceeding },
  nh3: { svcId: SvcType.svcNH3Detector, name: 'NH3', levels: normalOrExceeding },
  h2s: { svcId: SvcType.svcH2SDetector, name: 'H2S', levels: normalOrExceeding },
} satisfies Record<string, Gas>

export const gasLevel = ({ levels }: Gas, judgement: unknown): Level =>
  levels[Number(judgement) - 1] ?? levels.at(-1)!

const BRIGHTEST = 13
/** Highest lux value of each segment of the gauge; the last segment has no limit. */
const segments = [100, 200, 300, 500, 700, 900, 1100, 1300, 1500, 1800, 2100, 2400]
/**
 * Three texts describe the brightness. The first is shown for up to 4 lit segments, the second for
 * up to 9, and the third for more.
 */
const lastSegments = [4, 9]

/**
 * Brightness as the number of lit segments of the gauge (`imageLv`) and the number of the text to
 * show (`descLv`).
 */
export function getLightIntensityInfo(lux: unknown) {
  const value = wholeNumber(lux)
  const segment = segments.findIndex((highest) => value <= highest) + 1 || BRIGHTEST
  const text = lastSegments.findIndex((last) => segment <= last) + 1 || 3
  return { imageLv: segment, descLv: text as 1 | 2 | 3 }
}
