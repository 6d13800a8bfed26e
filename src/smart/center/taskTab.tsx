import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'

import { NO_ANSWER } from '@/app/gateway/requests'
import { changeEntry, removeTask } from '@/app/tasks/saveTask'
import { byName } from '@/app/utils/sortKey'
import { showFailure, showRequestFailed } from '@/device'
import { lan_str, listText, withUnit } from '@/i18n'
import {
  Colors,
  memoRow,
  LongList,
  Radius,
  Row,
  RowText,
  Space,
  SwipeRow,
  Switch,
  UI,
  useBusy,
  useOptimisticValue,
} from '@/ui'

import { NoTasks, type NoTasksProps } from './noTasks'

interface Task {
  name: string
  icon?: string
  num?: string | number
  state: string
  personal?: string
}

interface TaskTabProps<Item extends Task> {
  kind: 'timer' | 'routine'
  tasks: Item[]
  idOf(task: Item): string
  /** Shown under the name. */
  hintOf?(task: Item): string
  empty: Omit<NoTasksProps, 'part'>
  onOpen(task: Item): void
  /** Called when the gateway has accepted a change; `entry` is the task's updated list entry. */
  onChanged(entry: Item): void
  onDeleted(id: string): void
}

interface TaskRowProps {
  kind: 'timer' | 'routine'
  id: string
  task: Task
  hint: string
  onOpen(): void
  onChanged(entry: Task): void
  onDeleted(): void
}

/** Row of a task: a tap opens it, its switch enables or disables it, a swipe deletes it. */
const TaskRow = memoRow(function TaskRow(props: TaskRowProps) {
  const { kind, id, task, hint, onOpen, onChanged, onDeleted } = props
  const [, run] = useBusy()

  const [state, setState] = useOptimisticValue(task.state === '1' ? '1' : '0', async (wanted) => {
    const { name, icon, num, personal } = task
    const before = wanted === '1' ? '0' : '1'
    const field = kind === 'timer' ? 'iftttId' : 'programId'
    // All fields of the entry, as the gateway may drop those that are left out.
    const known = { [field]: id, name, icon, num, state: before, personal }
    const { status, content } = await changeEntry(kind, known, { state: wanted })
    const entry = content as (Task & Record<typeof field, unknown>) | undefined
    const isDone = status === 0 && !!entry && String(entry[field]) === id
    if (isDone) onChanged(entry)
    else if (status === NO_ANSWER) showRequestFailed()
    else UI.Toast(`${lan_str('smart_set_failure')} (${withUnit(status)})`, 3000, true)
    return isDone
  })

  const isOn = state === '1'
  const stateText = lan_str(isOn ? 'home_opened' : 'home_closed')

  async function remove() {
    const status = await removeTask(kind, id)
    if (status === 0) onDeleted()
    else showFailure(status)
  }

  return (
    <SwipeRow
      name={task.name}
      style={styles.card}
      actions={[{ label: lan_str('message_delete'), onPress: () => void run(remove) }]}
    >
      <View style={styles.row}>
        <Row label={listText([task.name, hint, stateText])} style={styles.entry} onPress={onOpen}>
          <RowText hint={hint}>{task.name}</RowText>
        </Row>
        <Switch
          label={task.name}
          value={isOn}
          onValueChange={(turnsOn) => setState(turnsOn ? '1' : '0')}
        />
      </View>
    </SwipeRow>
  )
})

/** List of timers or of routines, sorted by name. */
export function TaskTab<Item extends Task>(props: TaskTabProps<Item>) {
  const { kind, tasks, idOf, hintOf, empty, onOpen, onChanged, onDeleted } = props
  const sorted = useMemo(() => byName(tasks, ({ name }) => name), [tasks])
  return (
    <LongList
      data={sorted}
      keyExtractor={idOf}
      contentContainerStyle={styles.content}
      ListEmptyComponent={<NoTasks part={`${kind}s`} {...empty} />}
      renderItem={({ item }) => (
        <TaskRow
          kind={kind}
          id={idOf(item)}
          task={item}
          hint={hintOf?.(item) ?? ''}
          onOpen={() => onOpen(item)}
          onChanged={(entry) => onChanged(entry as Item)}
          onDeleted={() => onDeleted(idOf(item))}
        />
      )}
    />
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: Space.s, padding: Space.m },
  card: { borderRadius: Radius.tile, backgroundColor: Colors.white, overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingEnd: Space.l,
    backgroundColor: Colors.white,
  },
  entry: { flex: 1, minHeight: 64, borderBottomWidth: 0, paddingEnd: Space.m },
})
