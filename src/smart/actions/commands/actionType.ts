import { type ComponentType } from 'react'
import { type ImageSourcePropType } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'

import { type DeviceRow } from '../rows'

import { type SettingsType } from './settings'

/** What a device is told when the task runs. */
export type Command = Pick<DeviceRow, 'cmdId' | 'cmdValue' | 'cmdValueList'>

/** One thing that a device can do, and the words that tell it. */
export interface Choice {
  label: TextKey
  /** Without a value in it the action keeps its own. */
  command: Command | ((record: SvcRecord) => Command)
  /** Left out where every device of the type can do it. */
  shownIf?(record: SvcRecord): boolean
  /** Left out where the command is always the same. */
  isChosen?(command: Command): boolean
  /** Opens under the choice while it stands. */
  options?(): ComponentType<PanelProps>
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

export interface PanelProps {
  record: SvcRecord
  command: Command
  onChange(command: Command): void
}

/** What tasks can have a type of service do. */
export interface ActionType {
  choices?: Choice[]
  settings?: SettingsType
  /** Those of the choices that stand as buttons in the list itself. */
  quick?: Choice[]
  /** Things to choose from that have a look of their own. */
  tiles?: Tiles
  /** What else there is to set, loaded when it is first opened. */
  panel?(): ComponentType<PanelProps>
  /** The action in words, where its choice doesn't tell it. */
  tell?(command: Command, record: SvcRecord): string | undefined
  /** A sign beside the words. */
  sign?(command: Command): ImageSourcePropType | undefined
  /** What the setting begins with, where that isn't what the action holds. */
  opensWith?(command: Command, record: SvcRecord): Command
}

export function isChosen(choice: Choice, command: Command) {
  if (choice.isChosen) return choice.isChosen(command)
  const { cmdId, cmdValue = command.cmdValue } = choice.command as Command
  return cmdId === command.cmdId && cmdValue === command.cmdValue
}

export const commandOf = ({ command }: Choice, record: SvcRecord) =>
  typeof command === 'function' ? command(record) : command

/** What an action does, in a line. */
export function wordsOf(type: ActionType, command: Command, record: SvcRecord): string {
  const words = type.tell?.(command, record)
  if (words !== undefined) return words.trim()
  const { tiles } = type
  if (tiles) {
    const isTile = (tile: Tile) =>
      command.cmdId === tiles.cmdId && tile.cmdValue === command.cmdValue
    return tiles.of(record).find(isTile)?.name ?? ''
  }
  const choice = type.choices?.find((one) => isChosen(one, command))
  return choice ? lan_str(choice.label) : ''
}
