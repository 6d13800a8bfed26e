import { type SvcId } from '@/app/store/svcType'
import { type CommandItem } from '@/app/tasks/types'

interface Common {
  /** Tells rows apart that could otherwise be equal; it never leaves the phone. */
  uniquekey: string
  /** Whole seconds after the start, as text. */
  delayTime: string
  /** Came in with the latest pick. */
  isnew?: boolean
}

/** A command to a device; none yet while the user hasn't chosen what it shall do. */
export interface DeviceRow extends Common {
  cellGroup: 'task'
  devId: string
  ep: number
  svcId: SvcId
  cmdId?: string
  cmdValue?: string
  cmdValueList?: CommandItem[]
  /** Comes and goes with the stored action. */
  taskIds?: unknown
}

export interface SceneRow extends Common {
  cellGroup: 'scene'
  sceneId: string
}

/** Switches a timer or a routine on or off. */
export interface SmartRow extends Common {
  cellGroup: 'smart'
  smartId: string
  ptype: string
  taskState: string
}

export interface MessageRow extends Common {
  cellGroup: 'message'
  msg: string
}

export type ActionRow = DeviceRow | SceneRow | SmartRow | MessageRow

type WithoutKey<Row> = Row extends ActionRow ? Omit<Row, 'uniquekey' | 'delayTime'> : never
/** An action before it stands in a list. */
export type NewAction = WithoutKey<ActionRow>

let lastKey = 0
export const withKey = (action: NewAction, delayTime = '0'): ActionRow => ({
  ...action,
  delayTime,
  uniquekey: String(++lastKey),
})
