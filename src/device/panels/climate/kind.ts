import { type ImageSourcePropType } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { type SvcId } from '@/app/store/svcType'
import { isFilled } from '@/app/store/values'
import { degreesText } from '@/app/utils/temperature'
import { lan_str, type TextKey } from '@/i18n'
import { findPicture } from '@/ui'
import { type Bounds } from '@/ui/sliders/bounds'

import { type PanelCommand } from '../../commands'

/*
 * What one type of climate device has and others haven't. The panel is the same for all; it reads
 * these tables.
 */

type Picture = ImageSourcePropType | undefined
type TileIcon = 'switch' | 'sweep' | 'speed' | 'mode' | 'timer'

/** One of a few codes. */
export interface CodeSetting {
  title: TextKey
  icon: TileIcon
  attribute: number
  cmdId: string
  /** As the attribute has them. */
  codes(record: SvcRecord): string[]
  /** Where the command has another value for a code than the attribute. */
  valueFor?(code: string): string
  name(code: string, record: SvcRecord): string
  /** Chosen on a sheet with these pictures; without them a tap goes on to the next code. */
  picture?(code: string): Picture
  shownIf?(record: SvcRecord): boolean
  /** There is nothing to choose at present. */
  disabledIf?(record: SvcRecord): boolean
  /** The icon tells whether it is on, not whether it can be pressed. */
  isSwitch?: true
  worksWhileOff?: true
}

/** The time at which the device switches itself; it is set in the other state. */
export interface TimerSetting {
  title: TextKey
  cmdId: string
  attribute: number
  switches: 'on' | 'off'
}

/** What stands in the middle of the dial while the device is on, from top to bottom. */
export interface DialContent {
  picture?: Picture
  note?: string
  main: string
  reading?: string
  footnote?: string
  bar?: Picture
}

export interface ClimateKind {
  svcId: SvcId
  /** Takes commands only once it has told what it is and does. */
  needsState?: true
  /** An attribute that it tells only when asked. */
  readOnOpen?: string
  /** Where switching is more than command 1 with 1 or 0. */
  power?(isOn: boolean): PanelCommand
  /** Where a command needs company: the record already holds what was asked for just now. */
  withRelated?(record: SvcRecord, command: PanelCommand): PanelCommand[]
  dial: {
    label: TextKey
    attribute: number
    cmdId: string
    bounds(record: SvcRecord): Bounds
    /** How a value reads. */
    text?(value: number, record: SvcRecord): string
    /** Its mode needs no value. */
    closedIf?(record: SvcRecord): boolean
    /** Minus and plus work all the same. */
    stepsWhileClosed?: true
  }
  face(record: SvcRecord, value: string): DialContent
  /** Whether other units follow it, which is said above the panel. */
  master?: { isIt(record: SvcRecord): boolean; color: string }
  fault?: { attribute: number; clearWith?: string; words?: Partial<Record<string, TextKey>> }
  rows?: (CodeSetting | TimerSetting | 'power')[][]
  /** All its modes side by side. */
  modes?: CodeSetting
}

/** The temperature of the room, where the device tells it. */
export const indoors = (degrees: unknown, isFahrenheit = false) =>
  isFilled(degrees)
    ? `${lan_str('device_indoor')}: ${degreesText(String(degrees), isFahrenheit)}`
    : undefined

export const modePicture = (code: string) =>
  findPicture('deviceStateImg', `airConditioning_mode_${code}`)

/** How strong the fan is, as a bar for a fan with so many speeds. */
export const speedBar = (speed: string, highest: number) =>
  findPicture('deviceStateImg', `airConditioning_speed_${speed}_${highest}`)

export const offTimer = (attributeId: number, cmdId: string): TimerSetting => ({
  title: 'device_air_time_close',
  attribute: attributeId,
  cmdId,
  switches: 'off',
})
