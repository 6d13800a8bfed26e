/*
 * Plays a video clip with a play button and a slider, and offers a retry if it fails. Clip holds
 * only the failure; Player holds the position and the user's choice to play or pause. Progress
 * reports from the video drive the rest: the first one with a length ends the loading state, stops
 * the timeout and brings up the controls.
 */
import { useIsFocused } from '@react-navigation/native'
import { lazy, Suspense, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { config } from '@/app/config'
import { lan_str } from '@/i18n'
import { type VideoControl } from '@/platform/video'
import { Colors, Directed, ImageRegistry, PictureButton, Space, Text, Type, useTimer } from '@/ui'
import { Slider } from '@/ui/sliders'

import { useIsInForeground } from '../live/useIsInForeground'

import { MediaError } from './mediaError'

const { deviceStateImg } = ImageRegistry

/**
 * Time in ms within which the video must report its length.
 */
const LOAD_TIMEOUT = 15_000

/**
 * The video module is loaded when a clip is first drawn; the Suspense in Clip covers the wait.
 */
const Film = lazy(() => import('@/platform/video'))

/**
 * Converts an address to https, unless it comes from the test cloud, and escapes spaces: phones
 * reject plain http and unescaped spaces.
 */
const playable = (uri: string) =>
  (config.cloudHost.startsWith('http://') ? uri : uri.replace(/^\w+:\/\//, 'https://')).replace(
    /[^!-~]+/g,
    encodeURI,
  )

interface ClipProps {
  uri: string
  isStream?: boolean
}

/** Player for a video clip, with controls. */
export function Clip(props: ClipProps) {
  // A failure unmounts the player. Retrying mounts a new one, which starts with fresh state and a
  // new timeout.
  const [hasFailed, setFailed] = useState(false)
  if (hasFailed) return <MediaError onRetry={() => setFailed(false)} />
  return (
    <View style={styles.ground}>
      <Suspense>
        <Player {...props} onFail={() => setFailed(true)} />
      </Suspense>
    </View>
  )
}

function Player({ uri, isStream, onFail }: ClipProps & { onFail(): void }) {
  const film = useRef<VideoControl>(null)
  // What the user wants, kept apart from whether the page is in front. A clip that was playing
  // therefore resumes on return, and a paused one stays paused.
  const [isPlaying, setPlaying] = useState(true)
  // On phones, the system pauses a clip in the background and doesn't resume it.
  const isInForeground = useIsInForeground()
  const isInFront = useIsFocused() && isInForeground
  const [{ position, length }, setPlace] = useState({ position: 0, length: 0 })
  // The last reported position may fall just short of the length: a clip of 60 counts as ended
  // from 59.9. A length of 0 means that nothing has loaded yet.
  const isEnded = length > 0 && position >= length - 0.1
  const isLoaded = length > 0

  const timer = useTimer()
  // Keeps the callback out of the effect's dependencies. Clip passes a new function at each
  // render, which would otherwise restart the timeout.
  const fail = useRef(onFail)
  useEffect(() => {
    if (isLoaded) timer.stop()
    else timer.start(() => fail.current(), LOAD_TIMEOUT)
  }, [isLoaded, timer])

  // At the end, a press starts the clip again from 0, even if isPlaying is still true because
  // onEnd hasn't been called yet.
  function toggle() {
    if (isEnded) film.current?.seek(0)
    setPlaying(isEnded || !isPlaying)
  }

  // The video is drawn before it has loaded, since its progress reports supply the length. The
  // slider works in percent: position 15 of 60 shows as 25, and dragging to 50 seeks to 30. The
  // bar runs from left to right in every language.
  return (
    <>
      <Film
        ref={film}
        url={playable(uri)}
        isStream={isStream}
        isPlaying={isPlaying && isInFront}
        onProgress={(shown, whole) => setPlace({ position: shown, length: whole })}
        onEnd={() => setPlaying(false)}
        onFail={onFail}
        style={styles.film}
      />
      {isLoaded ? (
        <Directed to="ltr" style={styles.bar}>
          <PictureButton
            label={lan_str(isPlaying ? 'smart_music_stop' : 'smart_music_play')}
            picture={
              isPlaying
                ? deviceStateImg.aiCamera_replay_pause_l
                : deviceStateImg.aiCamera_replay_play_l
            }
            size={36}
            onPress={toggle}
          />
          <View style={styles.slider}>
            <Slider
              label={lan_str('ai_camera_replay')}
              value={Math.round((position / length) * 100)}
              showsValue={false}
              isMirrored={false}
              onChange={(percent) => film.current?.seek((percent / 100) * length)}
            />
          </View>
        </Directed>
      ) : (
        <Text role="status" style={styles.text}>
          {lan_str('smart_loading')}
        </Text>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  ground: { flex: 1, justifyContent: 'center', backgroundColor: '#000' },
  film: { width: '100%', aspectRatio: 16 / 9 },
  bar: { flexDirection: 'row', alignItems: 'center', gap: Space.m, paddingHorizontal: Space.l },
  slider: { flex: 1 },
  text: { ...Type.row, color: Colors.white, textAlign: 'center' },
})
