import { type SvcRecord } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'
import { type PlayerControl, type PlayerView } from '@/platform/players'

/** States of a live picture. Players report the first three by these numbers. */
export const Live = {
  connecting: 0,
  failed: 1,
  playing: 2,
  offline: 3,
  covered: 4,
  noWifi: 5,
} as const

export type LiveState = (typeof Live)[keyof typeof Live]

export interface FeedOptions<View extends PlayerView = PlayerView> {
  record: SvcRecord
  player: PlayerControl<View>
  show(state: LiveState): void
  showBattery?(percent: number): void
  /** Shown in the floating window above the app. */
  isFloating: boolean
}

/** In the order of their numbers in the player's command for pan and tilt (PTZ). */
export const directions = ['up', 'down', 'right', 'left'] as const

export type Direction = (typeof directions)[number]

/** Connects the live picture or recording of a camera to its player. */
export interface Feed {
  /** Starts the stream, also to retry after a failure. */
  play(): void
  /** Handles a connection state from the player. */
  onPlayerState(code: number): void
  /** Called once the player can make calls (SIP registration). */
  canCall?(): void
  /** Called after the timeout: stops all further attempts until the next `play`. */
  giveUp?(): void
  /** Ends the stream for good: no late event may have an effect. */
  stop(): void
  /** Saves a snapshot in the phone's album. */
  snap(): void
  setHD?(isHD: boolean): void
  /** Pans or tilts the camera until it is called with `isStart` false. */
  panTilt?(direction: Direction, isStart: boolean): void
}

export interface CameraAdapter<View extends PlayerView = PlayerView> {
  view: View
  open(options: FeedOptions<View>): Feed
  /**
   * Whether the device's record in the store contains the camera's state (offline or covered);
   * otherwise only the player reports it.
   */
  hasStateInRecord: boolean
}

/** Reports to the gateway whether a camera is online, as the phone that plays it knows that best. */
export const reportOnline = ({ devId }: SvcRecord, isOnline = true) =>
  void TovikSDKManager.dev_updateFeaturesRequest(devId, [
    { endpoint: 0, featureId: '3', attrId: '1', attrValue: isOnline ? '1' : '0' },
  ]).catch(() => undefined)
