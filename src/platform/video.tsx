import { useEventListener } from 'expo'
import { useVideoPlayer, VideoView, type VideoPlayer } from 'expo-video'
import { useEffect, useImperativeHandle, type Ref } from 'react'
import { type StyleProp, type ViewStyle } from 'react-native'

export interface VideoControl {
  /** Jumps to a position, in seconds. */
  seek(position: number): void
}

export interface VideoProps {
  ref?: Ref<VideoControl>
  url: string
  /** Whether the URL is an HLS stream, as the player can't always tell that from the file name. */
  isStream?: boolean
  isPlaying: boolean
  isMuted?: boolean
  /** Current position and total length, in seconds. */
  onProgress?(position: number, length: number): void
  onEnd?(): void
  onFail?(): void
  style?: StyleProp<ViewStyle>
}

function mute(player: VideoPlayer, isMuted: boolean) {
  player.muted = isMuted
}

/** Video player for a URL, without controls of its own. */
export default function Video(props: VideoProps) {
  const { ref, url, isStream, isPlaying, isMuted = false, onProgress, onEnd, onFail, style } = props
  const player = useVideoPlayer({ uri: url, contentType: isStream ? 'hls' : 'auto' }, (fresh) => {
    fresh.timeUpdateEventInterval = 0.5
  })
  useEffect(() => mute(player, isMuted), [player, isMuted])
  useEffect(() => {
    if (isPlaying) player.play()
    else player.pause()
  }, [player, isPlaying])
  useEventListener(player, 'timeUpdate', ({ currentTime }) =>
    onProgress?.(currentTime, player.duration),
  )
  useEventListener(player, 'playToEnd', () => onEnd?.())
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error') onFail?.()
  })
  useImperativeHandle(ref, () => ({
    seek(position) {
      player.currentTime = position
    },
  }))
  return <VideoView player={player} nativeControls={false} contentFit="contain" style={style} />
}
