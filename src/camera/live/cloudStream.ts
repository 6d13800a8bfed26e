import { fetchAccess, switchServer, cachedAccess, type Access } from '../access'

import { Live, type LiveState } from './feed'

const TOKENS_EXPIRED = -1

interface CloudStreamOptions {
  devId: string
  isChina: boolean
  isFloating?: boolean
  /** Set for a recording: when its stream stops, it has failed. A live picture may recover by itself. */
  isRecording?: boolean
  /**
   * Sets the server in a player's own library after the tokens were refreshed; by default the
   * bridge does that.
   */
  setServer?(token: string, isChina: boolean): void
  show(state: LiveState): void
  /** Starts to play. After a refresh of the tokens it also gets the camera's channel. */
  begin(access: Access, channelId?: string): void
}

/** Plays from the LC cloud with the cached tokens; refreshes them once if they are rejected. */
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
  /**
   * Whether the next `play` may use the cached tokens. False until the current attempt shows a
   * picture, so that a retry fetches new tokens.
   */
  let isTokenProven = true
  /** Prevents an endless loop: if the tokens are rejected again after a refresh, the stream fails. */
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
      // The overseas cloud also reports "failed" while it is still looking for the camera: ignore
      // that.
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
