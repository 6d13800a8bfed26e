import { useRef } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService, useLeaveGuard, useResult, type ScreenProps } from '@/app/navigation'
import { type StoredTask, type TimeCondition } from '@/app/tasks/types'
import { lan_str } from '@/i18n'
import {
  ChoiceSheet,
  Colors,
  EffectiveTimePicker,
  HeaderButton,
  Height,
  ImageRegistry,
  Page,
  Pressable,
  SortableScrollView,
  Space,
  Text,
  Type,
  UI,
  useDraft,
  type ChoiceSheetControl,
  type EffectiveTimePickerControl,
} from '@/ui'

import {
  actuatorsOf,
  isComplete,
  listOfTask,
  TaskActions,
  type ActionRow,
  type TakesActions,
} from '../actions'
import { AddCondition } from '../conditions/addCondition'
import { type TakesCondition } from '../conditions/conditionPicker'
import { ConditionRow } from '../conditions/conditionRow'
import { TaskName } from '../taskName'

import { allDay } from './allDay'
import { hasDuplicates, repairTimeWindows, routineOf, triggerOf, triggersOf } from './groups'
import { useRoutineSaver, type RoutineInfo } from './useRoutineSaver'
import { TimeWindowRow } from './timeWindowRow'

export interface RoutineEditParams extends TakesActions, TakesCondition {
  viewType: 'create' | 'edit'
  taskId?: string
  taskName?: string
  taskInfo?: RoutineInfo
  /** Unsaved edits, passed on from the simple editor to the grouped one. */
  edits?: { name: string; triggers: StoredTask['triggersInfo']; list: ActionRow[] }
  /** Page to return to after saving, if the routine wasn't created from the automation tab. */
  backName?: string
}

interface Routine extends ReturnType<typeof routineOf> {
  timeWindow: TimeCondition
  list: ActionRow[]
}

const contentOf = ({ timeWindow, list, ...routine }: Routine) => ({
  triggers: triggersOf(timeWindow, routine),
  actuators: actuatorsOf(list),
})

/**
 * Simple editor for routines: conditions, time window and actions. Conditions in groups need the
 * grouped editor, `ProgrammeEditView`.
 */
