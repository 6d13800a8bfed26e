import { sendCommands } from '@/device/commands'

import { fetchAccess, goToServer, keptAccess, type Access } from '../access'

import { Live, tellOnline, type Feed, type FeedOptions, type LiveState, type Way } from './feed'
import { cameraIdOf, channelOf, isMainland } from './settings'

const TOKENS_RAN_OUT = -1

const moves: Record<Way, [h: number, v: number]> = {
  up: [0, 1],
  down: [0, -1],
  right: [1, 0],
  left: [-1, 0],
}

/** Cameras and door phones of the LC cloud, which are watched with its tokens. */
export function openCloudFeed(options: FeedOptions<'LCCameraView'>): Feed {
  const { record, player, show, isFloating } = options
  const { devId, devType = '' } = record
  const isChina = isMainland(record)
  let channelId = channelOf(record)
  let timer: ReturnType<typeof setTimeout> | undefined
  let isOpen = true

  function start({ token, playToken }: Access, isFresh: boolean) {
    const cameraId = cameraIdOf(record)
    const tell = (own: string, isMain: boolean) => player.send('setServerAddress', isMain, own)
    const wait = goToServer(token, isChina, {
      isFresh: isFresh || isFloating,
      ...(isFresh && isFloating && { tell }),
    })
    clearTimeout(timer)
    timer = setTimeout(
      () => player.send('playRtspReal', token, cameraId, channelId, playToken, '0', devType, false),
      wait,
    )
  }

  async function renew() {
    const { token, playToken, channelId: channel } = (await fetchAccess(devId)) ?? {}
    if (!isOpen) return
    if (!token || !playToken) return show(Live.failed)
    channelId = channel ?? '0'
    start({ token, playToken }, true)
  }

  let isFirst = true
  /** Fresh tokens that are refused as well are no reason to fetch others for ever. */
  let isRenewed = false
  return {
    play() {
      const { token, playToken } = keptAccess(devId)
      // What failed once is tried with fresh tokens.
      if (isFirst && token && playToken) start({ token, playToken }, false)
      else void renew()
      isFirst = false
      isRenewed = false
    },
    hear(code) {
      if (code === TOKENS_RAN_OUT) {
        if (isRenewed) return show(Live.failed)
        isRenewed = true
        return void renew()
      }
      // The overseas cloud calls a camera failed that it is still looking for.
      if (code === Live.failed && !isChina && !isFloating) return
      if (code === Live.playing) {
        isRenewed = false
        tellOnline(record)
      }
      show(code as LiveState)
    },
    stop() {
      isOpen = false
      clearTimeout(timer)
      player.send('stopRtspReal')
    },
    snap: () => player.send('screenshot'),
    sharpen: (isSharp) => player.send('switchDefinition', isSharp ? '0' : '1'),
    turn(way, isStart) {
      const [h, v, z] = isStart ? [...moves[way], 1] : [0, 0, 0]
      const cmdValue = { channelId, operation: 'move', h, v, z, duration: '10000' }
      void sendCommands(devId, record.ep, [{ cmdId: '7', cmdValue }])
    },
  }
}
