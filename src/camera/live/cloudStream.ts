import { fetchAccess, switchServer, cachedAccess, type Access } from '../access'

import { Live, type LiveState } from './feed'

const TOKENS_EXPIRED = -1

interface CloudStreamOptions {
  devId: string
  isChina: boolean
  isFloating?: boolean
  /** A recording that stands still has lost its camera; a live picture may come back by itself. */
  isRecording?: boolean
  /** How a library hears of its server once the tokens are fresh, where not from the bridge. */
  setServer?(token: string, isChina: boolean): void
  show(state: LiveState): void
  /** Fresh tokens come with the channel of the camera. */
  begin(access: Access, channelId?: string): void
}

/** Has something of the LC cloud played: with the tokens that are there, and with fresh ones where it refuses them. */
export function createCloudStream(options: CloudStreamOptions) {
  const {
    devId,
    isChina,
    isFloating = false,
    isRecording = false,
    setServer,
    show,
    begin,
  } = options
  let timer: ReturnType<typeof setTimeout> | undefined
  let isOpen = true
  /** Tokens that nothing has failed with. */
  let isTokenProven = true
  /** Fresh tokens that are refused as well are no reason to fetch others for ever. */
  let hasRefreshed = false

  function start(access: Access, isFresh: boolean, channelId?: string) {
    const wait = switchServer(access.token, isChina, {
      isFresh: isFresh || isFloating,
      ...(isFresh && setServer && { setServer }),
    })
    clearTimeout(timer)
    timer = setTimeout(() => begin(access, channelId), wait)
  }

  async function refreshTokens() {
    const { token, playToken, channelId } = (await fetchAccess(devId)) ?? {}
    if (!isOpen) return
    if (token && playToken) start({ token, playToken }, true, channelId)
    else show(Live.failed)
  }

  return {
    play() {
      const { token, playToken } = cachedAccess(devId)
      if (isTokenProven && token && playToken) start({ token, playToken }, false)
      else void refreshTokens()
      isTokenProven = false
      hasRefreshed = false
    },
    onPlayerState(code: number) {
      if (code === TOKENS_EXPIRED) {
        if (hasRefreshed) return show(Live.failed)
        hasRefreshed = true
        return void refreshTokens()
      }
      // The overseas cloud calls a camera failed that it is still looking for.
      const mayRecover = !isChina && !isFloating && !(isRecording && isTokenProven)
      if (code === Live.failed && mayRecover) return
      isTokenProven = code === Live.playing
      if (isTokenProven) hasRefreshed = false
      show(code as LiveState)
    },
    close() {
      isOpen = false
      clearTimeout(timer)
    },
  }
}
