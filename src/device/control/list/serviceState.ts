import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str, lan_str_of } from '@/i18n'
import { findPicture } from '@/ui'

export interface ServiceState {
  text: string
  /** The device does something: its row stands out. */
  isOpen?: boolean
  /** What a sensor guards, as a sign. */
  sign?: ReturnType<typeof findPicture>
}

type Describe = (record: SvcRecord) => ServiceState

const sign = (name: string) => findPicture('homeView', `tile_scvlist_safe_${name}`)

const onOff: Describe = ({ attrId1 }) =>
  attrId1 === '1'
    ? { text: lan_str('smart_pened'), isOpen: true }
    : { text: lan_str('home_closed') }

const whenOn =
  (describe: (record: SvcRecord) => string): Describe =>
  (record) =>
    record.attrId1 === '1'
      ? { text: describe(record), isOpen: true }
      : { text: lan_str('device_closed') }

const coolerModes: Partial<Record<string, (degrees: string) => string>> = {
  1: (degrees) => lan_str('device_cryogen') + degrees,
  2: (degrees) => lan_str('device_heating') + degrees,
  3: () => lan_str('device_air_supply'),
  5: () => lan_str('device_dehumidification'),
  6: () => lan_str('device_auto'),
  9: () => lan_str('device_sleep'),
}

const airConditioner = whenOn(
  ({ attrId2, attrId3 }) => coolerModes[String(attrId2)]?.(` ${attrId3 ?? '--'}℃`) ?? '',
)

/** The texts of a fan's levels; a range that starts at 0 has the automatic one first. */
const fanLevels: Partial<Record<string, string[]>> = {
  '0~3': ['device_air_auot', 'device_wind_speed_1', 'device_wind_speed_3', 'device_wind_speed_5'],
  '0~5': ['device_air_auot', ...[1, 2, 3, 4, 5].map((level) => `device_wind_speed_${level}`)],
  '1~3': ['', 'device_wind_speed_1', 'device_wind_speed_3', 'device_wind_speed_5'],
  '1~5': ['', ...[1, 2, 3, 4, 5].map((level) => `device_wind_speed_${level}`)],
}

export function fanSpeed(level: unknown, range: unknown): string {
  const [low = '', high = ''] = String(range ?? '').split('~')
  const key = fanLevels[`${low === '0' ? 0 : 1}~${high}`]?.[Number(level)]
  return key ? lan_str_of(key) : `${level ?? ''} ${lan_str('smart_level')}`
}

const lock: Describe = ({ attrId1 }) =>
  attrId1 === '0'
    ? { text: lan_str('smartlock_locked') }
    : { text: lan_str('smartlock_opend'), isOpen: true }

const curtain: Describe = ({ attrId2 }) => {
  if (attrId2 === '0') return { text: lan_str('device_closed_2') }
  if (attrId2 === '100') return { text: lan_str('home_opened_2'), isOpen: true }
  return { text: `${lan_str('smart_pull_open')} ${attrId2 ?? '--'}%`, isOpen: true }
}

const guard: Describe = ({ attrId1, attrId2 }) => {
  if (attrId2 === '0') return { text: lan_str('device_disarmed'), sign: sign('unsafe') }
  if (attrId1 === '0') return { text: lan_str('device_security_ing'), sign: sign('right') }
  if (attrId1 === '1') return { text: lan_str('device_with_alarm'), sign: sign('warning') }
  return { text: '' }
}

const table: Partial<Record<string, Describe>> = {
  [SvcType.svcAirConditioner]: airConditioner,
  [SvcType.svcFreshAirController]: whenOn(({ attrId3, attrId3Range }) =>
    fanSpeed(attrId3, attrId3Range),
  ),
  [SvcType.svcFloorHeatingController]: whenOn(({ attrId3 }) => `${attrId3 ?? '--'}℃`),
  [SvcType.svcSmartLock]: lock,
  [SvcType.svcCurtainMotor]: curtain,
  [SvcType.svcCurtainMotorDevice]: curtain,
  [SvcType.svcCurtainController]: () => ({ text: lan_str('home_curtain_hint') }),
}
const groups: [Describe, string][] = [
  [onOff, '1 30 26 9 34 35 36 37 40 41 42 47 52 53 60 75 76 85 86'],
  [guard, '6 7 8 15 16 23'],
]
for (const [describe, types] of groups) for (const type of types.split(' ')) table[type] = describe

/** How a device stands, in a few words under its name. */
export function getStateDes(record: SvcRecord): ServiceState {
  const state = table[record.svcId]?.(record) ?? { text: '' }
  return record.state === '0' ? { ...state, text: lan_str('smartlock_offline') } : state
}

const brightness: Partial<Record<string, (record: SvcRecord) => number>> = {
  [SvcType.svcDimmingBtn]: ({ attrId2 }) => Number(attrId2) / 100,
  [SvcType.svcColorLight]: ({ attrId2 }) => Number(attrId2) / 255,
  [SvcType.svcWarmLight]: ({ attrId2 }) => Number(attrId2) / 255,
  [SvcType.svcColorLightController]: ({ attrId9 }) => Number(attrId9) / 100,
}

/** From 0 to 1; 0 for everything that has no brightness. */
export const brightnessOf = (record: SvcRecord) =>
  Math.min(1, Math.max(0, brightness[record.svcId]?.(record) || 0))
