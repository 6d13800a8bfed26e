import { Platform } from 'react-native'

import { appActions } from '@/app/actions'
import { answered, HttpClient } from '@/app/cloud'
import { store } from '@/app/store'
import { sendCommands } from '@/device/commands'
import { TovikSDKManager } from '@/platform/bridge'

import { Live, tellOnline, type Feed, type FeedOptions, type LiveState, type Way } from './feed'
import { cameraIdOf, channelOf, isMainland } from './settings'

const TOKENS_RAN_OUT = -1

const moves: Record<Way, [h: number, v: number]> = {
  up: [0, 1],
  down: [0, -1],
  right: [1, 0],
  left: [-1, 0],
}

interface Access {
  token: string
  playToken: string
}

interface CameraInfo {
  extData?: { token?: string; playToken?: string; channnels?: { channelId?: string }[] }
}

/** Cameras and door phones of the LC cloud, which are watched with its tokens. */
export function openCloudFeed(options: FeedOptions<'LCCameraView'>): Feed {
  const { record, player, show, isFloating } = options
  const { devId, devType = '' } = record
  const isChina = isMainland(record)
  const names = { token: `lc_accessToken_${devId}`, playToken: `lc_playToken_${devId}` }
  let channelId = channelOf(record)
  let timer: ReturnType<typeof setTimeout> | undefined
  let isOpen = true

  /** The library serves one cloud at a time, and says nothing when it has gone over to another. */
  function goToServer(token: string, isFresh: boolean): number {
    const server = isChina ? '1' : '2'
    if (store.getState().appState.lcCameraServer === server) return 0
    store.dispatch(appActions.lc_camera_server_change(server))
    if (isFresh && isFloating) player.send('setServerAddress', isChina, token)
    else TovikSDKManager.lc_SDKinit(token, isChina)
    if (Platform.OS === 'web') return 0
    return Platform.OS === 'ios' && (isFresh || isFloating) ? 1000 : 5000
  }

  function start({ token, playToken }: Access, isFresh: boolean) {
    const cameraId = cameraIdOf(record)
    clearTimeout(timer)
    timer = setTimeout(
      () => player.send('playRtspReal', token, cameraId, channelId, playToken, '0', devType, false),
      goToServer(token, isFresh),
    )
  }

  async function fetchAccess() {
    const { uid = '' } = store.getState().userStore.userinfo
    const path = `/iot/v7/user/${uid}/devices/${encodeURIComponent(devId)}`
    const reply = await answered(HttpClient.get<CameraInfo>(path))
    if (!isOpen) return
    const info = reply?.resultCode === 0 ? reply.data?.extData : undefined
    if (!info?.token || !info.playToken) return show(Live.failed)
    const access = { token: info.token, playToken: info.playToken }
    channelId = info.channnels?.[0]?.channelId || '0'
    store.dispatch(
      appActions.lc_camera_tokenData_change({
        ...store.getState().appState.lcCameraTokenData,
        [names.token]: access.token,
        [names.playToken]: access.playToken,
      }),
    )
    start(access, true)
  }

  let isFirst = true
  /** Fresh tokens that are refused as well are no reason to fetch others for ever. */
  let isRenewed = false
  return {
    play() {
      const { [names.token]: token, [names.playToken]: playToken } =
        store.getState().appState.lcCameraTokenData
      // What failed once is tried with fresh tokens.
      if (isFirst && token && playToken) start({ token, playToken }, false)
      else void fetchAccess()
      isFirst = false
      isRenewed = false
    },
    hear(code) {
      if (code === TOKENS_RAN_OUT) {
        if (isRenewed) return show(Live.failed)
        isRenewed = true
        return void fetchAccess()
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
