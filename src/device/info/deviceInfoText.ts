import { config } from '@/app/config'
import { lan_str, type TextKey } from '@/i18n'
import { ImageRegistry } from '@/ui'

/**
 * Company names by code, starting with code 2. Brands and manufacturers use the same codes for
 * these companies.
 */
const partners = [
  '罗格朗',
  '江森自控',
  '帘阳',
  '中弘',
  '安朗',
  '魅奇',
  'VOC',
  '金指码',
  '耶鲁',
  '海信',
  '麦乐克',
  '威士达',
  '奥科',
  '杜亚',
  '中控',
  '天固',
  '顺舟',
  '聚点科技',
  '声必可',
]

const nameOf = (names: string[], code: unknown) => names[Number(code) - 1] ?? ''

export const getBrandName = (code: unknown) =>
  nameOf(['Zemora', ...partners, '智慧家居', 'HUBB'], code)

export const getManuName = (code: unknown) => nameOf([config.maker, ...partners], code)

const { icon_rss_1, icon_rss_2, icon_rss_3, icon_rss_4 } = ImageRegistry.deviceIcon

const levels = [
  { text: 'registered_password_strength_1', picture: icon_rss_4 },
  { text: 'device_signal_strength_strong', picture: icon_rss_3 },
  { text: 'registered_password_strength_2', picture: icon_rss_2 },
  { text: 'registered_password_strength_3', picture: icon_rss_1 },
] as const satisfies { text: TextKey; picture: unknown }[]

/** Minimum signal strength of each level. The weakest level has no minimum. */
type Bands = readonly [best: number, good: number, fair: number]

/** Signal strength limits in dBm. The device details page uses `strictBands` instead. */
const defaultBands: Bands = [-65, -75, -80]
export const strictBands: Bands = [-30, -50, -70]

function levelOf(value: unknown, bands: Bands, strongest: number) {
  const strength = parseInt(String(value), 10)
  const level = strength <= strongest ? bands.findIndex((weakest) => strength >= weakest) : -1
  return levels.at(level)!
}

export interface Signal {
  text: string
  picture?: (typeof levels)[number]['picture']
}

/** Signal strength between a device and its gateway, as text and icon. */
export function getRssiInfo(value: unknown, bands = defaultBands): Signal {
  const { text, picture } = levelOf(value, bands, 0)
  return { text: lan_str(text), picture }
}

/** Signal strength of a camera, which reports levels from 1 to 5. */
export function lcGetRssiInfo(intensity: unknown): Signal {
  const { text, picture } = levelOf(intensity, [5, 4, 3], 5)
  return { text: lan_str(text), picture }
}

const batteryLevels = ['10%', '40%', '60%', '90%']

/**
 * Battery level as text. Locks with a camera report a level from 0 to 3, which is converted to a
 * percentage; the values of other devices are shown unchanged.
 */
export const batteryText = (level: unknown) => {
  const text = String(level ?? '')
  return text ? (batteryLevels[Number(text)] ?? text) : '--'
}
