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
/**
 * The timer ticks every second. If two ticks are further apart than this (ms), the app was
 * suspended.
 */
const SUSPENSION_GAP = 3000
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
  const isMounted = useIsMounted()

  /**
   * Moves the curtain to one end. `arrival.result` resolves to true when the curtain gets there,
   * and to undefined after the timeout.
   */
  async function moveTo(goal: string) {
    setDuration(0)
    const controller = new AbortController()
    // Watch the store, not the reports: the store also gets changes that were missed during a
    // disconnect.
    const result = waitForState(() => isAt(goal) || undefined, TRAVEL_TIMEOUT, controller.signal)
    const arrival = { result, stop: () => controller.abort() }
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
    if (!isMounted()) return
    startOver()
    setReversed(false)
    UI.Toast(lan_str('device_curtain_timed_out'), 2000, false, 'center')
  }

  async function reset() {
    const { status, arrival } = await moveTo(start)
    if (status < 0) showRequestFailed()
    else if (isAt(start) || (await arrival.result)) setStep('measure')
    else giveUp()
    arrival.stop()
  }

  async function measure() {
    const disconnect = waitForLinkLoss()
    const { status, arrival } = await moveTo(end)
    const startedAt = now()
    let last = startedAt
    let wasSuspended = false
    const tick = () => {
      wasSuspended ||= now() - last > SUSPENSION_GAP
      last = now()
      setDuration(last - startedAt)
    }
    const timer = setInterval(tick, 1000)
    // The motor didn't start to move, so there is nothing to measure.
    if (status !== ACCEPTED) showRequestFailed()
    else if (isAt(end) || !(await arrival.result)) giveUp()
    // After a disconnect the report may have been late, so the duration is unknown.
    else if (await Promise.race([disconnect.result, false])) giveUp()
    else {
      tick()
      // The app was suspended, so the duration is unknown.
      if (wasSuspended) giveUp()
      else setStep('save')
    }
    clearInterval(timer)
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
