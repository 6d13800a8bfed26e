import { Live, reportOnline, type Feed, type FeedOptions, directions, liveStateOf } from './feed'

/** Password of the camera. The app sets it to an empty text when it adds the camera. */
const PASSWORD = ''

/** Live picture of XMai cameras, which need no tokens. */
export function openXmaiFeed(options: FeedOptions<'XMaiCameraView'>): Feed {
  const { record, player, show, isFloating } = options
  return {
    play: () => player.send('playRtspReal', record.devId, PASSWORD, record.devType ?? ''),
    onPlayerState(code) {
      if (code === Live.playing && !isFloating) reportOnline(record)
      show(liveStateOf(code))
    },
    stop: () => player.send('stopRtspReal'),
    snap: () => player.send('screenshot'),
    setHD: (isSharp) => player.send('switchDefinition', isSharp ? 0 : 1),
    panTilt: (direction, isStart) =>
      player.send('controlPTZDirection', isStart, directions.indexOf(direction)),
  }
}
