import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { boundsOf, codesOf, isFilled, type Bounds } from '@/app/store/values'
import { ImageRegistry } from '@/ui'

import { type PanelCommand } from '../../control/useDeviceCommand'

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

export const DRY = '5'

/** Airing, drying and the unit's own choice: there is no temperature to set. */
const withoutTemperature = ['3', DRY, '6']

/** A picture whose name is put together from what the device reports. */
const stateImage = (name: string) =>
  name in deviceStateImg ? deviceStateImg[name as keyof typeof deviceStateImg] : undefined

export const modeIcon = (code: string) => stateImage(`airConditioning_mode_${code}`)

export const hasTemperature = (mode: string) => !withoutTemperature.includes(mode)

export const speedIcon = (speed: number) =>
  stateImage(`airConditioning_speed_icon_${Math.min(speed, 5)}`)

export const speedBar = (speed: string, [, high]: Bounds) =>
  stateImage(`airConditioning_speed_${speed}_${high}`)

/** What this unit can do. */
export const rangesOf = (record: SvcRecord | undefined) => ({
  temperatures: boundsOf(record?.attrId3Range, [16, 32]),
  speeds: boundsOf(record?.attrId9Range, [0, 5]),
  modes: codesOf(record?.attrId2Range, [1, 2, 3, 5, 6, 9]),
})
