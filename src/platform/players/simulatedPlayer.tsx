/*
 * Plays pictures of a simulated camera as SVG, and answers the commands of the native players.
 * Opening commands store a `source`; an effect then polls for one frame after another, either live
 * or from the source's playback, until the source changes or the player unmounts. Connection
 * codes, playback position, and the results of screenshots, downloads and the microphone go back
 * through the parent's callbacks. Asynchronous work reads these from `told`, so that it reaches
 * the handlers of the latest render.
 */
import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import { SvgXml, type Svg } from 'react-native-svg'

import { TovikSDKManager } from '../bridge'
import { gallery } from '../gallery'
import { log } from '../log'
import { askForMicrophone } from '../microphone'

import { exportRecording, createPlayback, type Recording, type Playback } from './recording'
import { reportsMicrophone, type PlayerProps } from './types'

const FRAME_INTERVAL = 400
const FRAME_TIMEOUT = 3000

const CONNECTING = 0
const PLAYING = 2

/** Codes of `onConnectState` for a door lock's camera: call received, then connected. */
const CALLED = 5
const ANSWERED = 7

interface Source {
  cameraId: string
  /** Time (ms) at which the player was opened; changes when the same camera is opened again. */
  opened: number
  /** Playback of a recording; undefined for the live view. */
  reel?: Playback
}

interface Frame {
  code: number
  picture?: string
  /** Playback position of a recording, in percent. */
  percent?: number
}

