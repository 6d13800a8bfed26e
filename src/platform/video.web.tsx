import { useEffect, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'

import { type VideoProps } from './video'

/** Video player for a URL, without controls of its own. */
export default function Video(props: VideoProps) {
  const { ref, url, isPlaying, isMuted = false, onProgress, onEnd, onFail, style } = props
  const video = useRef<HTMLVideoElement>(null)
  useEffect(() => {
    // `play()` rejects if the video is paused or unmounted while it is loading. That isn't an
    // error.
    if (isPlaying) video.current?.play().catch(() => undefined)
    else video.current?.pause()
  }, [isPlaying, url])
  useImperativeHandle(ref, () => ({
    seek(position) {
      if (video.current) video.current.currentTime = position
    },
  }))
  const tell = () =>
    video.current && onProgress?.(video.current.currentTime, video.current.duration)
  return (
    <View style={style}>
      <video
        ref={video}
        src={url}
        muted={isMuted}
        playsInline
        onLoadedMetadata={tell}
        onTimeUpdate={tell}
        onEnded={onEnd}
        onError={onFail}
        style={{ width: '100%', height: '100%', objectFit: 'contain' }}
      />
    </View>
  )
}
