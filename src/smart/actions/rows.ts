import { type SvcId } from '@/app/store/svcType'
import { type CommandItem } from '@/app/tasks/types'

interface Common {
  /**
   * Identifies the row within the app, as two rows can be equal otherwise. Never sent to the
   * gateway.
   */
  uniquekey: string
  /** Delay after the start of the task, in whole seconds as text. */
  delayTime: string
  /** True for the most recently added actions. Their rows are marked with a dot. */
  isnew?: boolean
}

/** Command to a device. `cmdId` is undefined until the user has selected what the device shall do. */
export interface DeviceRow extends Common {
  cellGroup: 'task'
  devId: string
  ep: number
  svcId: SvcId
  cmdId?: string
  cmdValue?: string
  cmdValueList?: CommandItem[]
  /** Opaque gateway data of a stored action, sent back unchanged when a timer is updated. */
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
/** Action that isn't in a list yet, so it has no `uniquekey` and no delay. */
export type NewAction = WithoutKey<ActionRow>

let lastKey = 0
export const withKey = (action: NewAction, delayTime = '0'): ActionRow => ({
  ...action,
  delayTime,
  uniquekey: String(++lastKey),
})
