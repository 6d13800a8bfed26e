import { SvcType, type SvcId } from '@/app/store/svcType'
import { textOf } from '@/app/store/values'
import { lan_str, levelText, type TextKey } from '@/i18n'

/* Labels for the states and modes of devices, shared by tiles, lists, panels and tasks. */

const sixSpeeds: TextKey[] = [
  'device_wind_speed_1',
  'device_wind_speed_2',
  'device_wind_speed_3',
  'device_wind_speed_4',
  'device_wind_speed_5',
  'device_wind_speed_max',
]
const [slow, , medium, , fast] = sixSpeeds as [TextKey, TextKey, TextKey, TextKey, TextKey]

/** Highest speed of a fan → labels of its speeds, starting with speed 1. */
const speedWords: Partial<Record<number, TextKey[]>> = {
  2: [slow, fast],
  3: [slow, medium, fast],
  5: sixSpeeds.slice(0, 5),
  6: sixSpeeds,
}

/** Label of an air conditioner's fan speed; "Auto" if it isn't one of the numbered speeds. */
export const airConditionerSpeed = (speed: number, highest: number) =>
  lan_str(speedWords[highest]?.[speed - 1] ?? 'device_auto')

const worded = ['0~3', '0~5', '1~2', '1~3', '1~5']

/**
 * Label of a fan speed. `range` contains the lowest and the highest speed, such as "0~3". For the
 * ranges in `worded` the label is a word, and speed 0 is "Auto"; for all others it is the number.
 */
export function fanSpeed(speed: unknown, range: unknown): string {
  const [low, high] = String(range ?? '').split('~')
  const isWorded = worded.includes(`${low === '0' ? 0 : 1}~${high}`)
  const words = isWorded ? speedWords[Number(high)] : undefined
  const word = low === '0' && Number(speed) === 0 ? 'device_air_auot' : words?.[Number(speed) - 1]
  return words && word ? lan_str(word) : levelText(textOf(speed))
}

const modeWords: Partial<Record<string, Partial<Record<string, TextKey>>>> = {
  [SvcType.svcAirConditioner]: {
    1: 'device_cryogen',
    2: 'device_heating',
    3: 'device_air_supply',
    5: 'device_dehumidification',
    6: 'device_auto',
    9: 'device_sleep',
  },
  [SvcType.svcFreshAirController]: {
    1: 'device_dz_mode_1',
    2: 'device_dz_mode_2',
    3: 'device_auto',
    4: 'device_air_strong',
    5: 'air_purifier_mode_power_saving',
  },
  [SvcType.svcAirPurifierDevice]: {
    1: 'device_sleep',
    2: 'device_auto',
    3: 'air_purifier_mode_strong',
    4: 'air_purifier_mode_power_saving',
    5: 'air_purifier_mode_fast',
    6: 'air_purifier_mode_mute',
    7: 'air_purifier_mode_manual',
  },
  [SvcType.svcAmericanThermostat]: {
    1: 'device_heating',
    2: 'device_cryogen',
    3: 'device_auto',
  },
  [SvcType.svcFanHeatingThermostat]: {
    1: 'device_cryogen',
    2: 'device_heating',
    3: 'device_air_supply',
    4: 'device_floorheat_home_name',
    5: 'device_db_mode',
  },
}

/** Label of a climate device's mode; empty if it is unknown. */
export function climateMode(svcId: SvcId, code: unknown): string {
  const word = modeWords[svcId]?.[String(code)]
  return word ? lan_str(word) : ''
}

export const airConditionerMode = (code: unknown) => climateMode(SvcType.svcAirConditioner, code)

/** True for cooling and heating, the only modes with a target temperature. */
export const hasTargetTemperature = (code: unknown) => ['1', '2'].includes(String(code))

/** Home cinema scenes, by their number in the controller. */
export const avScenes: Partial<Record<string, TextKey>> = {
  2: 'device_av_scene_1',
  3: 'device_av_scene_2',
  4: 'device_av_scene_3',
  5: 'device_av_scene_4',
  6: 'device_av_scene_5',
  9: 'device_av_scene_6',
}
