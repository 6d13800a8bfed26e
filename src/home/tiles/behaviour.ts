import { type DeviceCommand } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { type TextKey } from '@/i18n'
import { type TileContent, type TileState } from '@/ui'

/** Commands for the devices, and what the tile shows until they have followed. */
export interface TileCommand {
  commands: DeviceCommand[]
  /** Absent when the devices are already where they are sent. */
  optimisticContent?: TileContent
  /** What each device will say of its way at the end. Without it, whatever one of them says next counts. */
  targetState?: string
}

export type Reaction =
  | TileCommand
  | { hint: TextKey }
  | 'opensSheet'
  /** Whatever else it does, without a plain command; the tile is busy from `begin` on until it is done. */
  | { does(begin: () => void): unknown }
  | undefined

/** By what a device tells that it has followed, and when its own state counts again in any case. */
export interface Wait {
  reportedState(service: SvcRecord): string
  timeout: number
}

export interface TileBehaviour {
  /** Called while every device is online. */
  face(services: SvcRecord[]): TileContent
  /** A tap, by what the tile showed; the states that all kinds share are dealt with before. */
  tap(shown: TileState, services: SvcRecord[]): Reaction
  /** Taps that add up: the second of a double tap is one more. */
  isStep?(services: SvcRecord[]): boolean
  /** Where there is one, a single tap waits until it can't become a double one. */
  doubleTap?(services: SvcRecord[]): Reaction
  /** Double taps that would change nothing. */
  ignoresDoubleTap?(services: SvcRecord[]): boolean
  /** For kinds that send commands. */
  wait?: Wait
  unReady?: { text?: TextKey; tap(services: SvcRecord[]): Reaction }
  /** Asked of every host in the house when the tile is first shown. */
  queries?(service: SvcRecord): string[]
}

export const commandTo = (
  { svcId, devId, ep }: SvcRecord,
  cmdId: string,
  cmdValue: unknown = '',
): DeviceCommand => ({ svcId, devId, endpoint: ep, cmdId, cmdValue })