export function RoutineEditView({ route }: ScreenProps<'Linkage_Task'>) {
  const { viewType, taskId, taskName = '', taskInfo, backName } = route.params
  const { draft, edit, opened, isEdited } = useDraft(() => {
    const stored = routineOf(repairTimeWindows(taskInfo?.triggersInfo ?? []))
    return {
      name: taskName,
      conditions: stored.conditions,
      needsAll: !!taskInfo && stored.needsAll,
      timeWindow: stored.timeWindow ?? allDay(),
      list: listOfTask(taskInfo?.actuatorsInfo ?? []),
    }
  })
  const { name, conditions, needsAll, timeWindow, list } = draft
  useResult(route, 'triggerTaskItem', ({ condition }) =>
    edit({ conditions: [...conditions, condition] }),
  )

  const windowPicker = useRef<EffectiveTimePickerControl>(null)
  const matchModeSheet = useRef<ChoiceSheetControl>(null)
  useLeaveGuard(isEdited)
  const { finish, isSaving } = useRoutineSaver(
    { taskInfo, name: taskName, content: contentOf(opened) },
    backName,
  )

  function save() {
    const showToast = (text: string) => UI.Toast(text, 3000, true)
    if (!list.length) return showToast(lan_str('smart_name_cannot_empty_2'))
    if (!conditions.length) return showToast(lan_str('smart_condition_conot_vacuity'))
    if (!name) return showToast(lan_str('smart_name_cannot_empty'))
    if (!isComplete(list, 'routine')) return
    if (hasDuplicates(conditions)) return showToast(lan_str('smart_set_condition'))
    void finish(isEdited, { name }, contentOf(draft))
  }

  /**
   * Triggers to pass to the grouped editor, without the default all-day time window. This time
   * window always holds, so its group would always hold too, whatever conditions the user adds to
   * the group (OR).
   */
  function enteredTriggers() {
    const isEntered =
      timeWindow !== opened.timeWindow || !!routineOf(taskInfo?.triggersInfo ?? []).timeWindow
    return triggersOf(timeWindow, draft).filter(({ type }) => isEntered || type !== 1)
  }

  const modes = [lan_str('smart_arbitrary_condition'), lan_str('smart_all_condition')]
  const mode = Number(needsAll)

  return (
    <Page
      noScrollView
      title={lan_str('smart_edit_linkage')}
      headerEnd={<HeaderButton label={lan_str('mine_save')} disabled={isSaving} onPress={save} />}
      foot={
        <TimeWindowRow
          label={lan_str('smart_effective_time')}
          timeWindow={timeWindow}
          style={styles.window}
          onPress={() => windowPicker.current?.pickOpen({ curEffectDate: timeWindow })}
        />
      }
    >
      <SortableScrollView>
        <TaskName value={name} onChange={(changed) => edit({ name: changed })} />
        <Pressable
          role="button"
          hitSlop={6}
          style={styles.advanced}
          onPress={() =>
            NavigationService.navigate('Linkage_Programmer', {
              viewType,
              taskId,
              taskName,
              taskInfo,
              backName,
              ...(isEdited && {
                edits: { name, triggers: enteredTriggers(), list },
              }),
            })
          }
        >
          <Text style={styles.advancedText}>{lan_str('smart_add_programmer')}</Text>
        </Pressable>

        <Pressable
          role="button"
          style={styles.band}
          onPress={() =>
            matchModeSheet.current?.open({
              title: lan_str('smart_arbitrary_condition_if').trim(),
              choices: modes.map((text, code) => ({
                code,
                // Capitalised only in the sheet; in the heading, the text continues a sentence.
                name: text.charAt(0).toUpperCase() + text.slice(1),
              })),
              current: mode,
              onConfirm: (chosen) => edit({ needsAll: chosen === 1 }),
            })
          }
        >
          <Text style={styles.bandText}>
            {lan_str('smart_arbitrary_condition_if')}
            {modes[mode]}
          </Text>
          <Image
            source={ImageRegistry.common.common_icon_arrow_down}
            tintColor={Colors.white}
            style={styles.down}
          />
        </Pressable>
        <View style={styles.conditions}>
          {conditions.map((condition, index) => (
            <ConditionRow
              key={index}
              trigger={triggerOf(condition, 2)}
              onDelete={() => edit({ conditions: conditions.filter((one) => one !== condition) })}
            />
          ))}
          <AddCondition target={{ editor: 'Linkage_Task' }} isFirst={!conditions.length} />
        </View>

        <TaskActions
          kind="routine"
          taskId={taskId}
          list={list}
          onChange={(rows) => edit({ list: rows })}
        />
      </SortableScrollView>
      <EffectiveTimePicker
        ref={windowPicker}
        selectDateFun={(hours) => edit({ timeWindow: hours })}
      />
      <ChoiceSheet ref={matchModeSheet} />
    </Page>
  )
}

const styles = StyleSheet.create({
  window: { borderBottomWidth: 0, borderRadius: Space.m, backgroundColor: Colors.white },
  advanced: {
    alignSelf: 'flex-end',
    minHeight: 32,
    justifyContent: 'center',
    margin: Space.m,
    borderWidth: 1,
    borderColor: Colors.green,
    borderRadius: 16,
    paddingHorizontal: Space.m,
  },
  advancedText: { ...Type.hint, color: Colors.greenText },
  band: {
    minHeight: Height.touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    paddingHorizontal: Space.l,
    backgroundColor: Colors.greenGround,
  },
  bandText: { ...Type.row, color: Colors.white },
  down: { width: 12, height: 12 },
  conditions: { marginBottom: Space.m },
})
