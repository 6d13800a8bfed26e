import { useRef } from 'react'

import { requestMicrophonePermission } from '../requestMicrophonePermission'

/** Talks for as long as a button is held; gives what the button tells it. */
export function useHeldTalk(
  setTalking: (isOn: boolean) => void,
  /** What is heard of the camera afterwards. */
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
    const own = { soundAfter: isSoundOnAfter }
    held.current = own
    const isAllowed = await requestMicrophonePermission()
    // The finger may have left while the phone asked.
    if (!isAllowed || held.current !== own) return
    setSound(isSoundOnMeanwhile)
    setTalking(true)
  }
}
