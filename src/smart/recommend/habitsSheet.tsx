/*
 * Collects the bedroom, wake-up time and bedtime in a sheet, either as a sequence of steps or as
 * one step alone. `open` fills a draft from the saved habits and sets the mode, from which the
 * visible step is derived. The rows and time wheels change only the draft. The footer button moves
 * on or, at the last step, passes the draft to `onDone` and closes the sheet; storing it is up to
 * the caller.
 */
import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { useAppSelector } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import {
  BackButton,
  Button,
  Colors,
  ImageRegistry,
  PictureButton,
  Row,
  RowCheck,
  RowText,
  SheetHeader,
  Space,
  Text,
  TitledModalBox,
  Type,
  useFlushedConfirm,
  type ModalControl,
} from '@/ui'
import { isDeepEqual } from '@/ui/isDeepEqual'

import { type SceneRecommInfo } from '../scene/useHabits'

import { TimeWheelPicker } from './timeWheelPicker'

/**
 * Each step has the name of the habit that it edits, which is what lets the time picker read
 * `habits[step]` and write `[step]: time`.
 */
export type Step = 'recommRoom' | 'recommWakeup' | 'recommSleep'

/**
 * Order of the full sequence; `stepIndex` points into this list.
 */
const steps: Step[] = ['recommRoom', 'recommWakeup', 'recommSleep']
const titles: Record<Step, TextKey> = {
  recommRoom: 'smart_chose_hours',
  recommWakeup: 'smart_get_up_time',
  recommSleep: 'smart_chose_sleep_time',
}
/**
 * Start values for the wheels when no time has been saved.
 */
const defaultTimes = { recommWakeup: '07:00:00', recommSleep: '21:30:00' }

export interface HabitsSheetControl {
  /**
   * Opens the sheet. If `only` is given, it shows only this step, otherwise all steps one after the
   * other.
   */
  open(habits: SceneRecommInfo, only?: Step): void
}

interface HabitsSheetProps {
  ref: Ref<HabitsSheetControl>
  /**
   * Receives the whole draft, even if only one step was shown. The sheet closes right afterwards
   * and doesn't wait for the caller to store it.
   */
  onDone(habits: SceneRecommInfo): void
}

/** Sheet that asks for the user's bedroom, wake-up time and bedtime. */
export function HabitsSheet({ ref, onDone }: HabitsSheetProps) {
  const sheet = useRef<ModalControl>(null)
  const rooms = useAppSelector(({ devStore }) => devStore.roomlist)
  const [habits, setHabits] = useState<SceneRecommInfo>({ recommRoom: '', ...defaultTimes })
  /** Saved habits with which the sheet was last opened. */
  const lastOpened = useRef<SceneRecommInfo>(undefined)
  // The single step to show, or undefined for the full sequence.
  const [only, setOnly] = useState<Step>()
  const [stepIndex, setStepIndex] = useState(0)
  // `only` takes precedence, so `stepIndex` has no effect while a single step is shown.
  const step = only ?? steps[stepIndex] ?? 'recommRoom'

  useImperativeHandle(ref, () => ({
    open(known, single) {
      // Keeps unsaved input when the sheet is opened again, unless the saved habits have changed.
      if (!isDeepEqual(known, lastOpened.current)) {
        // Missing times get a default, but the bedroom doesn't: it stays empty until the user
        // picks one, which keeps the footer button disabled.
        setHabits({
          recommRoom: known.recommRoom,
          recommWakeup: known.recommWakeup || defaultTimes.recommWakeup,
          recommSleep: known.recommSleep || defaultTimes.recommSleep,
        })
      }
      // Has to follow the comparison above, which needs the habits of the previous call. They are
      // the saved ones, not the draft: if the user sets 06:30, closes the sheet and opens it with
      // the same saved habits, 06:30 is still there.
      lastOpened.current = known
      setOnly(single)
      // The full sequence starts over at the bedroom, even if the draft has been kept.
      setStepIndex(0)
      sheet.current?.open()
    },
  }))

  const isLast = !!only || stepIndex === steps.length - 1
  // In the full sequence the index goes 0, 1, 2, and only the tap at 2 hands over the draft. With
  // a single step, the first tap does.
  const next = useFlushedConfirm(() => {
    if (!isLast) return setStepIndex(stepIndex + 1)
    onDone(habits)
    sheet.current?.close()
  })
  // Leaves without calling `onDone`; the draft stays in state for the next opening.
  const close = () => sheet.current?.close()
  // Without rooms there is nothing to pick, so the footer button would stay disabled. In this case
  // it becomes an enabled cancel button instead.
  const hasNoRoom = step === 'recommRoom' && !rooms.length

  // The `key` on the time picker gives each step its own instance, so that the wheels for bedtime
  // don't inherit the state of those for the wake-up time.
  return (
    <TitledModalBox
      ref={sheet}
      cancelable={!!only}
      titleStr={lan_str(titles[step])}
      onEscape={close}
      titleElement={
        <SheetHeader
          title={lan_str(titles[step])}
          start={
            !only && stepIndex > 0 && <BackButton onPress={() => setStepIndex(stepIndex - 1)} />
          }
          end={
            <PictureButton
              label={lan_str('app_close')}
              picture={ImageRegistry.common.commom_bottom_modal_close}
              onPress={close}
            />
          }
        />
      }
      needScroll={step === 'recommRoom'}
      footer={
        <View style={styles.foot}>
          <Button
            label={lan_str(hasNoRoom ? 'app_cancel' : isLast ? 'house_fulfill' : 'smart_next_step')}
            disabled={!hasNoRoom && !habits.recommRoom}
            onPress={hasNoRoom ? close : next}
          />
        </View>
      }
    >
      {hasNoRoom && (
        <View style={styles.none}>
          <Image source={ImageRegistry.customize.common_no_room_tip} style={styles.picture} />
          <Text style={styles.text}>{lan_str('smart_no_partition')}</Text>
          <Text style={styles.hint}>{lan_str('smart_no_partition_hint')}</Text>
        </View>
      )}
      {step === 'recommRoom' &&
        rooms.map(({ zoneId, name }) => (
          <Row
            key={zoneId}
            isRadio
            isChosen={zoneId === habits.recommRoom}
            onPress={() => setHabits({ ...habits, recommRoom: zoneId })}
          >
            <RowText>{name}</RowText>
            <RowCheck />
          </Row>
        ))}
      {step === 'recommRoom' && rooms.length > 0 && rooms.length < 4 && (
        <Text style={styles.end}>{lan_str('device_no_more')}</Text>
      )}
      {step !== 'recommRoom' && (
        <TimeWheelPicker
          key={step}
          value={habits[step]}
          proportion={[1, 1, 0]}
          onChange={(time) => setHabits({ ...habits, [step]: time })}
        />
      )}
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({
  foot: { paddingHorizontal: Space.l, paddingTop: Space.m },
  none: { alignItems: 'center', gap: Space.s, padding: Space.l },
  picture: { width: 160, height: 120 },
  text: Type.row,
  hint: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
  end: { ...Type.hint, padding: Space.l, color: Colors.threeFsColor, textAlign: 'center' },
})
