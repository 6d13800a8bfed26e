import { type SvcRecord } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'
import { type PlayerControl, type PlayerView } from '@/platform/players'

/** States of a live picture. Players report the first five by these numbers. */
export const Live = {
  connecting: 0,
  failed: 1,
  playing: 2,
  offline: 3,
  covered: 4,
  noWifi: 5,
} as const

export type LiveState = (typeof Live)[keyof typeof Live]

const { connecting, failed, playing, offline, covered } = Live

/** State for a code that a player reports. Any code that the app doesn't know means "failed". */
export const liveStateOf = (code: number): LiveState =>
  [connecting, failed, playing, offline, covered].find((state) => state === code) ?? failed

export interface FeedOptions<View extends PlayerView = PlayerView> {
  record: SvcRecord
  player: PlayerControl<View>
  show(state: LiveState): void
  showBattery?(percent: number): void
  /** Whether the picture is shown in the floating window above the app. */
  isFloating: boolean
}

/**
 * The order matters: the index of a direction is its number in the player's command for pan and
 * tilt (PTZ).
 */
export const directions = ['up', 'down', 'right', 'left'] as const

export type Direction = (typeof directions)[number]

/** Controls the player for one live picture or recording, and handles the player's events. */
export interface Feed {
  /** Starts the stream, also to retry after a failure. */
  play(): void
  /** Handles a connection state from the player. */
  onPlayerState(code: number): void
  /** Called when the player has registered with the SIP server, so that it can make calls. */
  canCall?(): void
  /**
   * Called if no picture has appeared before the timeout. Stops all further attempts until the next
   * `play`.
   */
  giveUp?(): void
  /**
   * Ends the stream for good. Timers and events that are still pending must have no effect after
   * this call.
   */
  stop(): void
  /** Saves a snapshot in the phone's album. */
  snap(): void
  setHD?(isHD: boolean): void
  /** Starts to pan or tilt the camera. The camera moves until the next call with `isStart` false. */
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

/**
 * Reports to the gateway whether a camera is online. The phone that plays the camera's picture is
 * the most reliable source for this.
 */
export const reportOnline = ({ devId }: SvcRecord, isOnline = true) =>
  void TovikSDKManager.dev_updateFeaturesRequest(devId, [
    { endpoint: 0, featureId: '3', attrId: '1', attrValue: isOnline ? '1' : '0' },
  ]).catch(() => undefined)
