/*
 * Plays the recording that arrives in the route's params, with controls on the picture, a progress
 * bar, full screen and a download. The route's name selects the playback adapter; `LivePicture`
 * gets a wrapped version of it, and opening that stores the feed in a ref through which the
 * buttons send their commands. State and progress come back through `onState` and `onProgress`.
 * Whether the recording is paused is tracked here, so each command that pauses or resumes has to
 * go along with `setPaused`.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState, type RefObject } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { useService, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str, withUnit } from '@/i18n'
import {
  Colors,
  Directed,
  HeaderButton,
  ImageRegistry,
  Page,
  Pressable,
  PictureButton,
  Space,
  Text,
  Type,
  UI,
  useTimer,
} from '@/ui'
import { Slider } from '@/ui/sliders'

import { Live, type CameraAdapter, type LiveState } from '../live/feed'
import { FullScreen } from '../live/fullScreen'
import { LivePicture } from '../live/livePicture'
import { useIsInForeground } from '../live/useIsInForeground'
import { requestGalleryPermission } from '../requestGalleryPermission'

import { playbackAdapters, type RecordingFeed } from './playbackAdapters'
import { clockOf, type Recording } from './recording'

const { common, deviceStateImg } = ImageRegistry

/** Time after the last touch until the buttons on the picture disappear (ms). */
const CONTROLS_TIMEOUT = 3000

/**
 * Timeout of a download (ms), as players report no progress. After it the user can start again,
 * though the first download may still be running.
 */
const DOWNLOAD_TIMEOUT = 120_000

/** Result codes with which players report that a recording was saved in the album. */
const SAVED = [0, 2000]

/** Fallback for a camera that was removed from the house: its recordings can still be watched. */
const removedCamera: SvcRecord = {
  devId: '',
  ep: 1,
  svcId: SvcType.svcLeCameraDevice,
  devType: '',
  state: '',
}

/**
 * Saves the recording in the phone's album. `endDownload` has to be called when the player reports
 * that the download has ended.
 */
function useDownload(feed: RefObject<RecordingFeed | undefined>) {
  const [isSaving, setSaving] = useState(false)
  // Kept apart from `isSaving`: after the timeout the button works again, while the notice on the
  // picture stays until the player reports the end.
  const [isOverdue, setOverdue] = useState(false)
  const silence = useTimer()

  async function download() {
    // Asked before any state changes, as a refusal sends no command and so no report would ever
    // reset `isSaving`.
    if (!(await requestGalleryPermission())) return
    setSaving(true)
    setOverdue(false)
    silence.start(() => setOverdue(true), DOWNLOAD_TIMEOUT)
    feed.current?.download?.()
  }
  function endDownload(code: number) {
    silence.stop()
    setSaving(false)
    // Any code outside `SAVED` counts as a failure: 2000 shows the hint that it was saved, 1 the
    // error text.
    const isSaved = SAVED.includes(code)
    const text = lan_str(isSaved ? 'device_lock_photograph_hint' : 'smart_data_error')
    UI.Toast(text, 3000, true, 'center')
  }
  return { isSaving, isOverdue, download, endDownload }
}

interface TrackProps {
  recording: Pick<Recording, 'beginTime' | 'endTime'>
  percent: number
  /**
   * If false, the bar is only made transparent, so it keeps its space and the picture doesn't jump
   * when playing begins.
   */
  isPlaying: boolean
  canSeek?: boolean
  onSeek(percent: number): void
}

/** Progress bar of the recording, from left to right in all languages. */
const Track = ({ recording, percent, isPlaying, canSeek, onSeek }: TrackProps) => (
  <Directed to="ltr" style={[styles.bar, !isPlaying && styles.hidden]}>
    <Slider
      label={lan_str('ai_camera_replay')}
      value={percent}
      valueColor={Colors.white}
      formatValue={(position) => withUnit(position, '%')}
      // No handle to drag if the player can't seek.
      thumb={canSeek ? undefined : null}
      isMirrored={false}
      isEnabled={isPlaying && canSeek}
      onChange={onSeek}
    />
    <View style={styles.ends}>
      <Text style={styles.text}>{clockOf(recording.beginTime)}</Text>
      <Text style={styles.text}>{clockOf(recording.endTime)}</Text>
    </View>
  </Directed>
)

