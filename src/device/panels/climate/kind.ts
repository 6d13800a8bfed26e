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
 * Types for the tables that describe each kind of climate device. All climate devices share one
 * panel, which is configured by these tables.
 */

type Picture = ImageSourcePropType | undefined
type TileIcon = 'switch' | 'sweep' | 'speed' | 'mode' | 'timer'

/** Setting with a few options, such as the mode. Each option has a code. */
export interface CodeSetting {
  title: TextKey
  icon: TileIcon
  attribute: number
  cmdId: string
  /** Codes of the available options, as they appear in the attribute. */
  codes(record: SvcRecord): string[]
  /** Value to send for an option, if it differs from the option's code in the attribute. */
  valueFor?(code: string): string
  name(code: string, record: SvcRecord): string
  /**
   * Picture of an option. If a setting has pictures, a tap on its tile opens a sheet with all
   * options. Otherwise, the tap switches to the next option.
   */
  picture?(code: string): Picture
  shownIf?(record: SvcRecord): boolean
  /** Returns true if there is nothing to select in this state; the tile is then disabled. */
  disabledIf?(record: SvcRecord): boolean
  /** The icon shows whether the setting is on, not whether the tile is enabled. */
  isSwitch?: true
  worksWhileOff?: true
}

/**
 * Timer that switches the device on or off once. An "off" timer can only be set while the device is
 * on, and an "on" timer only while it is off.
 */
export interface TimerSetting {
  title: TextKey
  cmdId: string
  attribute: number
  switches: 'on' | 'off'
}

/** Content of the dial's centre while the device is on, from top to bottom. */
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
  /** Commands are blocked until the device has reported its type and whether it is on. */
  needsState?: true
  /**
   * Id of an attribute that the device reports only on request. It is requested when the panel
   * opens.
   */
  readOnOpen?: string
  /** Command that switches the device on or off, if it isn't command 1 with "1" or "0". */
  power?(isOn: boolean): PanelCommand
  /**
   * Returns the command together with all others that have to be sent with it. `record` already
   * contains the optimistic values.
   */
  withRelated?(record: SvcRecord, command: PanelCommand): PanelCommand[]
  dial: {
    label: TextKey
    attribute: number
    cmdId: string
    bounds(record: SvcRecord): Bounds
    text?(value: number, record: SvcRecord): string
    /** Returns true if the current mode has no target value; the dial is then disabled. */
    disabledIf?(record: SvcRecord): boolean
    /** The minus and plus buttons work although the dial is disabled. */
    stepsWhileDisabled?: true
  }
  dialContent(record: SvcRecord, value: string): DialContent
  /**
   * For devices that work in groups with a master unit. `isIt` returns true for the master; its
   * panel then shows the label "Master unit" in the colour `color`.
   */
  master?: { isIt(record: SvcRecord): boolean; color: string }
  fault?: { attribute: number; clearWith?: string; texts?: Partial<Record<string, TextKey>> }
  rows?: (CodeSetting | TimerSetting | 'power')[][]
  /** The mode setting as a row of buttons, instead of a tile in `rows`. */
  modes?: CodeSetting
}

/** Text for the room temperature; undefined if the device doesn't report it. */
export const indoors = (degrees: unknown, isFahrenheit = false) =>
  isFilled(degrees)
    ? `${lan_str('device_indoor')}: ${degreesText(String(degrees), isFahrenheit)}`
    : undefined

export const modePicture = (code: string) =>
  findPicture('deviceStateImg', `airConditioning_mode_${code}`)

/** Picture of a bar that shows the fan speed. `highest` is the fan's highest speed. */
export const speedBar = (speed: string, highest: number) =>
  findPicture('deviceStateImg', `airConditioning_speed_${speed}_${highest}`)

export const offTimer = (attributeId: number, cmdId: string): TimerSetting => ({
  title: 'device_air_time_close',
  attribute: attributeId,
  cmdId,
  switches: 'off',
})
