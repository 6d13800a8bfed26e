import { type SvcRecord } from '@/app/store'
import { type PanelCommand } from '@/device/control/useDeviceCommand'
import { SvcType } from '@/app/store/svcType'
import { lan_str, type TextKey } from '@/i18n'
import { ImageRegistry } from '@/ui'

import { boundsOf, codesOf, isFilled, type Bounds } from '../values'

const { deviceStateImg } = ImageRegistry

/** What can be set, in the order in which a unit takes its whole state. */
const settings = {
  power: { cmdId: '1', attribute: 'attrId1' },
  mode: { cmdId: '2', attribute: 'attrId2' },
  temperature: { cmdId: '3', attribute: 'attrId3' },
  swing: { cmdId: '7', attribute: 'attrId8' },
  speed: { cmdId: '8', attribute: 'attrId9' },
} as const

export type Setting = keyof typeof settings

const command = (setting: Setting, cmdValue: string): PanelCommand => ({
  svcId: SvcType.svcAirConditioner,
  cmdId: settings[setting].cmdId,
  cmdValue,
})

/** The commands for one change. Some units only take all that they do at once. */
export function changeOf(record: SvcRecord, changed: Setting, value: string): PanelCommand[] {
  if (!isFilled(record.attrId16)) return [command(changed, value)]
  return (Object.keys(settings) as Setting[]).map((setting) =>
    command(
      setting,
      setting === changed ? value : String(record[settings[setting].attribute] ?? '0'),
    ),
  )
}

interface Mode {
  name: TextKey
  icon: string
  /** There is no temperature to set in it. */
  isWithoutTemperature?: true
}

const modes: Record<string, Mode> = {
  1: { name: 'device_cryogen', icon: 'airConditioning_mode_1' },
  2: { name: 'device_heating', icon: 'airConditioning_mode_2' },
  3: { name: 'device_air_supply', icon: 'airConditioning_mode_3', isWithoutTemperature: true },
  5: {
    name: 'device_dehumidification',
    icon: 'airConditioning_mode_5',
    isWithoutTemperature: true,
  },
  6: { name: 'device_auto', icon: 'airConditioning_mode_6', isWithoutTemperature: true },
  9: { name: 'device_sleep', icon: 'airConditioning_mode_9' },
}

export const DRY = '5'

/** A picture whose name is put together from what the device reports. */
const stateImage = (name: string) =>
  name in deviceStateImg ? deviceStateImg[name as keyof typeof deviceStateImg] : undefined

export const modeIcon = (code: string) => (modes[code] ? stateImage(modes[code].icon) : undefined)

export const getModeName = (code: string) => (modes[code] ? lan_str(modes[code].name) : '')

export const hasTemperature = (mode: string) => !modes[mode]?.isWithoutTemperature

export const speedIcon = (speed: number) =>
  stateImage(`airConditioning_speed_icon_${Math.min(speed, 5)}`)

export const speedBar = (speed: string, [, high]: Bounds) =>
  stateImage(`airConditioning_speed_${speed}_${high}`)

const sixSpeeds: TextKey[] = [
  'device_wind_speed_1',
  'device_wind_speed_2',
  'device_wind_speed_3',
  'device_wind_speed_4',
  'device_wind_speed_5',
  'device_wind_speed_max',
]

/** The names from speed 1 on, by the highest speed that the unit has. */
const speedNames: Record<number, TextKey[]> = {
  2: ['device_wind_speed_1', 'device_wind_speed_5'],
  3: ['device_wind_speed_1', 'device_wind_speed_3', 'device_wind_speed_5'],
  5: sixSpeeds.slice(0, 5),
  6: sixSpeeds,
}

export const speedKey = (speed: number, [, high]: Bounds): TextKey =>
  speedNames[high]?.[speed - 1] ?? 'device_auto'

/** What this unit can do. */
export const rangesOf = (record: SvcRecord | undefined) => ({
  temperatures: boundsOf(record?.attrId3Range, [16, 32]),
  speeds: boundsOf(record?.attrId9Range, [0, 5]),
  modes: codesOf(record?.attrId2Range, [1, 2, 3, 5, 6, 9]),
})
