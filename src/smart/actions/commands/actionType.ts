import { type ImageSourcePropType } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { type CommandItem } from '@/app/tasks/types'
import { lan_str, type TextKey } from '@/i18n'

import { type DeviceRow } from '../rows'

/** Command sent to the device when the task runs. */
export type Command = Pick<DeviceRow, 'cmdId' | 'cmdValue' | 'cmdValueList'>

/** Names of the custom panels, for settings that the generic forms can't show. */
export type PanelName = 'curtain' | 'light' | 'lightOn' | 'lock' | 'rangeHood' | 'song'

/**
 * Commands that are sent when the task runs: those in `cmdValueList`, or without a list the
 * action's single command.
 */
export const sentCommands = ({ cmdId, cmdValue = '', cmdValueList }: Command): CommandItem[] =>
  cmdValueList?.length ? cmdValueList : cmdId ? [{ cmdId, cmdValue }] : []

/** One thing that a device can do, with its text. */
export interface Choice {
  label: TextKey
  /**
   * Without `cmdValue`, selecting this choice keeps the action's current value. If `cmdValue` is
   * missing or empty, the choice counts as selected for every stored value.
   */
  command: Command | ((record: SvcRecord) => Command)
  /** Undefined if every device of the type supports it. */
  shownIf?(record: SvcRecord): boolean
  /** Overrides the comparison with a stored command; needed if the command depends on the device. */
  isChosen?(command: Command): boolean
  /** Panel shown below the choice while it is selected. */
  options?: PanelName
}

export interface Tile {
  cmdValue: string
  name: string
  hint?: string
  color?: string
}

export interface Tiles {
  cmdId: string
  of(record: SvcRecord): Tile[]
}

/**
 * One value of a device that is set by several commands together. The user selects it from the
 * values that the device supports.
 */
export interface Setting {
  cmdId: string
  label: TextKey
  /** Title of the wheel picker. */
  title: TextKey
  values(record: SvcRecord): string[]
  text(value: string, record: SvcRecord): string
  /** Whether the value can be set in this mode; always, if undefined. */
  isEnabledIn?(mode: string | undefined): boolean
  /** Hides the row, in place of disabling it, if the device lacks the setting. */
  isHidden?: true
  /** Selected from a list in place of a wheel picker. */
  isList?: true
  /** Keeps its value in the form when power is switched off. */
  keptWhenOff?: true
  /** Setting this also turns the device on, without a power command. */
  switchesOn?: true
}

export interface SettingsType {
  /** Label of the power switch; On/Off by default. */
  power?(): string
  /** In display order. */
  settings: Setting[]
  /** Commands in the order in which the device needs them. */
  order: string[]
  mode?: string
  /** Settings that are cleared when a mode is selected, by mode. */
  clears?: Partial<Record<string, string[]>>
  childLock?: string
  /** Whether the task may leave power unchanged even if it doesn't set the child lock either. */
  canLeavePower?: true
  /**
   * Overrides the command that switches power. The default is command 1 with the value "1" or "0",
   * sent in one list with the other settings.
   */
  whenOn?: { cmdValue: string }
  whenOff?: Command
}

/** Actions that tasks can run on one type of device, and how the user selects them. */
export interface ActionType {
  choices?: Choice[]
  settings?: SettingsType
  /** Several commands can be sent as one list. */
  supportsList?: true
  /** Choices that are shown as buttons in the action list itself. */
  quick?: Choice[]
  /** Choices shown as a grid: keys of a remote, sounds of a doorbell. */
  tiles?: Tiles
  /** Panel with further settings. */
  panel?: PanelName
  /** Text of an action; overrides the label of the selected choice, unless it returns `undefined`. */
  describe?(command: Command, record: SvcRecord): string | undefined
  /** Icon beside the text. */
  icon?(command: Command): ImageSourcePropType | undefined
  /** Initial command in the form, if it differs from the stored one. */
  initialCommand?(command: Command, record: SvcRecord): Command
}

export function isChosen(choice: Choice, command: Command) {
  if (choice.isChosen) return choice.isChosen(command)
  const { cmdId, cmdValue } = choice.command as Command
  return cmdId === command.cmdId && (!cmdValue || cmdValue === command.cmdValue)
}

export const commandOf = ({ command }: Choice, record: SvcRecord) =>
  typeof command === 'function' ? command(record) : command

/** Tile that the action refers to; undefined if the device no longer has it. */
export const tileOf = (tiles: Tiles, { cmdId, cmdValue }: Command, record: SvcRecord) =>
  cmdId === tiles.cmdId ? tiles.of(record).find((tile) => tile.cmdValue === cmdValue) : undefined

/** Short text that says what an action does. */
export function describeAction(type: ActionType, command: Command, record: SvcRecord): string {
  const text = type.describe?.(command, record)
  if (text !== undefined) return text.trim()
  if (type.tiles) return tileOf(type.tiles, command, record)?.name ?? ''
  const choice = type.choices?.find((one) => isChosen(one, command))
  return choice ? lan_str(choice.label) : ''
}
