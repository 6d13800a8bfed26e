import { useRef } from 'react'

import { requestMicrophonePermission } from '../requestMicrophonePermission'

/** Push-to-talk. Returns the handler for press in (`true`) and press out (`false`). */
export function usePushToTalk(
  setTalking: (isOn: boolean) => void,
  /** Whether the camera's sound is on after the button is released. */
  isSoundOnAfter: boolean,
  setSound: (isOn: boolean) => void,
  isSoundOnMeanwhile = true,
) {
  const held = useRef<{ soundAfter: boolean }>(undefined)

  return async function hold(isHeld: boolean) {
    if (!isHeld) {
      if (held.current) setSound(held.current.soundAfter)
      held.current = undefined
      setTalking(false)
      return
    }
    const press = { soundAfter: isSoundOnAfter }
    held.current = press
    const isAllowed = await requestMicrophonePermission()
    // The button may have been released during the permission prompt.
    if (!isAllowed || held.current !== press) return
    setSound(isSoundOnMeanwhile)
    setTalking(true)
  }
}
