import { type SvcRecord } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'
import { type PlayerControl, type PlayerView } from '@/platform/players'

/** What is shown of a live picture; players tell the first three themselves. */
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
  /** In the small window over the app. */
  isFloating: boolean
}

/** In the order in which makers count them. */
export const directions = ['up', 'down', 'right', 'left'] as const

export type Direction = (typeof directions)[number]

/** How the picture of one camera gets into its player. */
export interface Feed {
  /** Begins, and begins again after a failure. */
  play(): void
  /** What the player says of its connection. */
  onPlayerState(code: number): void
  /** The player can make calls now. */
  canCall?(): void
  /** Nobody waits for an answer any more, until it is played again. */
  giveUp?(): void
  /** For good: nothing of it may come later. */
  stop(): void
  /** Puts the picture into the phone's album. */
  snap(): void
  setHD?(isSharp: boolean): void
  /** Turns the camera until it is called with `isStart` false. */
  panTilt?(way: Direction, isStart: boolean): void
}

export interface CameraAdapter<View extends PlayerView = PlayerView> {
  view: View
  open(options: FeedOptions<View>): Feed
  /** Its record tells that it is away, or that its lens is covered; else the player does. */
  hasStateInRecord: boolean
}

/** Whoever sees a camera knows best whether it is there. */
export const reportOnline = ({ devId }: SvcRecord, isOnline = true) =>
  void TovikSDKManager.dev_updateFeaturesRequest(devId, [
    { endpoint: 0, featureId: '3', attrId: '1', attrValue: isOnline ? '1' : '0' },
  ]).catch(() => undefined)
