import { type DeviceCommand } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { type TextKey } from '@/i18n'
import { type TileContent, type TileState } from '@/ui'

/**
 * Commands for a tile's devices, and the optimistic content that the tile shows until the devices
 * report the new state.
 */
export interface TileCommand {
  commands: DeviceCommand[]
  /**
   * Undefined if the tile keeps showing the reported state, for instance because the command won't
   * change it.
   */
  optimisticContent?: TileContent
  /**
   * State that each device reports once it has carried out the command. Without a target state, the
   * next change of any device ends the wait.
   */
  targetState?: string
}

export type Reaction =
  | TileCommand
  | { hint: TextKey }
  | 'opensSheet'
  /** Custom action in place of commands; call `begin` to show the tile as busy until it has finished. */
  | { does(begin: () => void): unknown }
  | undefined

/**
 * How to tell that the devices have carried out a command. `reportedState` reads a value from a
 * device's record. The wait ends once this value equals the command's `targetState` on all devices
 * or, without a target state, once it changes on any device. After `timeout` (ms), the tile shows
 * the reported state again.
 */
export interface Wait {
  reportedState(service: SvcRecord): string
  timeout: number
}

export interface TileBehaviour {
  /** Content of the tile; called only while all its devices are online. */
  face(services: SvcRecord[]): TileContent
  /**
   * Reaction to a tap, given the state that the tile showed. States common to all kinds, such as
   * offline, are handled before this is called.
   */
  tap(shown: TileState, services: SvcRecord[]): Reaction
  /**
   * Whether every tap is sent, like the presses of a remote control. The second tap of a double tap
   * isn't ignored then.
   */
  isStep?(services: SvcRecord[]): boolean
  /**
   * Reaction to a double tap. If defined, a single tap is delayed until it can't become a double
   * tap any more.
   */
  doubleTap?(services: SvcRecord[]): Reaction
  /** Whether to ignore a double tap, because it would change nothing. */
  ignoresDoubleTap?(services: SvcRecord[]): boolean
  /** How to wait for the devices after a command; undefined for tiles that send none. */
  wait?: Wait
  unReady?: { text?: TextKey; tap(services: SvcRecord[]): Reaction }
  /**
   * Ids of commands that query a device's state. They are sent to all devices of the tile's types
   * in the house when the tile is first shown.
   */
  queries?(service: SvcRecord): string[]
}

export const commandTo = (
  { svcId, devId, ep }: SvcRecord,
  cmdId: string,
  cmdValue: unknown = '',
): DeviceCommand => ({ svcId, devId, endpoint: ep, cmdId, cmdValue })
