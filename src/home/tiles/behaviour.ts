import { type DeviceCommand } from '@/app/gateway/requests'
import { type SvcRecord } from '@/app/store'
import { type TextKey } from '@/i18n'
import { type TileFace, type TileState } from '@/ui'

/** Commands for the devices, and what the tile shows from the gateway's consent on. */
export interface TileOrder {
  commands: DeviceCommand[]
  /** Absent when the devices are already where they are sent. */
  meanwhile?: TileFace
}

export type Reaction =
  | TileOrder
  | { hint: TextKey }
  | 'opensSheet'
  /** Whatever else it does, without a plain command. */
  | { does(): void }
  | undefined

/** When the devices' own state counts again. `limit` ends the wait in any case. */
export type Wait = { limit: number } & (
  | { until: 'settled' | 'limit' }
  /** `place` is what a device tells of the way that it has gone. */
  | { until: 'news'; place(service: SvcRecord): string }
)

export interface TileBehaviour {
  /** Called while every device is online. */
  face(services: SvcRecord[]): TileFace
  /** A tap, by what the tile showed; the states that all kinds share are dealt with before. */
  tap(shown: TileState, services: SvcRecord[]): Reaction
  /** Where there is one, a single tap waits until it can't become a double one. */
  doubleTap?(services: SvcRecord[]): Reaction
  /** Double taps that would change nothing. */
  ignoresDoubleTap?(services: SvcRecord[]): boolean
  wait: Wait
  unReady?: { text?: TextKey; tap(services: SvcRecord[]): Reaction }
  /** Asked of every host in the house when the tile is first shown. */
  questions?(service: SvcRecord): string[]
}

export const commandTo = (
  { svcId, devId, ep }: SvcRecord,
  cmdId: string,
  cmdValue: unknown = '',
): DeviceCommand => ({ svcId, devId, endpoint: ep, cmdId, cmdValue })
