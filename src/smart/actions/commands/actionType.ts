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
 * Commands that are sent when the task runs: those in `cmdValueList`, or the single command if
 * there is no list.
 */
export const sentCommands = ({ cmdId, cmdValue = '', cmdValueList }: Command): CommandItem[] =>
  cmdValueList?.length ? cmdValueList : cmdId ? [{ cmdId, cmdValue }] : []

/** One thing that a device can do, with its text. */
export interface Choice {
  label: TextKey
  /**
   * Command that this choice stands for. If it has no `cmdValue`, selecting the choice keeps the
   * action's current value. If `cmdValue` is missing or empty, the choice counts as selected for
   * every stored value.
   */
  command: Command | ((record: SvcRecord) => Command)
  /** Whether the device supports this choice. Undefined if every device of the type supports it. */
  shownIf?(record: SvcRecord): boolean
  /**
   * Whether a stored command belongs to this choice. If omitted, the stored command is compared
   * with `command`. Needed if `command` is a function, which can't be compared.
   */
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
 * Setting of a device that takes several commands, such as the temperature of an air conditioner.
 * The user selects one of the values that the device supports.
 */
export interface Setting {
  cmdId: string
  label: TextKey
  /** Title of the wheel picker. */
  title: TextKey
  values(record: SvcRecord): string[]
  text(value: string, record: SvcRecord): string
  /** Whether the setting is available in this mode. Undefined if it is available in all modes. */
  isEnabledIn?(mode: string | undefined): boolean
  /**
   * Hides the row if the device doesn't support the setting. By default, the row is shown, but
   * disabled.
   */
  isHidden?: true
  /** The value is selected from a list, not with a wheel picker. */
  isList?: true
  /** The form keeps the value when the user switches power off. */
  keptWhenOff?: true
  /** Sending this setting also turns the device on, so no power command is needed. */
  switchesOn?: true
}

export interface SettingsType {
  /** Label of the power switch; On/Off by default. */
  power?(): string
  /** In display order. */
  settings: Setting[]
  /** Command ids, in the order in which the device has to receive the commands. */
  order: string[]
  mode?: string
  /** Mode → command ids of the settings that are cleared when the user selects this mode. */
  clears?: Partial<Record<string, string[]>>
  childLock?: string
  /**
   * Whether the task may leave both power and child lock unchanged. By default, it has to set at
   * least one of them.
   */
  canLeavePower?: true
  /**
   * By default, command 1 turns the device on (value "1") or off (value "0"), and is sent in one
   * list with the other settings. `whenOn` replaces only the value that turns the device on.
   * `whenOff` replaces the whole command that turns it off.
   */
  whenOn?: { cmdValue: string }
  whenOff?: Command
}

/** Actions that tasks can run on one type of device, and how the user selects them. */
export interface ActionType {
  choices?: Choice[]
  settings?: SettingsType
  /** The device accepts several commands in one list (`cmdValueList`). */
  supportsList?: true
  /** Choices that are shown as buttons in the action list itself. */
  quick?: Choice[]
  /** Choices shown as a grid: keys of a remote, sounds of a doorbell. */
  tiles?: Tiles
  /** Panel with further settings. */
  panel?: PanelName
  /**
   * Text that says what an action does. If undefined, the name of the selected choice or tile is
   * shown.
   */
  describe?(command: Command, record: SvcRecord): string | undefined
  /** Icon beside the text. */
  icon?(command: Command): ImageSourcePropType | undefined
  /** Command with which the form opens. By default, this is the stored command. */
  initialCommand?(command: Command, record: SvcRecord): Command
}

export function isChosen(choice: Choice, command: Command) {
  if (choice.isChosen) return choice.isChosen(command)
  const { cmdId, cmdValue } = choice.command as Command
  return cmdId === command.cmdId && (!cmdValue || cmdValue === command.cmdValue)
}

export const commandOf = ({ command }: Choice, record: SvcRecord) =>
  typeof command === 'function' ? command(record) : command

/**
 * Tile that a stored command selects, such as a key of a remote control. Undefined if the device no
 * longer has it.
 */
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
