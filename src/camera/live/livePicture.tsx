import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react'
import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { sendCommands } from '@/device/commands'
import { lan_str, listText } from '@/i18n'
import { Player, reportsMicrophone, type PlayerControl, type PlayerProps } from '@/platform/players'
import { Directed, ImageRegistry, Space, UI, useTimer } from '@/ui'
import { clamp } from '@/ui/sliders'

import { Live, type Feed, type LiveState, type CameraAdapter, type Direction } from './feed'
import { cameraAdapters } from './cameraAdapters'
import { channelOf, isCovered } from './settings'
import { StateSign } from './stateSign'
import { MICROPHONE_OPEN, TalkingSign } from './talkingSign'
import { useIsInForeground } from './useIsInForeground'

/** Timeout for the first picture from the camera (ms). After it, the user can retry. */
const PICTURE_TIMEOUT = 30_000

export type LiveControl = Pick<Feed, 'snap' | 'panTilt'>

interface LivePictureProps {
  ref?: Ref<LiveControl>
  record: SvcRecord
  /**
   * Set to play something other than the live picture, such as a recording. Defaults to the live
   * picture of the camera's service type.
   */
  adapter?: CameraAdapter
  /** Set while the full-screen player shows the same picture: this player is paused then. */
  isPaused?: boolean
  isSoundOn: boolean
  isTalking?: boolean
  isHD?: boolean
  isFloating?: boolean
  onState?(state: LiveState): void
  /** Opens the page to set the camera's Wi-Fi. */
  onNoWifi?(): void
  style?: StyleProp<ViewStyle>
  /** Called with the playback position of a recording, in per cent. */
  onProgress?(percent: number): void
  onDownload?: PlayerProps['onDownloadVideoResult']
  /** Content on top of the picture, such as buttons. */
  children?: ReactNode
}

const { common } = ImageRegistry

/** Index of the battery picture, which changes above 25, 50 and 75 %. */
const batteryStep = (percent: number) => clamp(Math.ceil(percent / 25) - 1, 0, 3) as 0 | 1 | 2 | 3

const uncover = (record: SvcRecord) =>
  void sendCommands(record.devId, Number(record.ep), [
    {
      svcId: record.svcId === SvcType.svcXiongmaiCamera ? SvcType.svcLeCameraDevice : record.svcId,
      cmdId: '4',
      cmdValue: { channelId: channelOf(record), state: '0' },
    },
  ])

/**
 * Whether the store lists the camera as offline. The store may be outdated: if the player shows a
 * picture, the camera is online.
 */
const isListedOffline = ({ hasStateInRecord }: CameraAdapter, { state }: SvcRecord) =>
  hasStateInRecord && String(state) !== '1'

/**
 * State to show. The camera's record in the store has priority over the state that the player
 * reports, except if the record says offline while the player still shows a picture.
 */
function stateOf(adapter: CameraAdapter, record: SvcRecord, playerState: LiveState): LiveState {
  if (!adapter.hasStateInRecord) return playerState
  if (isListedOffline(adapter, record))
    return playerState === Live.playing ? playerState : Live.offline
  return isCovered(record) ? Live.covered : playerState
}

