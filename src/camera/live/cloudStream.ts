import { fetchAccess, switchServer, cachedAccess, type Access } from '../access'

import { Live, liveStateOf, type LiveState } from './feed'

const TOKENS_EXPIRED = -1

interface CloudStreamOptions {
  devId: string
  isChina: boolean
  isFloating?: boolean
  /**
   * Set for a recording. If a recording stops while it is playing, it has failed; a live picture
   * may recover by itself.
   */
  isRecording?: boolean
  /**
   * Sets the server after the tokens were refreshed, for players that have a command of their own
   * for this. By default, a bridge call sets it.
   */
  setServer?(token: string, isChina: boolean): void
  show(state: LiveState): void
  /**
   * Starts the player. `channelId` is only set after the tokens were refreshed, as the response
   * with the new tokens contains it.
   */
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
   * Whether the next `play` may use the cached tokens. True for the first attempt and while a
   * picture is playing. Otherwise a retry fetches new tokens, as the cached ones may be the reason
   * for the failure.
   */
  let isTokenProven = true
  /**
   * Whether the tokens were already refreshed in this attempt. If the new tokens are rejected as
   * well, the stream fails: another refresh could lead to an endless loop.
   */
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
      // The overseas cloud also reports "failed" while it is still looking for the camera. That
      // report is ignored, except in the floating window and for a recording that was already
      // playing.
      const mayRecover = !isChina && !isFloating && !(isRecording && isTokenProven)
      if (code === Live.failed && mayRecover) return
      isTokenProven = code === Live.playing
      if (isTokenProven) hasRefreshed = false
      show(liveStateOf(code))
    },
    close() {
      isOpen = false
      clearTimeout(timer)
    },
  }
}
