import { useEffect, useRef, useState } from 'react'

import { askDevice, writeAttributes } from '@/app/gateway/requests'
import { type ParamsOf } from '@/app/navigation'
import { sevKey, store, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { wholeNumber } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { UI, useIsOpen } from '@/ui'

import { tellTimeout } from '../commands'

/** First the curtain goes to one end, then the way to the other is measured, then it can be kept. */
export type Step = 'reset' | 'measure' | 'save'

/** The curtain is under way to one end. */
interface Run {
  goal: string
  began: number
  isMeasured: boolean
}

const LONGEST = 300_000
/** The motor has taken the order and is going to move. */
const ACCEPTED = 1

const durationAttribute = (svcId: string) => (svcId === SvcType.svcCurtainMotor ? '5' : '8')

const now = () => Date.now()

/** Finds out how long a curtain takes from one end of its way to the other, and has it kept. */
export function useTravelTime(
  { devId, epNum, svcId }: ParamsOf<'Curtain_StrokeCalculate'>,
  onSaved: () => void,
) {
  const record = (): SvcRecord | undefined => store.getState().devStore.sevmap[sevKey(devId, epNum)]
  const isAt = (goal: string) => String(record()?.attrId2) === goal
  const stored = () => wholeNumber(record()?.[`attrId${durationAttribute(svcId)}`])

  const [step, setStep] = useState<Step>('reset')
  const [isBusy, setBusy] = useState(false)
  const [run, setRun] = useState<Run>()
  const [duration, setDuration] = useState(stored)
  const [isReversed, setReversed] = useState(
    () => stored() > 0 && String(record()?.attrId3) === '1',
  )
  const isOpen = useIsOpen()
  const isSending = useRef(false)
  const [start, end] = isReversed ? ['100', '0'] : ['0', '100']

  function stopAt(next: Step, measured: number) {
    setRun(undefined)
    setBusy(false)
    setStep(next)
    setDuration(measured)
  }
  const startOver = () => stopAt('reset', 0)

  function arrive({ began, isMeasured }: Run) {
    if (isMeasured) stopAt('save', now() - began)
    else stopAt('measure', 0)
  }

  function giveUp() {
    startOver()
    setReversed(false)
    UI.Toast(lan_str('device_curtain_timed_out'), 2000, false, 'center')
  }

  useEffect(() => {
    if (!run) return
    const stopListening = store.subscribe(() => {
      if (isAt(run.goal)) arrive(run)
    })
    const clock = setInterval(() => {
      const passed = now() - run.began
      if (passed > LONGEST) giveUp()
      else if (run.isMeasured) setDuration(passed)
    }, 1000)
    return () => {
      stopListening()
      clearInterval(clock)
    }
    // One run is watched from its beginning to its end.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [run])

  async function move(goal: string) {
    if (isSending.current) return undefined
    isSending.current = true
    setBusy(true)
    setDuration(0)
    const command = { endpoint: epNum, svcId, cmdId: '4', cmdValue: goal }
    const [{ status }] = await askDevice(devId, command)
    isSending.current = false
    return isOpen() ? status : undefined
  }

  function refuse() {
    setBusy(false)
    tellTimeout()
  }

  async function reset() {
    const status = await move(start)
    if (status === undefined) return
    if (status < 0) return refuse()
    const way = { goal: start, began: now(), isMeasured: false }
    if (isAt(start)) arrive(way)
    else setRun(way)
  }

  async function measure() {
    const status = await move(end)
    if (status === undefined) return
    // Without a beginning there is nothing to measure.
    if (status !== ACCEPTED) refuse()
    else if (isAt(end)) giveUp()
    else setRun({ goal: end, began: now(), isMeasured: true })
  }

  async function save() {
    setBusy(true)
    const [{ status }] = await writeAttributes(devId, {
      endpoint: epNum,
      svcId,
      attrId: durationAttribute(svcId),
      attrValue: String(duration),
    })
    if (!isOpen()) return
    if (status === 0) return onSaved()
    refuse()
  }

  return { step, isBusy, duration, reset, measure, save, startOver }
}
