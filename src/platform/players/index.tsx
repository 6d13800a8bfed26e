/*
 * Chooses per view between the native player and its simulation, and gives both the same
 * interface. Commands go through `ref` to the native element; events come back wrapped in
 * `nativeEvent`, and their codes are unwrapped to plain numbers before the parent's handler is
 * called.
 */
import { useImperativeHandle, useRef, type ComponentType, type RefAttributes } from 'react'
import { type View } from 'react-native'

import { nativeView, tellNative } from './nativeView'
import { SimulatedPlayer } from './simulatedPlayer'
import { type PlayerProps } from './types'

export { reportsMicrophone } from './types'
export type { PlayerCommands, PlayerControl, PlayerProps, PlayerView } from './types'

interface NativeEvent {
  nativeEvent: { code: number | string }
}

function NativePlayer({ ref, view, ...props }: PlayerProps) {
  const element = useRef<View>(null)
  useImperativeHandle(ref, () => ({
    send: (command: string, ...args: unknown[]) => tellNative(element.current, command, args),
  }))
  // A code may arrive as text, so "2" becomes 2. A missing handler stays undefined.
  const codeFor = (handler: ((code: number) => void) | undefined) =>
    handler && (({ nativeEvent }: NativeEvent) => handler(Number(nativeEvent.code)))

  const handlers = {
    onConnectState: codeFor(props.onConnectState),
    onScreenshotResult: codeFor(props.onScreenshotResult),
    onInitSpeakerState: codeFor(props.onInitSpeakerState),
    onReplayProgress: codeFor(props.onReplayProgress),
    onDownloadVideoResult: codeFor(props.onDownloadVideoResult),
  }
  const Native = nativeView(view) as ComponentType<object & RefAttributes<View>>
  // `handlers` must come after `props`, as it replaces the parent's handlers of the same names;
  // `onSipRegistState` passes through unchanged.
  return <Native {...props} {...handlers} ref={element} />
}

/**
 * Player for the live view and the recordings of a camera: the vendor's native player, or a
 * simulation if the build doesn't contain it.
 */
export const Player = (props: PlayerProps) =>
  nativeView(props.view) ? <NativePlayer {...props} /> : <SimulatedPlayer {...props} />