/** Simulates a vendor's player in builds without it, with the pictures of the simulated camera. */
export function SimulatedPlayer(props: PlayerProps) {
  const { ref, view, isSpeakOn, style } = props
  const [source, setSource] = useState<Source>()
  const [picture, setPicture] = useState('')
  const drawn = useRef<Svg>(null)
  const isSharp = useRef(true)
  // Unlike `source`, this lasts as long as the component: closing the stream doesn't stop a
  // running download, but unmounting does.
  const isThere = useRef(true)
  useEffect(() => {
    // Set again here, as React's strict mode runs the cleanup and then the effect once more on the
    // same refs.
    isThere.current = true
    return () => void (isThere.current = false)
  }, [])
  const told = useRef(props)
  useEffect(() => {
    told.current = props
  })

  const open = (cameraId: unknown, recording?: Recording) => {
    setPicture('')
    const id = String(cameraId)
    const playback = recording && createPlayback(id, recording)
    setSource({ cameraId: id, opened: Date.now(), reel: playback })
  }
  const close = () => setSource(undefined)

  const commands: Record<string, (...args: never[]) => void> = {
    // The LC player gets its access token first, so its camera id is the second argument.
    playRtspReal: (...args: unknown[]) => open(args[view === 'LCCameraView' ? 1 : 0]),
    openCall: (bid: string) => open(bid),
    // Repeated calls to the camera that is already open keep the running connection; after a
    // hang-up, `source` is undefined and the same camera opens again.
    makeCall: (cameraId: string) => source?.cameraId !== cameraId && open(cameraId),
    playRtspBack: (...args: string[]) =>
      view === 'LCCameraView'
        ? open(args[1], { recordId: args[3], beginTime: args[5]! })
        : open(args[0], { beginTime: args[1]! }),
    playPause: () => source?.reel?.pause(true),
    playResume: () => source?.reel?.pause(false),
    playSeek: (percent: number) => source?.reel?.seek(percent),
    stopRtspBack: close,
    downloadVideo: (_: string, cameraId: string, __: string, recordId: string) =>
      void download(cameraId, { recordId, beginTime: '' }),
    screenReplayShot: () => void save(),
    stopRtspReal: close,
    closeCall: close,
    hangUpCamera: close,
    switchDefinition: (definition: unknown) => {
      // Takes effect with the next live picture, as `show` reads it for each request; no reconnect
      // is needed. Recordings ignore it.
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
  // The object in `ref` is created only once, as the parent may have stored it. `latest` lets that
  // object call the commands of the latest render.
  const latest = useRef(commands)
  useLayoutEffect(() => {
    latest.current = commands
  })
  useImperativeHandle(
    ref,
    () => ({
      // Commands that the table lacks, such as `setServerAddress`, do nothing.
      send: (command: string, ...args: unknown[]) =>
        latest.current[command]?.(...(args as never[])),
    }),
    [],
  )

  const keep = async (drawing: string) => {
    const uri = `data:image/svg+xml,${encodeURIComponent(drawing)}`
    return gallery.save({ uri }, `${Date.now()}.svg`)
  }
  /** Saves a PNG, as photo albums on phones accept no SVG. */
  const keepPixels = async (drawing: Svg) => {
    const pixels = await new Promise<string>((resolve) => drawing.toDataURL(resolve))
    return gallery.save({ uri: `data:image/png;base64,${pixels}` }, `${Date.now()}.png`)
  }
  const failed = (error: unknown) => {
    log.warn(`a picture was not saved: ${error}`)
    return false
  }

  async function save() {
    // Browsers save the SVG text itself; elsewhere the rendered drawing is converted to PNG.
    // Without a picture, nothing is saved and the result is code 1.
    const isSaved =
      Platform.OS === 'web'
        ? !!picture && (await keep(picture).catch(failed))
        : !!drawn.current && (await keepPixels(drawn.current).catch(failed))
    told.current.onScreenshotResult?.(isSaved ? 0 : 1)
  }

  async function download(cameraId: string, recording: Recording) {
    // The export asks `isThere` after each frame, so unmounting ends it early, and no result is
    // reported then.
    const copy = exportRecording(cameraId, recording, () => isThere.current)
    const isSaved = await copy.then((film) => !!film && keep(film)).catch(failed)
    if (isThere.current) told.current.onDownloadVideoResult?.(isSaved ? 0 : 1)
  }

  useEffect(() => {
    if (!source) return
    let timer: ReturnType<typeof setTimeout>
    let isWanted = true
    let last: number | undefined
    const tell = (code: number) => {
      // Reports changes only: the codes 0, 2, 2, 2 reach the parent as 0, 2.
      if (code !== last) told.current.onConnectState(code)
      last = code
    }
    async function show() {
      // If no picture arrives in time, reports "connecting" until pictures arrive again.
      const isCut = setTimeout(() => isWanted && tell(CONNECTING), FRAME_TIMEOUT)
      const { cameraId, reel: playback, opened } = source!
      const look = { isSharp: isSharp.current, opened }
      const asked: Promise<Frame> =
        playback?.next() ?? TovikSDKManager.player_picture(cameraId, look)
      const {
        code,
        picture: next,
        percent,
      } = await asked.catch((): Frame => ({ code: CONNECTING }))
      clearTimeout(isCut)
      // The answer may belong to a source that was closed or replaced while the request was
      // pending.
      if (!isWanted) return
      if (next) setPicture(next)
      if (view !== 'ZMCameraView') tell(code)
      else if (code === PLAYING) {
        // A lock's first picture reports 5 and then 7; further ones report nothing. After a
        // timeout `last` is 0, so the next picture reports both again. Other codes in a lock's
        // frames are not passed on.
        if (last !== ANSWERED) tell(CALLED)
        tell(ANSWERED)
      }
      if (percent !== undefined && code === PLAYING) told.current.onReplayProgress?.(percent)
      // Scheduled only once the answer is in, so requests don't overlap: answers that take 200 ms
      // give a frame about every 600 ms.
      timer = setTimeout(show, FRAME_INTERVAL)
    }
    void show()
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [source, view])

  useEffect(() => {
    if (!isSpeakOn || !reportsMicrophone(view)) return
    let isOpen = true
    // Drops a late permission answer once the microphone is switched off or the view changes.
    const tell = (code: number) => isOpen && told.current.onInitSpeakerState?.(code)
    tell(0)
    askForMicrophone().then(
      (isAllowed) => tell(isAllowed ? 2 : 1),
      () => tell(1),
    )
    return () => {
      isOpen = false
    }
  }, [isSpeakOn, view])

  return (
    // Text in the camera's picture runs from left to right in every language.
    <View {...{ dir: 'ltr' }} style={[styles.ground, style]}>
      {!!source && !!picture && (
        <SvgXml {...{ ref: drawn }} xml={picture} width="100%" height="100%" />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ ground: { overflow: 'hidden', backgroundColor: '#000' } })