/** Plays one recording of a camera. */
export function RecordingPage({ route }: ScreenProps<'LC_HistoryPlay' | 'XMai_History_Play'>) {
  // What remains after the id and the name is the recording itself, so nothing has to be loaded
  // here.
  const { deviceId, svcName, ...recording } = route.params
  const playback = playbackAdapters[route.name]
  // The fallback needs the id from the route, because players address the camera by `devId`.
  const record = useService(deviceId, 1) ?? { ...removedCamera, devId: deviceId }

  // Set when the adapter is opened and empty until then, hence the `?.` wherever a command is
  // sent.
  const feed = useRef<RecordingFeed>(undefined)
  const [state, setState] = useState<LiveState>(Live.connecting)
  const [percent, setPercent] = useState(0)
  const [isPaused, setPaused] = useState(false)
  const [isFull, setFull] = useState(false)
  const [isTouched, setTouched] = useState(false)
  const untouched = useTimer()
  const { isSaving, isOverdue, download, endDownload } = useDownload(feed)

  const isPlaying = state === Live.playing
  // The end is recognised by the progress alone. From then on the main button plays from the
  // beginning instead of resuming.
  const isOver = percent >= 100
  const isInForeground = useIsInForeground()
  // The hook stands on the left of `&&` so that it runs in each render, as React requires.
  const isInFront = useIsFocused() && isInForeground
  // Pause the recording while another page covers it, such as the page of a ringing doorbell, and
  // while the app is in the background. The recording doesn't resume by itself afterwards.
  const isCovered = !isInFront && isPlaying
  // Setting state while rendering makes React render again at once, so the button never shows the
  // wrong symbol. The check of `isPaused` keeps this from repeating endlessly.
  if (isCovered && !isPaused) setPaused(true)
  // Runs when `isCovered` changes, so it also pauses a recording that only begins to play while
  // the page is covered. Nothing is sent when the page comes back to the front.
  useEffect(() => {
    if (isCovered) feed.current?.pause()
  }, [isCovered])
  // A paused or finished recording keeps its buttons, as they are needed to go on. During playback
  // they disappear with the timer.
  const hasControls = isPlaying && (isTouched || isPaused || isOver)

  const adapter: CameraAdapter = {
    view: playback.view,
    hasStateInRecord: false,
    open(options) {
      const opened = playback.open(recording, options)
      // Copies the feed and replaces only `play`. The copy works because the feeds' methods don't
      // use `this`. It is also what `open` returns, so a start from the picture resets the page's
      // state just like one from the button.
      feed.current = {
        ...opened,
        play() {
          setPaused(false)
          // Otherwise a replay would begin with 100 percent, and the next tap on the button would
          // start it again instead of pausing it.
          setPercent(0)
          opened.play()
        },
      }
      return feed.current
    },
  }

  // Also called by the pause and snapshot buttons, so that using them counts as a touch and the
  // controls stay.
  function touch() {
    setTouched(true)
    untouched.start(() => setTouched(false), CONTROLS_TIMEOUT)
  }
  function onState(now: LiveState) {
    setState(now)
    // Makes the buttons visible for a moment when playback begins, without a tap.
    if (now === Live.playing) touch()
  }
  function toggle() {
    touch()
    // Returns early because `play` sets `isPaused` itself. The last line would otherwise mark a
    // recording that ran to its end as paused just when it starts again.
    if (isOver) return feed.current?.play()
    if (isPaused) feed.current?.resume()
    else feed.current?.pause()
    setPaused(!isPaused)
  }

  // Shown in either the small or the full-screen picture, never in both. The area that reacts to
  // touches comes first, so the buttons lie above it and receive their own taps.
  const controls = (
    <>
      <Pressable
        role="button"
        aria-label={lan_str('camera_other_controls')}
        style={StyleSheet.absoluteFill}
        onPress={touch}
      />
      {hasControls && (
        <View style={styles.controls}>
          <PictureButton
            label={lan_str(isPaused || isOver ? 'smart_music_play' : 'smart_music_stop')}
            picture={
              isPaused || isOver
                ? deviceStateImg.aiCamera_replay_play_l
                : deviceStateImg.aiCamera_replay_pause_s
            }
            size={28}
            onPress={toggle}
          />
          <PictureButton
            label={lan_str('device_lock_photograph')}
            picture={deviceStateImg.aiCamera_capture_green}
            size={28}
            onPress={async () => {
              // Comes before the question for permission, which can take a while. The feed is read
              // after the answer, so the snapshot goes to the one that is current by then.
              touch()
              if (await requestGalleryPermission()) feed.current?.snap()
            }}
          />
          {!isFull && (
            <PictureButton
              label={lan_str('vudavo_smart_screen_1')}
              picture={deviceStateImg.aiCamera_fullScreen}
              size={28}
              onPress={() => setFull(true)}
            />
          )}
        </View>
      )}
    </>
  )
  // Shared by both pictures, so state and progress reach the same handlers in either size. The
  // sound is off while the page isn't in front.
  const shown = { record, adapter, isSoundOn: isInFront, onState, onProgress: setPercent }

  return (
    <Page
      noScrollView
      title={svcName || lan_str('ai_camera_video_playback')}
      headerEnd={
        playback.canDownload && (
          <HeaderButton
            label={lan_str('app_share_download')}
            picture={common.common_download_icon}
            disabled={isSaving && !isOverdue}
            onPress={() => void download()}
          />
        )
      }
      style={styles.page}
      contentStyle={styles.content}
    >
      <LivePicture {...shown} isPaused={isFull} onDownload={endDownload} style={styles.picture}>
        {!isFull && controls}
        {isSaving && (
          <View role="status" style={styles.saving}>
            <ActivityIndicator color={Colors.white} />
            <Text style={styles.text}>{lan_str('home_space_save_ing')}</Text>
          </View>
        )}
      </LivePicture>
      {isFull && (
        <FullScreen onClose={() => setFull(false)}>
          <LivePicture {...shown} style={StyleSheet.absoluteFill}>
            {controls}
          </LivePicture>
        </FullScreen>
      )}
      <Track
        recording={recording}
        percent={percent}
        isPlaying={isPlaying}
        canSeek={playback.canSeek}
        onSeek={(position) => {
          // Moves the bar at once, without waiting for the player's next report. Going back from
          // 100 to 40 also makes `isOver` false, so the button pauses again.
          setPercent(position)
          feed.current?.seek?.(position)
        }}
      />
    </Page>
  )
}

/**
 * The picture's height follows from its width: 360 wide gives 360 * 9 / 16 = 202.5. `start` and
 * `end` follow the writing direction.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: '#000' },
  content: { justifyContent: 'center' },
  picture: { width: '100%', aspectRatio: 16 / 9 },
  controls: {
    position: 'absolute',
    start: 0,
    end: 0,
    bottom: 0,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: Space.xl,
    backgroundColor: Colors.black50,
  },
  saving: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.s,
    padding: Space.s,
    backgroundColor: Colors.black50,
  },
  bar: { paddingHorizontal: Space.l },
  hidden: { opacity: 0 },
  ends: { flexDirection: 'row', justifyContent: 'space-between', marginTop: Space.xs },
  text: { ...Type.hint, color: Colors.white },
})
