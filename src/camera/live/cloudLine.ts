import { fetchAccess, goToServer, keptAccess, type Access } from '../access'

import { Live, type LiveState } from './feed'

const TOKENS_RAN_OUT = -1

interface CloudLineOptions {
  devId: string
  isChina: boolean
  isFloating?: boolean
  /** A recording that stands still has lost its camera; a live picture may come back by itself. */
  isRecording?: boolean
  /** How a library hears of its server once the tokens are fresh, where not from the bridge. */
  tell?(token: string, isChina: boolean): void
  show(state: LiveState): void
  /** Fresh tokens come with the channel of the camera. */
  begin(access: Access, channelId?: string): void
}

/** Has something of the LC cloud played: with the tokens that are there, and with fresh ones where it refuses them. */
export function createCloudLine(options: CloudLineOptions) {
  const { devId, isChina, isFloating = false, isRecording = false, tell, show, begin } = options
  let timer: ReturnType<typeof setTimeout> | undefined
  let isOpen = true
  /** Tokens that nothing has failed with. */
  let isTrusted = true
  /** Fresh tokens that are refused as well are no reason to fetch others for ever. */
  let isRenewed = false

  function start(access: Access, isFresh: boolean, channelId?: string) {
    const wait = goToServer(access.token, isChina, {
      isFresh: isFresh || isFloating,
      ...(isFresh && tell && { tell }),
    })
    clearTimeout(timer)
    timer = setTimeout(() => begin(access, channelId), wait)
  }

  async function renew() {
    const { token, playToken, channelId } = (await fetchAccess(devId)) ?? {}
    if (!isOpen) return
    if (token && playToken) start({ token, playToken }, true, channelId)
    else show(Live.failed)
  }

  return {
    play() {
      const { token, playToken } = keptAccess(devId)
      if (isTrusted && token && playToken) start({ token, playToken }, false)
      else void renew()
      isTrusted = false
      isRenewed = false
    },
    hear(code: number) {
      if (code === TOKENS_RAN_OUT) {
        if (isRenewed) return show(Live.failed)
        isRenewed = true
        return void renew()
      }
      // The overseas cloud calls a camera failed that it is still looking for.
      const isLookedFor = !isChina && !isFloating && !(isRecording && isTrusted)
      if (code === Live.failed && isLookedFor) return
      isTrusted = code === Live.playing
      if (isTrusted) isRenewed = false
      show(code as LiveState)
    },
    close() {
      isOpen = false
      clearTimeout(timer)
    },
  }
}
