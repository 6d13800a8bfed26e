import { useMemo } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { NO_ANSWER } from '@/app/gateway/requests'
import { changeEntry, removeTask } from '@/app/tasks/saveTask'
import { byName } from '@/app/utils/sortKey'
import { tellFailure, tellTimeout } from '@/device'
import { lan_str, listText } from '@/i18n'
import {
  closeSwipedRow,
  Colors,
  Radius,
  Row,
  RowText,
  Space,
  SwipeRow,
  Switch,
  UI,
  useBusy,
  useWish,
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
  /** Under the name. */
  hintOf?(task: Item): string
  empty: NoTasksProps
  onOpen(task: Item): void
  /** The gateway has taken a change; `entry` is how it lists the task now. */
  onChanged(entry: Item): void
  onDeleted(id: string): void
}

/** A tap opens the task, its switch turns it on or off, a swipe deletes it. */
function TaskRow<Item extends Task>({ task, ...props }: TaskTabProps<Item> & { task: Item }) {
  const { kind, idOf, hintOf, onOpen, onChanged, onDeleted } = props
  const [, run] = useBusy()

  const [state, setState, isWaiting] = useWish(task.state === '1' ? '1' : '0', async (state) => {
    const { name, icon, num, personal } = task
    const field = kind === 'timer' ? 'iftttId' : 'programId'
    const known = { [field]: idOf(task), name, icon, num, state: task.state, personal }
    const { status, content } = await changeEntry(kind, known, { state })
    const isDone = status === 0 && !!content && idOf(content as Item) === idOf(task)
    if (isDone) onChanged(content as Item)
    else if (status === NO_ANSWER) tellTimeout()
    else UI.Toast(`${lan_str('smart_set_failure')} (${status})`, 3000, true)
    return isDone
  })

  const isOn = state === '1'
  const hint = hintOf?.(task) ?? ''
  const told = lan_str(isOn ? 'home_opened' : 'home_closed')

  async function remove() {
    const status = await removeTask(kind, idOf(task))
    if (status === 0) onDeleted(idOf(task))
    else tellFailure(status)
  }

  return (
    <SwipeRow
      name={task.name}
      style={styles.card}
      actions={[{ label: lan_str('message_delete'), onPress: () => void run(remove) }]}
    >
      <View style={styles.row}>
        <Row
          label={listText([task.name, hint, told].filter(Boolean))}
          style={styles.entry}
          onPress={() => onOpen(task)}
        >
          <RowText hint={hint}>{task.name}</RowText>
        </Row>
        <Switch
          label={task.name}
          value={isOn}
          // A second tap would only turn it back.
          onValueChange={(turnsOn) => isWaiting || setState(turnsOn ? '1' : '0')}
        />
      </View>
    </SwipeRow>
  )
}

/** Timers or routines. */
export function TaskTab<Item extends Task>(props: TaskTabProps<Item>) {
  const { tasks, idOf, empty } = props
  const sorted = useMemo(() => byName(tasks, ({ name }) => name), [tasks])
  return (
    <FlatList
      data={sorted}
      keyExtractor={idOf}
      contentContainerStyle={styles.content}
      onScrollBeginDrag={closeSwipedRow}
      ListEmptyComponent={<NoTasks {...empty} />}
      renderItem={({ item }) => <TaskRow {...props} task={item} />}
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
