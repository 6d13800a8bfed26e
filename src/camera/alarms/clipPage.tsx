import { lazy, Suspense, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { settings } from '@/app/settings'
import { lan_str } from '@/i18n'
import { type FilmControl } from '@/platform/film'
import { Colors, ImageRegistry, NoAnswer, Page, PictureButton, Space, Text, Type } from '@/ui'
import { Slider } from '@/ui/sliders'

const { deviceStateImg } = ImageRegistry

const Film = lazy(() => import('@/platform/film'))

/** Phones play nothing that comes in the open, which only a cloud under test does. */
const safe = (uri: string) =>
  settings.cloudHost.startsWith('http://') ? uri : uri.replace(/^\w+:\/\//, 'https://')

/** The clip that came with an alarm. */
export function AlarmClipPage({
  route,
}: ScreenProps<'Device_CameraAlarmVideoView' | 'Home_CameraAlarmVideoView'>) {
  const { uri, deviceName } = route.params
  const film = useRef<FilmControl>(null)
  const [isPlaying, setPlaying] = useState(true)
  const [place, setPlace] = useState({ position: 0, length: 0 })
  const [hasFailed, setFailed] = useState(false)
  const { position, length } = place
  const isEnded = length > 0 && position >= length - 0.1

  function toggle() {
    if (isEnded) film.current?.seek(0)
    setPlaying(isEnded || !isPlaying)
  }

  return (
    <Page title={deviceName} isFixed style={styles.page} contentStyle={styles.content}>
      {hasFailed ? (
        <NoAnswer onRetry={() => setFailed(false)} />
      ) : (
        <Suspense>
          <Film
            ref={film}
            url={safe(uri)}
            isPlaying={isPlaying}
            onProgress={(shown, whole) => setPlace({ position: shown, length: whole })}
            onEnd={() => setPlaying(false)}
            onFail={() => setFailed(true)}
            style={styles.film}
          />
          {length ? (
            <View style={styles.bar}>
              <PictureButton
                label={lan_str(isPlaying ? 'smart_music_stop' : 'smart_music_play')}
                picture={
                  isPlaying
                    ? deviceStateImg.aiCamera_replay_pause_s
                    : deviceStateImg.aiCamera_replay_play_l
                }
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
            </View>
          ) : (
            <Text role="status" style={styles.text}>
              {lan_str('smart_loading')}
            </Text>
          )}
        </Suspense>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { backgroundColor: '#000' },
  content: { justifyContent: 'center' },
  film: { width: '100%', aspectRatio: 16 / 9 },
  bar: { flexDirection: 'row', alignItems: 'center', gap: Space.m, paddingHorizontal: Space.l },
  slider: { flex: 1 },
  text: { ...Type.row, color: Colors.white, textAlign: 'center' },
})
