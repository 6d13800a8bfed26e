import { useRef } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService, useLeaveGuard, useResult, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import {
  Colors,
  EffectiveTimePicker,
  HeaderButton,
  Height,
  ImageRegistry,
  Page,
  Pressable,
  Radius,
  SortableScrollView,
  Space,
  Text,
  Type,
  UI,
  useDraft,
  type EffectiveTimePickerControl,
} from '@/ui'

import { actuatorsOf, isComplete, listOfTask, TaskActions, type ActionRow } from '../actions'
import { AddCondition } from '../conditions/addCondition'
import { ConditionRow } from '../conditions/conditionRow'
import { TaskName } from '../taskName'

import {
  groupsOf,
  repairTimeWindows,
  triggerOf,
  timeWindowOf,
  withoutTrigger,
  withTrigger,
  type TriggerGroup,
} from './groups'
import { useRoutineSaver } from './useRoutineSaver'

const contentOf = ({ groups, list }: { groups: TriggerGroup[]; list: ActionRow[] }) => ({
  triggers: groups.flatMap(({ data }) => data),
  actuators: actuatorsOf(list, 'programme'),
})

/**
 * Grouped editor for routines. A routine runs if at least one condition in every group holds. The
 * simple editor is `RoutineEditView`.
 */
export function ProgrammeEditView({ route }: ScreenProps<'Linkage_Programmer'>) {
  const { taskId, taskName = '', taskInfo, backName, edits } = route.params
  const { draft, edit, opened, isEdited, isEditedHere } = useDraft(
    () => ({
      name: taskName,
      groups: groupsOf(repairTimeWindows(taskInfo?.triggersInfo ?? [])),
      list: listOfTask(taskInfo?.actuatorsInfo ?? []),
    }),
    () => edits && { name: edits.name, groups: groupsOf(edits.triggers), list: edits.list },
  )
  const { name, groups, list } = draft
  useResult(route, 'triggerTaskItem', ({ condition, groupId = 1 }) =>
    edit({ groups: withTrigger(groups, triggerOf(condition, groupId)) }),
  )

  const timePicker = useRef<EffectiveTimePickerControl>(null)
  /** Id of the group for which the time picker was opened. */
  const timedGroupId = useRef(1)
  // The "unsaved changes" prompt is only for edits made on this page. Earlier edits aren't lost:
  // the simple editor, to which the user returns, still has them.
  useLeaveGuard(isEditedHere)
  const { finish, isSaving } = useRoutineSaver(
    { taskInfo, name: taskName, content: contentOf(opened), variant: 'programme' },
    backName,
  )

  function save() {
    const showToast = (text: string) => UI.Toast(text, 3000, true)
    if (!list.length) return showToast(lan_str('smart_name_cannot_empty_2'))
    if (!groups.some(({ data }) => data.length))
      return showToast(lan_str('smart_condition_conot_vacuity'))
    if (!name) return showToast(lan_str('smart_name_cannot_empty'))
    if (isComplete(list, 'routine')) void finish(isEdited, { name }, contentOf(draft))
  }

  return (
    <Page
      noScrollView
      title={lan_str('smart_edit_linkage')}
      headerEnd={<HeaderButton label={lan_str('mine_save')} disabled={isSaving} onPress={save} />}
    >
      <SortableScrollView>
        <TaskName value={name} onChange={(changed) => edit({ name: changed })} />
        <View style={styles.band}>
          <Text role="heading" style={styles.bandText}>
            {lan_str('smart_add_programmer_if')}
          </Text>
          <Pressable
            role="button"
            style={styles.example}
            onPress={() => NavigationService.navigate('Programmer_ExampleView')}
          >
            <Image
              source={ImageRegistry.common.icon_common_example}
              tintColor={Colors.white}
              style={styles.exampleIcon}
            />
            <Text style={styles.bandText}>{lan_str('smart_add_programmer_examples')}</Text>
          </Pressable>
        </View>
        <View style={styles.groups}>
          {groups.map((group, index) => (
            <GroupCard
              key={group.groupId}
              group={group}
              isFirst={!index}
              isLast={index === groups.length - 1}
              onDelete={(trigger) => edit({ groups: withoutTrigger(groups, trigger) })}
              onTime={() => {
                timedGroupId.current = group.groupId
                timePicker.current?.pickOpen()
              }}
            />
          ))}
        </View>
        <TaskActions
          kind="routine"
          taskId={taskId}
          list={list}
          onChange={(rows) => edit({ list: rows })}
        />
      </SortableScrollView>
      <EffectiveTimePicker
        ref={timePicker}
        selectDateFun={(condition) =>
          edit({ groups: withTrigger(groups, timeWindowOf(condition, timedGroupId.current)) })
        }
      />
    </Page>
  )
}

interface GroupCardProps {
  group: TriggerGroup
  isFirst: boolean
  isLast: boolean
  onDelete(trigger: TriggerGroup['data'][number]): void
  onTime(): void
}

/** Card with OR-ed conditions, connected by "and" to the groups above and below. */
const GroupCard = ({ group, isFirst, isLast, onDelete, onTime }: GroupCardProps) => (
  <View>
    <View style={styles.group}>
      <View style={styles.card}>
        {group.data.map((trigger, index) => (
          <View key={index}>
            <ConditionRow trigger={trigger} onDelete={() => onDelete(trigger)} />
            {index < group.data.length - 1 && (
              <Text style={styles.or}>{lan_str('smart_add_programmer_or')}</Text>
            )}
          </View>
        ))}
        <AddCondition
          target={{ editor: 'Linkage_Programmer', groupId: group.groupId }}
          isFirst={!group.data.length}
          onTime={onTime}
        />
      </View>
      {!(isFirst && isLast) && (
        <>
          <View style={[styles.line, isFirst && styles.fromHere, isLast && styles.toHere]} />
          <View style={styles.tick} />
        </>
      )}
    </View>
    {!isLast && <Text style={styles.and}>{lan_str('smart_add_programmer_and')}</Text>}
  </View>
)

const EDGE = 28

const styles = StyleSheet.create({
  band: {
    minHeight: Height.touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: Space.m,
    marginBottom: Space.m,
    paddingHorizontal: Space.l,
    backgroundColor: Colors.greenGround,
  },
  bandText: { ...Type.row, color: Colors.white },
  example: { minHeight: Height.touch, flexDirection: 'row', alignItems: 'center', gap: Space.xs },
  exampleIcon: { width: 18, height: 18 },
  groups: { marginBottom: Space.m },
  group: { paddingStart: EDGE, paddingEnd: Space.m },
  card: { borderRadius: Radius.tile, backgroundColor: Colors.white, overflow: 'hidden' },
  or: {
    ...Type.small,
    position: 'absolute',
    bottom: Space.xs,
    end: Space.m,
    color: Colors.threeFsColor,
  },
  line: {
    position: 'absolute',
    start: Space.m,
    top: 0,
    bottom: 0,
    width: 1,
    backgroundColor: Colors.fiveFsColor,
  },
  fromHere: { top: '50%' },
  toHere: { bottom: '50%' },
  tick: {
    position: 'absolute',
    start: Space.m,
    top: '50%',
    width: EDGE - Space.m,
    height: 1,
    backgroundColor: Colors.fiveFsColor,
  },
  and: {
    ...Type.hint,
    marginStart: Space.m,
    borderStartWidth: 1,
    borderStartColor: Colors.fiveFsColor,
    paddingStart: EDGE,
    paddingVertical: Space.s,
    color: Colors.threeFsColor,
  },
})
