import { useRef, useState } from 'react'

import { requestHouseList } from '@/app/gateway/houseLists'
import { currentGateway } from '@/app/gateway/requests'
import { leaveFreely, NavigationService, useLeaveGuard, type ScreenProps } from '@/app/navigation'
import { store } from '@/app/store'
import { type TaskActuator, type TaskTrigger, type TimeCondition } from '@/app/tasks/types'
import { lan_str, momentText, scheduleDays } from '@/i18n'
import {
  HeaderButton,
  ImageRegistry,
  Page,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  Section,
  SortArea,
  today,
  UI,
} from '@/ui'

import { actuatorsOf, isComplete, listOfTask, TaskActions, type TakesActions } from '../actions'
import { TaskName } from '../taskName'
import { useTaskSaver } from '../useTaskSaver'

import { TimeConditionPicker, type TimeConditionPickerControl } from './timeConditionPicker'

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

const everyMorning = (): TimeCondition => ({
  type: 2,
  intervalDay: 0,
  startDate: today(),
  startTime: '08:00',
})

/** The one time at which a timer runs; what isn't a timer's keeps none of its own. */
function conditionOf(triggers: TaskTrigger[] = []): TimeCondition {
  const times = triggers.flatMap((one) => (one.type === 1 ? [one.trigger] : []))
  return times.length === 1 ? times[0]! : everyMorning()
}

/** Makes a timer or changes one: when it runs, and what it does then. */
export function TimerEditView({ route }: ScreenProps<'Timer_TaskEdit'>) {
  const { taskId, taskName = '', taskInfo } = route.params ?? {}
  const [name, setName] = useState(taskName)
  const [condition, setCondition] = useState(() => conditionOf(taskInfo?.triggersInfo))
  const [list, setList] = useState(() => listOfTask(taskInfo?.tasks ?? []))
  const picker = useRef<TimeConditionPickerControl>(null)
  const { save, isSaving } = useTaskSaver('timer', taskInfo)
  useLeaveGuard(!!taskInfo || list.length > 0)

  async function finish() {
    if (!isComplete(list)) return
    if (!list.length) return UI.Toast(lan_str('smart_name_cannot_empty_2'), 1000, true)
    if (!name) return UI.Toast(lan_str('smart_name_cannot_empty'), 1000, true)
    const triggers: TaskTrigger[] = [{ type: 1, groupId: 1, trigger: condition }]
    // It may have been switched off meanwhile.
    const present = store.getState().devStore.timeTaskList.find((one) => one.iftttId === taskId)
    const { num = '', state = '1' } = present ?? taskInfo ?? {}
    const entry = { name, icon: '', num, state, personal: '0' }
    if (
      !(await save({ triggers, actuators: actuatorsOf(list, taskInfo && 'changedTimer') }, entry))
    )
      return
    void requestHouseList('timers', currentGateway())
    leaveFreely(() => NavigationService.navigate('Smart_Main', { createReturn: 'TimeTask' }))
  }

  return (
    <Page
      isFixed
      title={lan_str('smart_editing_scheduled_tasks')}
      end={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={isSaving}
          onPress={() => void finish()}
        />
      }
    >
      <SortArea>
        <TaskName value={name} onChange={setName} />
        <Section title={lan_str('smart_time_condition')}>
          <Row
            label={lan_str('smart_time_condition')}
            onPress={() => picker.current?.pickOpen(condition)}
          >
            <RowIcon source={ImageRegistry.smart.time_time_icon} />
            <RowText hint={scheduleDays(condition)}>{momentText(condition)}</RowText>
            <RowArrow />
          </Row>
        </Section>
        <TaskActions kind="timer" taskId={taskId} list={list} onChange={setList} />
      </SortArea>
      <TimeConditionPicker ref={picker} selectDate={setCondition} />
    </Page>
  )
}
