import { type ImageSourcePropType } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { type CommandItem } from '@/app/tasks/types'
import { lan_str, type TextKey } from '@/i18n'

import { type DeviceRow } from '../rows'

/** What a device is told when the task runs. */
export type Command = Pick<DeviceRow, 'cmdId' | 'cmdValue' | 'cmdValueList'>

/** Settings with a look of their own. */
export type PanelName = 'curtain' | 'light' | 'lightOn' | 'lock' | 'rangeHood' | 'song'

/** What the gateway sends when the task runs: the list in place of the action's own command. */
export const sentCommands = ({ cmdId, cmdValue = '', cmdValueList }: Command): CommandItem[] =>
  cmdValueList?.length ? cmdValueList : cmdId ? [{ cmdId, cmdValue }] : []

/** One thing that a device can do, and the words that tell it. */
export interface Choice {
  label: TextKey
  /** Without a value in it the action keeps its own; an empty one is as good as any other. */
  command: Command | ((record: SvcRecord) => Command)
  /** Left out where every device of the type can do it. */
  shownIf?(record: SvcRecord): boolean
  /** Left out where the command is always the same. */
  isChosen?(command: Command): boolean
  /** Opens under the choice while it stands. */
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

/** One value of a device that is set by several commands at once; it is chosen from those that its record offers. */
export interface Setting {
  cmdId: string
  label: TextKey
  /** Of the wheel. */
  title: TextKey
  values(record: SvcRecord): string[]
  text(value: string, record: SvcRecord): string
  /** In some modes there is nothing to set. */
  isEnabledIn?(mode: string | undefined): boolean
  /** Left out of the page, not only closed, where the device doesn't have it. */
  isHidden?: true
  /** Chosen from a list in place of a wheel. */
  isList?: true
  /** Stays for the next time when the device is switched off. */
  keptWhenOff?: true
  /** The device goes on with it, also without being told to. */
  switchesOn?: true
}

export interface SettingsType {
  /** What its switch is called; On/Off by itself. */
  power?(): string
  /** In the order of the page. */
  settings: Setting[]
  /** The commands in the order in which the device takes them. */
  order: string[]
  mode?: string
  /** What choosing a mode takes back, by mode. */
  clears?: Partial<Record<string, string[]>>
  childLock?: string
  /** Its power may be left as it is, also where there is no child lock to set instead. */
  canLeavePower?: true
  /** Where on and off aren't command 1 with "1" and "0" and a list. */
  whenOn?: { cmdValue: string }
  whenOff?: Command
}

/** What tasks can have a type of service do. */
export interface ActionType {
  choices?: Choice[]
  settings?: SettingsType
  /** Several commands go out as one. */
  supportsList?: true
  /** Those of the choices that stand as buttons in the list itself. */
  quick?: Choice[]
  /** Things to choose from that have a look of their own. */
  tiles?: Tiles
  /** What else there is to set. */
  panel?: PanelName
  /** The action in words, where its choice doesn't tell it. */
  describe?(command: Command, record: SvcRecord): string | undefined
  /** A sign beside the words. */
  icon?(command: Command): ImageSourcePropType | undefined
  /** What the setting begins with, where that isn't what the action holds. */
  initialCommand?(command: Command, record: SvcRecord): Command
}

export function isChosen(choice: Choice, command: Command) {
  if (choice.isChosen) return choice.isChosen(command)
  const { cmdId, cmdValue } = choice.command as Command
  return cmdId === command.cmdId && (!cmdValue || cmdValue === command.cmdValue)
}

export const commandOf = ({ command }: Choice, record: SvcRecord) =>
  typeof command === 'function' ? command(record) : command

/** The tile that an action stands for, if the device still has it. */
export const tileOf = (tiles: Tiles, { cmdId, cmdValue }: Command, record: SvcRecord) =>
  cmdId === tiles.cmdId ? tiles.of(record).find((tile) => tile.cmdValue === cmdValue) : undefined

/** What an action does, in a line. */
export function describeAction(type: ActionType, command: Command, record: SvcRecord): string {
  const words = type.describe?.(command, record)
  if (words !== undefined) return words.trim()
  if (type.tiles) return tileOf(type.tiles, command, record)?.name ?? ''
  const choice = type.choices?.find((one) => isChosen(one, command))
  return choice ? lan_str(choice.label) : ''
}
