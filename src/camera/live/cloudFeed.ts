/*
 * Translates the common feed interface into commands for the LC cloud's player view. The cloud
 * stream calls `begin` with the tokens when playback can start, and receives the player's state
 * codes in return. Pan and tilt bypass the player and go to the device as commands.
 */
import { sendCommands } from '@/device/commands'

import { createCloudStream } from './cloudStream'
import { Live, reportOnline, type Feed, type FeedOptions, type Direction } from './feed'
import { cameraIdOf, channelOf, isMainland } from './settings'

const moves: Record<Direction, [h: number, v: number]> = {
  up: [0, 1],
  down: [0, -1],
  right: [1, 0],
  left: [-1, 0],
}

/**
 * Live picture of cameras and door phones that stream through the LC cloud, which requires access
 * tokens.
 */
export function openCloudFeed(options: FeedOptions<'LCCameraView'>): Feed {
  const { record, player, show, isFloating } = options
  const { devId, devType = '' } = record
  // Starts as the record's channel. `begin` replaces it if the stream names another one, so that
  // later pan and tilt commands address the channel that is playing.
  let channelId = channelOf(record)
  const stream = createCloudStream({
    devId,
    isChina: isMainland(record),
    isFloating,
    show,
    ...(isFloating && {
      setServer: (token: string, isChina: boolean) =>
        player.send('setServerAddress', isChina, token),
    }),
    begin({ token, playToken }, ownChannel = channelId) {
      channelId = ownChannel
      const cameraId = cameraIdOf(record)
      player.send('playRtspReal', token, cameraId, channelId, playToken, '0', devType, false)
    },
  })

  return {
    play: stream.play,
    onPlayerState(code) {
      if (code === Live.playing) reportOnline(record)
      // The stream has stopped, but may recover: show "connecting". If it can't recover,
      // `stream.onPlayerState` below shows the failure instead.
      if (code === Live.failed) show(Live.connecting)
      stream.onPlayerState(code)
    },
    stop() {
      stream.close()
      player.send('stopRtspReal')
    },
    snap: () => player.send('screenshot'),
    setHD: (isSharp) => player.send('switchDefinition', isSharp ? '0' : '1'),
    panTilt(direction, isStart) {
      // Pressing "up" sends h 0, v 1, z 1; releasing it sends three zeros to end the movement.
      const [h, v, z] = isStart ? [...moves[direction], 1] : [0, 0, 0]
      const cmdValue = { channelId, operation: 'move', h, v, z, duration: '10000' }
      void sendCommands(devId, record.ep, [{ cmdId: '7', cmdValue }])
    },
  }
}
