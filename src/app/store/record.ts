import { type SvcRecord } from './types'
import { textOf } from './values'

/** An attribute as text: devices report it as number or text. */
export const attribute = (record: Partial<SvcRecord> | undefined, id: number | string) =>
  textOf(record?.[`attrId${id}`])

/** Whether a service supports all these commands. */
export const supportsCommands =
  (...cmdIds: string[]) =>
  ({ cmds }: SvcRecord) =>
    cmdIds.every((cmdId) => cmds?.includes(cmdId))
