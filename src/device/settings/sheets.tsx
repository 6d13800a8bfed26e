/*
 * Keeps one set of pickers and confirmations for a whole page and offers functions to open them
 * through a context. `SheetProvider` renders them after its children, and a row gets the functions
 * from `useSheets`. The wheel and the list receive their question on opening, whereas the span
 * picker and the warning sheet read theirs from state. Rows must be inside the provider, as the
 * context has no usable default.
 */
import { createContext, use, useMemo, useRef, useState, type ReactNode } from 'react'

import { awaitSleep } from '@/app/utils/async'
import { lan_str, type TextKey } from '@/i18n'
import {
  AlarmConfirmModal,
  ChoiceSheet,
  UI,
  WheelSheet,
  type ChoiceSheetControl,
  type ModalControl,
  type WheelSheetControl,
} from '@/ui'

import { FloorRoomPickerModal, type FloorRoomPickerControl } from '../rooms'

import { type Question } from './settingRow'

/**
 * Asks for two numbers from the same list. Both values of `start` should occur in `numbers`: their
 * positions are looked up there, and a missing one gives -1.
 */
interface SpanQuestion {
  title: string
  numbers: number[]
  start: [low: number, high: number]
  onConfirm(ends: [low: number, high: number]): void
}

interface Sheets {
  wheel: WheelSheetControl['open']
  list: ChoiceSheetControl['open']
  span(question: SpanQuestion): void
  /**
   * Shows a confirmation, and resolves to true if the user agrees. If the user cancels a warning
   * sheet (`isRisky`), the promise never resolves.
   */
  ask(question: Question): Promise<boolean | undefined>
}

const SheetContext = createContext<Sheets | undefined>(undefined)

/** Pickers and confirmations that all rows of a page share. */
export const useSheets = () => use(SheetContext)!

/**
 * One key and a list of keys are treated alike: each key gives one translated line.
 */
const textOf = (text: TextKey | TextKey[]) =>
  [text]
    .flat()
    .map((key) => lan_str(key))
    .join('\n')

/** Time (ms) for one sheet to close before the next one can open. */
const CLOSE_TIME = 500

export function SheetProvider({ children }: { children: ReactNode }) {
  const wheel = useRef<WheelSheetControl>(null)
  const list = useRef<ChoiceSheetControl>(null)
  const pair = useRef<FloorRoomPickerControl>(null)
  const alarm = useRef<ModalControl>(null)
  const [span, setSpan] = useState<SpanQuestion>()
  const [risk, setRisk] = useState<{ question: Question; agree(): void }>()

  // Built only once, so a new question doesn't make the rows that use this context render again.
  // This works because the functions touch only refs and state setters, which stay the same
  // between renders.
  const sheets = useMemo<Sheets>(
    () => ({
      wheel: (question) => wheel.current?.open(question),
      list: (question) => list.current?.open(question),
      span(question) {
        setSpan(question)
        pair.current?.modalShow()
      },
      async ask(question) {
        const { title, text, agree, isRisky } = question
        if (!isRisky) {
          return UI.confirm({
            title: text && lan_str(title),
            bodyText: textOf(text ?? title),
            ...(agree && { confirmLabelText: lan_str(agree) }),
          })
        }
        // The resolver is stored as `agree`, which the confirm button of the warning sheet calls.
        await new Promise<void>((resolve) => {
          setRisk({ question, agree: resolve })
          alarm.current?.open()
        })
        await awaitSleep(CLOSE_TIME)
        return true
      },
    }),
    [],
  )

  // The picker passes strings, so they are converted before the comparison: as text, '100' would
  // come before '20'. Equal ends are refused too, and then `onConfirm` isn't called.
  function confirmSpan(first: string, second: string) {
    const [low, high] = [Number(first), Number(second)]
    if (low < high) span?.onConfirm([low, high])
    else UI.Toast(lan_str('device_high_must_exceed_low'), 3000, false, 'center')
  }

  const { title, text, agree = 'app_determine' } = risk?.question ?? {}
  return (
    <SheetContext value={sheets}>
      {children}
      <WheelSheet ref={wheel} />
      <ChoiceSheet ref={list} />
      <FloorRoomPickerModal
        ref={pair}
        title={span?.title}
        firstList={span?.numbers}
        secondList={span?.numbers}
        firstIndex={span?.numbers.indexOf(span.start[0])}
        secondIndex={span?.numbers.indexOf(span.start[1])}
        confirmAction={confirmSpan}
      />
      <AlarmConfirmModal
        ref={alarm}
        titleText={title && lan_str(title)}
        tipText={text && textOf(text)}
        cancelText={lan_str('app_cancel')}
        sureText={lan_str(agree)}
        onSureClick={risk?.agree}
      />
    </SheetContext>
  )
}
