import { type SvcRecord } from './types'
import { textOf } from './values'

/** Attributes come as numbers or as their text. */
export const attribute = (record: Partial<SvcRecord> | undefined, id: number | string) =>
  textOf(record?.[`attrId${id}`])

/** Whether a service knows all these commands. */
export const supportsCommands =
  (...cmdIds: string[]) =>
  ({ cmds }: SvcRecord) =>
    cmdIds.every((cmdId) => cmds?.includes(cmdId))
