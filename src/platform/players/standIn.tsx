/*
 * Shows live pictures of a simulated camera in place of a native player, without recordings.
 * `open` sets the source, which restarts the polling effect; each picture is kept in state and its
 * code is reported to the parent. `close` clears the source, which ends the polling and hides the
 * picture. Switching on speech asks for the microphone and reports how that went, whichever view
 * is simulated.
 */
import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SvgXml } from 'react-native-svg'

import { TovikSDKManager } from '../bridge'
import { gallery } from '../gallery'
import { log } from '../log'
import { askForMicrophone } from '../sound'

import { type PlayerProps } from './types'

const BETWEEN_PICTURES = 400
const LONGEST_ANSWER = 3000

const CONNECTING = 0
const PLAYING = 2

/** A lock's camera first takes the call, then shows itself. */
const CALLED = 5
const ANSWERED = 7

interface Source {
  cameraId: string
  /** Another one each time, as the same camera may be asked for again. */
  opened: number
}

/** Plays a maker's player where the build has none, with what the simulated camera sees. */
export function StandIn(props: PlayerProps) {
  const { ref, view, isSpeakOn, style } = props
  const [source, setSource] = useState<Source>()
  const [picture, setPicture] = useState('')
  const isSharp = useRef(true)
  const told = useRef(props)
  useEffect(() => {
    told.current = props
  })

  const open = (cameraId: unknown) => {
    setPicture('')
    setSource({ cameraId: String(cameraId), opened: Date.now() })
  }
  const close = () => setSource(undefined)

  const commands: Record<string, (...args: never[]) => void> = {
    playRtspReal: (...args: unknown[]) => open(args[view === 'LCCameraView' ? 1 : 0]),
    openCall: open,
    // Calling the open camera again changes nothing, so the picture doesn't go blank.
    makeCall: (cameraId: string) => source?.cameraId !== cameraId && open(cameraId),
    stopRtspReal: close,
    closeCall: close,
    hangUpCamera: close,
    switchDefinition: (definition: unknown) => {
      isSharp.current = Number(definition) === 0
    },
    controlPTZDirection: (isStart: boolean, direction: number) =>
      source && TovikSDKManager.player_turn(source.cameraId, isStart, direction),
    screenshot: () => void save(),

    getDeviceInfo: (bid: string, role: unknown) =>
      TovikSDKManager.getEquesDeviceInfo(bid, Number(role)),
    equesLogin: TovikSDKManager.equesSdkLoginWithUserName,
    equesList: () => TovikSDKManager.equesGetDeviceList(),
    equesWake_Up: TovikSDKManager.equesWake_Up,
    registerUserSip: () => props.onSipRegistState?.(),
  }
  // Without a dependency list the object is rebuilt with each render, so `commands` sees the
  // current `source` and `picture`. Unknown commands are ignored.
  useImperativeHandle(ref, () => ({
    send: (command: string, ...args: unknown[]) => commands[command]?.(...(args as never[])),
  }))

  async function save() {
    // Encoding is needed because SVG text can contain characters such as `#`, which would end the
    // data in a URL.
    const uri = `data:image/svg+xml,${encodeURIComponent(picture)}`
    const isSaved =
      !!picture &&
      (await gallery.save({ uri }, `${Date.now()}.svg`).catch((error) => {
        log.warn(`a picture was not saved: ${error}`)
        return false
      }))
    told.current.onScreenshotResult?.(isSaved ? 0 : 1)
  }

  useEffect(() => {
    if (!source) return
    let timer: ReturnType<typeof setTimeout>
    let isOpen = true
    let last: number | undefined
    const tell = (code: number) => {
      if (code !== last) told.current.onConnectState(code)
      last = code
    }
    async function show() {
      // Without an answer the line is cut, and may come back.
      const isCut = setTimeout(() => isOpen && tell(CONNECTING), LONGEST_ANSWER)
      // A failed request counts as "connecting" and the loop goes on. `isSharp` is read per
      // request, so a change of quality applies from the next picture.
      const { code, picture: next = '' } = await TovikSDKManager.player_picture(source!.cameraId, {
        isSharp: isSharp.current,
      }).catch(() => ({ code: CONNECTING, picture: undefined }))
      clearTimeout(isCut)
      if (!isOpen) return
      // Keeps the last picture on screen if an answer has none.
      if (next) setPicture(next)
      if (view !== 'ZMCameraView') tell(code)
      else if (code === PLAYING) {
        // `last` tells whether the call is already up: frames with code 2 give 5, 7 and then
        // silence, until a cut sets it to 0.
        if (last !== ANSWERED) tell(CALLED)
        tell(ANSWERED)
      }
      timer = setTimeout(show, BETWEEN_PICTURES)
    }
    void show()
    return () => {
      // Clearing the timer can't stop a request that is already under way; this flag makes its
      // answer be ignored.
      isOpen = false
      clearTimeout(timer)
    }
  }, [source, view])

  useEffect(() => {
    if (!isSpeakOn) return
    let isOpen = true
    const tell = (code: number) => isOpen && told.current.onInitSpeakerState?.(code)
    // The parent gets 0 at once, then 2 if access is allowed, or 1 if it is refused or the request
    // fails.
    tell(0)
    askForMicrophone().then(
      (isAllowed) => tell(isAllowed ? 2 : 1),
      () => tell(1),
    )
    return () => {
      isOpen = false
    }
  }, [isSpeakOn])

  return (
    <View style={[styles.ground, style]}>
      {!!source && !!picture && <SvgXml xml={picture} width="100%" height="100%" />}
    </View>
  )
}

const styles = StyleSheet.create({ ground: { overflow: 'hidden', backgroundColor: '#000' } })
