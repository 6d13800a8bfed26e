import { useEffect, useRef, useState } from 'react'

import { waitForLinkLoss } from '@/app/gateway/waitForEvent'
import { sendToDevice, writeAttributes } from '@/app/gateway/requests'
import { type ParamsOf } from '@/app/navigation'
import { sevKey, store, waitForState, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { wholeNumber } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { UI, useBusy, useIsMounted } from '@/ui'

import { showRequestFailed } from '../commands'

/**
 * Steps of the measurement: move the curtain to one end, time its way to the other, save the
 * duration.
 */
export type Step = 'reset' | 'measure' | 'save'

const TRAVEL_TIMEOUT = 300_000
/** A second that takes so long: the phone slept. */
const SUSPENDED = 3000
/** Status code: the motor has accepted the command and will start to move. */
const ACCEPTED = 1

const durationAttribute = (svcId: string) => (svcId === SvcType.svcCurtainMotor ? '5' : '8')

const now = () => Date.now()

/** Measures how long a curtain takes from one end to the other, and saves the duration on the device. */
export function useTravelTime(
  { devId, epNum, svcId }: ParamsOf<'Curtain_StrokeCalculate'>,
  onSaved: () => void,
) {
  const record = (): SvcRecord | undefined => store.getState().devStore.sevmap[sevKey(devId, epNum)]
  const isAt = (goal: string) => String(record()?.attrId2) === goal
  const stored = () => wholeNumber(record()?.[`attrId${durationAttribute(svcId)}`])

  const [step, setStep] = useState<Step>('reset')
  const [isBusy, run] = useBusy()
  const [duration, setDuration] = useState(stored)
  const [isReversed, setReversed] = useState(
    () => stored() > 0 && String(record()?.attrId3) === '1',
  )
  const [start, end] = isReversed ? ['100', '0'] : ['0', '100']

  /** Stops waiting for the curtain when the page closes. */
  const stop = useRef(() => {})
  useEffect(() => () => stop.current(), [])
  const isOpen = useIsMounted()

  /**
   * Moves the curtain to one end. `arrival.result` resolves when it gets there, or to undefined
   * after the timeout.
   */
  async function send(goal: string) {
    setDuration(0)
    const left = new AbortController()
    // The store also has what was reported while the link was down.
    const word = waitForState(() => isAt(goal) || undefined, TRAVEL_TIMEOUT, left.signal)
    const arrival = { word, stop: () => left.abort() }
    stop.current = arrival.stop
    const command = { endpoint: epNum, svcId, cmdId: '4', cmdValue: goal }
    const [{ status }] = await sendToDevice(devId, command)
    return { status, arrival }
  }

  function startOver() {
    setStep('reset')
    setDuration(0)
  }
  function giveUp() {
    if (!isOpen()) return
    startOver()
    setReversed(false)
    UI.Toast(lan_str('device_curtain_timed_out'), 2000, false, 'center')
  }

  async function reset() {
    const { status, arrival } = await send(start)
    if (status < 0) showRequestFailed()
    else if (isAt(start) || (await arrival.word)) setStep('measure')
    else giveUp()
    arrival.stop()
  }

  async function measure() {
    const disconnect = waitForLinkLoss()
    const { status, arrival } = await send(end)
    const began = now()
    let last = began
    let wasSuspended = false
    const tick = () => {
      wasSuspended ||= now() - last > SUSPENDED
      last = now()
      setDuration(last - began)
    }
    const clock = setInterval(tick, 1000)
    // The motor didn't start to move, so there is nothing to measure.
    if (status !== ACCEPTED) showRequestFailed()
    else if (isAt(end) || !(await arrival.word)) giveUp()
    // After a disconnect, nobody knows when the curtain arrived.
    else if (await Promise.race([disconnect.result, false])) giveUp()
    else {
      tick()
      // When the curtain arrived is unknown then.
      if (wasSuspended) giveUp()
      else setStep('save')
    }
    clearInterval(clock)
    disconnect.stop()
    arrival.stop()
  }

  async function save() {
    const [{ status }] = await writeAttributes(devId, {
      endpoint: epNum,
      svcId,
      attrId: durationAttribute(svcId),
      attrValue: String(duration),
    })
    if (status === 0) onSaved()
    else showRequestFailed()
  }

  return {
    step,
    isBusy,
    duration,
    reset: () => run(reset),
    measure: () => run(measure),
    save: () => run(save),
    startOver,
  }
}
