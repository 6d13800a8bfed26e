import { Live, reportOnline, type Feed, type FeedOptions, type LiveState, directions } from './feed'

/** The password that these cameras are given when they are added. */
const PASSWORD = ''

/** Cameras that are reached without a cloud's tokens. */
export function openXmaiFeed(options: FeedOptions<'XMaiCameraView'>): Feed {
  const { record, player, show, isFloating } = options
  return {
    play: () => player.send('playRtspReal', record.devId, PASSWORD, record.devType ?? ''),
    onPlayerState(code) {
      if (code === Live.playing && !isFloating) reportOnline(record)
      show(code as LiveState)
    },
    stop: () => player.send('stopRtspReal'),
    snap: () => player.send('screenshot'),
    setHD: (isSharp) => player.send('switchDefinition', isSharp ? 0 : 1),
    panTilt: (way, isStart) => player.send('controlPTZDirection', isStart, directions.indexOf(way)),
  }
}