/** Plays a camera while it is available; shows the reason if there is no picture. */
export function LivePicture(props: LivePictureProps) {
  const { ref, record, isSoundOn, isTalking = false, isHD = true, isFloating = false } = props
  const { onState, onNoWifi, style, children } = props
  const { adapter = cameraAdapters[record.svcId]!, isPaused = false } = props
  const player = useRef<PlayerControl>(null)
  const feed = useRef<Feed>(undefined)
  const activeDirection = useRef<Direction>(undefined)
  const [playerState, setPlayerState] = useState<LiveState>(Live.connecting)
  const [battery, setBattery] = useState(-1)
  const [microphone, setMicrophone] = useState(0)
  const pictureTimeout = useTimer()
  const state = stateOf(adapter, record, playerState)
  // Live pictures stop in the background. A recording would begin anew afterwards: its page pauses
  // it instead.
  const isInForeground = useIsInForeground() || !!props.adapter
  const isPlayable = isInForeground && !isPaused && !(adapter.hasStateInRecord && isCovered(record))

  const open = useEffectEvent(() =>
    adapter.open({
      record,
      player: player.current!,
      show: setPlayerState,
      showBattery: setBattery,
      isFloating,
    }),
  )
  useLayoutEffect(() => {
    if (isPaused || !isInForeground) return
    // Connect even if the lens is covered: the camera can still pan and tilt.
    const opened = open()
    feed.current = opened
    if (isPlayable) opened.play()
    return () => {
      // Stop panning: the picture may be removed while the user still presses the pan and tilt pad,
      // for instance when a doorbell rings.
      if (activeDirection.current) opened.panTilt?.(activeDirection.current, false)
      activeDirection.current = undefined
      opened.stop()
      feed.current = undefined
      setPlayerState(Live.connecting)
    }
  }, [isInForeground, isPlayable, isPaused])

  const isWaiting = isPlayable && playerState === Live.connecting
  useEffect(() => {
    if (!isWaiting) return pictureTimeout.stop()
    pictureTimeout.start(() => {
      feed.current?.giveUp?.()
      setPlayerState(Live.failed)
    }, PICTURE_TIMEOUT)
  }, [isWaiting, pictureTimeout])

  const notify = useEffectEvent((now: LiveState) => onState?.(now))
  useEffect(() => notify(state), [state])

  // Whether the player currently shows HD. Each new stream starts in HD.
  const isShownInHD = useRef(true)
  useEffect(() => {
    if (state !== Live.playing) isShownInHD.current = true
    else if (isShownInHD.current !== isHD) {
      feed.current?.setHD?.(isHD)
      isShownInHD.current = isHD
    }
  }, [state, isHD])

  useImperativeHandle(ref, () => ({
    snap: () => isPlayable && feed.current?.snap(),
    panTilt(direction, isStart) {
      activeDirection.current = isStart ? direction : undefined
      feed.current?.panTilt?.(direction, isStart)
    },
  }))

  function retry() {
    setPlayerState(Live.connecting)
    feed.current?.play()
  }
  // When the store lists the camera as offline, hide the last picture, which is outdated. When the
  // camera is online again, reconnect.
  const isOffline = isListedOffline(adapter, record)
  const wasOffline = useRef(isOffline)
  const onOnlineChange = useEffectEvent(() => {
    if (isOffline) setPlayerState(Live.offline)
    else if (isPlayable && playerState !== Live.playing) retry()
  })
  useEffect(() => {
    if (wasOffline.current !== isOffline) onOnlineChange()
    wasOffline.current = isOffline
  }, [isOffline])

  const remedies: Partial<Record<LiveState, () => void>> = {
    [Live.failed]: retry,
    [Live.covered]: () => uncover(record),
    [Live.noWifi]: onNoWifi,
  }

  return (
    <View style={[styles.ground, style]}>
      <View style={styles.player}>
        <Player
          ref={player}
          view={adapter.view}
          isSoundOn={isSoundOn && state === Live.playing}
          isSpeakOn={isTalking}
          onConnectState={(code) => feed.current?.onPlayerState(code)}
          onInitSpeakerState={setMicrophone}
          onReplayProgress={(percent) => {
            // A recording that makes progress is playing. This also ends the error state when a
            // lost connection has recovered.
            setPlayerState(Live.playing)
            props.onProgress?.(percent)
          }}
          onDownloadVideoResult={props.onDownload}
          onSipRegistState={() => feed.current?.canCall?.()}
          onScreenshotResult={(code) =>
            code === 0 && UI.Toast(lan_str('device_lock_photograph_hint'), 1000, true, 'bottom')
          }
          style={StyleSheet.absoluteFill}
        />
      </View>
      {battery >= 0 && !isFloating && (
        <Directed to="ltr" style={styles.corner}>
          <Image
            source={common[`lock_battery_${batteryStep(battery)}`]}
            aria-label={listText([lan_str('device_camera_battery'), `${battery}%`])}
            style={styles.battery}
            resizeMode="contain"
          />
        </Directed>
      )}
      {children}
      {state !== Live.playing && <StateSign state={state} onPress={remedies[state]} />}
      {isTalking && state === Live.playing && (
        <TalkingSign microphone={reportsMicrophone(adapter.view) ? microphone : MICROPHONE_OPEN} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  // Battery at the right in all languages, as cameras write the time at the left of their picture.
  corner: { position: 'absolute', start: 0, end: 0, top: Space.m, alignItems: 'flex-end' },
  battery: { width: 28, height: 16, marginHorizontal: Space.m },
  // The player's native view ignores touches, so that drags reach the views around it, such as the
  // floating window.
  player: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  ground: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#000',
    overflow: 'hidden',
  },
})
