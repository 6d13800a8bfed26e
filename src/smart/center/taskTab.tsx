import { useMemo } from 'react'
import { FlatList, StyleSheet, type ImageSourcePropType } from 'react-native'

import { changeEntry, removeTask } from '@/app/tasks/saveTask'
import { byName } from '@/app/utils/sortKey'
import { lan_str } from '@/i18n'
import {
  closeSwipedRow,
  Colors,
  EmptyState,
  Radius,
  Row,
  RowText,
  Space,
  SwipeRow,
  Switch,
  UI,
} from '@/ui'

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
  empty: { picture: ImageSourcePropType; text: string }
  onOpen(task: Item): void
  /** The gateway has taken a change; `entry` is how it lists the task now. */
  onChanged(entry: Item): void
  onDeleted(id: string): void
}

/** Timers or routines: a tap opens one, its switch turns it on or off, a swipe deletes it. */
export function TaskTab<Item extends Task>(props: TaskTabProps<Item>) {
  const { kind, tasks, idOf, hintOf, empty, onOpen, onChanged, onDeleted } = props
  const sorted = useMemo(() => byName(tasks, ({ name }) => name), [tasks])

  async function toggle(task: Item) {
    const { name, icon, num, personal } = task
    const state = task.state === '0' ? '1' : '0'
    const field = kind === 'timer' ? 'iftttId' : 'programId'
    const entry = { [field]: idOf(task), name, icon, num, state, personal }
    const { status, content } = await changeEntry(kind, entry)
    if (status === 0 && content && idOf(content as Item) === idOf(task)) onChanged(content as Item)
    else UI.Toast(`${lan_str('smart_set_failure')} (${status})`, 3000, true)
  }

  async function remove(task: Item) {
    if (await removeTask(kind, idOf(task))) onDeleted(idOf(task))
    else UI.Toast(lan_str('smart_set_failure'), 3000, true)
  }

  return (
    <FlatList
      data={sorted}
      keyExtractor={idOf}
      contentContainerStyle={styles.content}
      onScrollBeginDrag={closeSwipedRow}
      ListEmptyComponent={<EmptyState {...empty} />}
      renderItem={({ item }) => (
        <SwipeRow
          name={item.name}
          style={styles.card}
          actions={[{ label: lan_str('message_delete'), onPress: () => void remove(item) }]}
        >
          <Row label={item.name} style={styles.row} onPress={() => onOpen(item)}>
            <RowText hint={hintOf?.(item)}>{item.name}</RowText>
            <Switch
              label={item.name}
              value={item.state === '1'}
              onValueChange={() => void toggle(item)}
            />
          </Row>
        </SwipeRow>
      )}
    />
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: Space.s, padding: Space.m },
  card: { borderRadius: Radius.tile, backgroundColor: Colors.white, overflow: 'hidden' },
  row: { minHeight: 64, borderBottomWidth: 0, backgroundColor: Colors.white },
})
