import { Live, tellOnline, type Feed, type FeedOptions, type LiveState, ways } from './feed'

/** The password that these cameras are given when they are added. */
const PASSWORD = ''

/** Cameras that are reached without a cloud's tokens. */
export function openNetworkFeed(options: FeedOptions<'XMaiCameraView'>): Feed {
  const { record, player, show, isFloating } = options
  return {
    play: () => player.send('playRtspReal', record.devId, PASSWORD, record.devType ?? ''),
    hear(code) {
      if (code === Live.playing && !isFloating) tellOnline(record)
      show(code as LiveState)
    },
    stop: () => player.send('stopRtspReal'),
    snap: () => player.send('screenshot'),
    sharpen: (isSharp) => player.send('switchDefinition', isSharp ? 0 : 1),
    turn: (way, isStart) => player.send('controlPTZDirection', isStart, ways.indexOf(way)),
  }
}
