/*
 * Edits a new or stored timer as a draft and saves it through `useTaskSaver`. The name field, the
 * time sheet and the list of actions each write their part into the draft; the sheet is opened
 * with the draft's condition and returns a new one. The state at opening is kept beside the draft
 * as the baseline from which the saver can tell the user's edits from changes made elsewhere.
 * After a successful save, the list of timers is requested again and the editor gives way to the
 * main screen for tasks.
 */
import { useRef } from 'react'

import { requestHouseList } from '@/app/gateway/houseLists'
import { currentGatewayId } from '@/app/gateway/requests'
import {
  leaveWithoutPrompt,
  NavigationService,
  useWhenOnTop,
  useLeaveGuard,
  type ScreenProps,
} from '@/app/navigation'
import { type TaskActuator, type TaskTrigger, type TimeCondition } from '@/app/tasks/types'
import { useHouseDay } from '@/device'
import { lan_str, listText, timerTimeText, scheduleDays } from '@/i18n'
import {
  HeaderButton,
  ImageRegistry,
  Page,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  Section,
  SortableScrollView,
  today,
  UI,
  useDraft,
} from '@/ui'

import { actuatorsOf, isComplete, listOfTask, TaskActions, type TakesActions } from '../actions'
import { TaskName } from '../taskName'
import { orderAndState, useTaskSaver } from '../useTaskSaver'

import { TimeConditionPicker, type TimeConditionPickerControl } from './timeConditionPicker'

/**
 * This editor treats the timer as stored if `taskInfo` is present, and as new otherwise.
 */
export interface TimerEditParams extends TakesActions {
  viewType: 'create' | 'edit'
  taskId?: string
  taskName?: string
  taskInfo?: {
    tasks: TaskActuator[]
    triggersInfo: TaskTrigger[]
    taskId: string
    taskType: number
    num?: string | number
    state: string
  }
}

/**
 * A function rather than a constant, so that `today()` is read when a draft needs it and not once
 * when the module loads.
 */
const everyMorning = (): TimeCondition => ({
  type: 2,
  intervalDay: 0,
  startDate: today(),
  startTime: '08:00',
})

/** Time at which a stored timer runs; undefined if it has no time or several. */
function storedTime(triggers: TaskTrigger[] = []): TimeCondition | undefined {
  // Triggers of other types are ignored: one of type 1 beside others still counts as a single
  // time, while two of type 1 give undefined.
  const times = triggers.flatMap((one) => (one.type === 1 ? [one.trigger] : []))
  return times.length === 1 ? times[0] : undefined
}

/** Editor for timers: name, time and actions. */
export function TimerEditView({ route }: ScreenProps<'Timer_TaskEdit'>) {
  const { taskId, taskName = '', taskInfo } = route.params ?? {}
  const { draft, edit, opened, isEdited } = useDraft(() => ({
    name: taskName,
    condition: storedTime(taskInfo?.triggersInfo) ?? everyMorning(),
    list: listOfTask(taskInfo?.tasks ?? []),
  }))
  const { name, condition, list } = draft
  // Builds the content for the baseline and for the draft alike, so that the two differ only where
  // the draft does. New timers have no variant, as `taskInfo` is undefined.
  const contentOf = ({ condition, list }: typeof draft) => ({
    triggers: [{ type: 1, groupId: 1, trigger: condition }] satisfies TaskTrigger[],
    actuators: actuatorsOf(list, taskInfo && 'changedTimer'),
  })
  /** Whether the default time is shown in place of the stored one. It is saved even if unedited. */
  const lacksTime = !!taskInfo && !storedTime(taskInfo.triggersInfo)
  const picker = useRef<TimeConditionPickerControl>(null)
  // If the default time stands in for the stored one, the baseline keeps the stored triggers. The
  // default then differs from the baseline and counts as a change to save.
  const { save, isSaving } = useTaskSaver('timer', {
    task: taskInfo && { ...taskInfo, actuatorsInfo: taskInfo.tasks },
    content: { ...contentOf(opened), ...(lacksTime && { triggers: taskInfo.triggersInfo }) },
    entryFields: { name: opened.name },
    variant: taskInfo && 'changedTimer',
  })
  useLeaveGuard(isEdited)
  const whenOnTop = useWhenOnTop()
  const houseDay = useHouseDay()

  // Checks the actions first, then the name, and stops at the first problem, so that at most one
  // toast is shown here.
  async function finish() {
    if (!isComplete(list)) return
    if (!list.length) return UI.Toast(lan_str('smart_name_cannot_empty_2'), 1000, true)
    if (!name) return UI.Toast(lan_str('smart_name_cannot_empty'), 1000, true)
    // An unedited stored timer counts as saved without a request. A new timer, or a stored one
    // with two times, goes through `save` even if nothing was edited. `orderAndState` supplies the
    // position and on/off state from the current list entry, or from `taskInfo` if there is none.
    const isSaved =
      (taskInfo && !isEdited && !lacksTime) ||
      (await save(contentOf(draft), { name }, orderAndState(taskInfo)))
    // `save` gives undefined after an error or if the user declines to overwrite; the editor then
    // stays open with the draft.
    if (!isSaved) return
    // Not awaited, so a slow answer doesn't hold up leaving the editor.
    void requestHouseList('timers', currentGatewayId())
    whenOnTop(() =>
      leaveWithoutPrompt(() =>
        NavigationService.navigate('Smart_Main', { createReturn: 'TimeTask' }),
      ),
    )
  }

  // Both texts come from the draft, so the row shows a newly selected time before it is saved.
  const when = timerTimeText(condition)
  const days = scheduleDays(condition, houseDay)
  return (
    <Page
      noScrollView
      title={lan_str('smart_editing_scheduled_tasks')}
      headerEnd={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={isSaving}
          onPress={() => void finish()}
        />
      }
    >
      <SortableScrollView>
        <TaskName value={name} onChange={(changed) => edit({ name: changed })} />
        <Section title={lan_str('smart_time_condition')}>
          <Row
            label={listText([lan_str('smart_time_condition'), when, days])}
            onPress={() => picker.current?.pickOpen(condition)}
          >
            <RowIcon source={ImageRegistry.smart.time_time_icon} />
            <RowText hint={days}>{when}</RowText>
            <RowArrow />
          </Row>
        </Section>
        <TaskActions
          kind="timer"
          taskId={taskId}
          list={list}
          onChange={(rows) => edit({ list: rows })}
        />
      </SortableScrollView>
      <TimeConditionPicker ref={picker} selectDate={(moment) => edit({ condition: moment })} />
    </Page>
  )
}
