/*
 * Draws a task's actions as one flat sortable list, in which a delay header stands before the rows
 * that share its delay. The list itself stays with the parent: an edit, drop, deletion or delay
 * change computes a new array and hands it to `onChange`. Rows find their data by id through a
 * context, while their handlers read the newest props from a ref and so keep the same identity
 * across renders.
 */
import { createContext, use, useEffect, useMemo, useRef } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Colors,
  DelayTimePicker,
  Height,
  ImageRegistry,
  Pressable,
  Radius,
  SortableList,
  Space,
  Text,
  Type,
  type DelayTimePickerControl,
  type EntryPressProps,
} from '@/ui'

import {
  replaceRow,
  delayOfHeader,
  delayText,
  fromOrder,
  groupsOf,
  headerId,
  withDelay,
  without,
} from './actionList'
import { ActionRowView, ROW_HEIGHT, type RowActions } from './actionRowView'
import { type ActionRow } from './rows'

/**
 * Used for the header's style and for the height that the list is told, which must agree.
 */
const HEADER_HEIGHT = 44

interface ListItems extends RowActions {
  rows: Map<string, ActionRow>
  setDelay(delayTime: string): void
}

const Items = createContext<ListItems | undefined>(undefined)

/**
 * Row or delay header of the list. It reads its data from the context, so that not all rows
 * rerender when one has moved.
 */
function Item({ id, grip }: { id: string; grip: EntryPressProps }) {
  // The `!` holds because `ActionListView` renders its items inside the provider. `setDelay` is
  // taken out here so that it isn't passed on to the action rows.
  const { rows, setDelay, ...actions } = use(Items)!
  const row = rows.get(id)
  if (row) return <ActionRowView row={row} grip={grip} {...actions} />
  const delayTime = delayOfHeader(id)
  return <DelayHeader value={delayText(delayTime)} onPress={() => setDelay(delayTime)} />
}

/**
 * Defined outside the component so that it stays the same function when the list rerenders.
 */
const renderItem = (id: string, grip: EntryPressProps) => <Item id={id} grip={grip} />

interface ActionListViewProps {
  list: ActionRow[]
  onChange(list: ActionRow[]): void
  /** Opens the sheet that edits an action. */
  onOpen(row: ActionRow): void
}

/**
 * Sortable list of a task's actions under their delays: drag rows to another delay, edit them in
 * place, swipe to delete.
 */
export function ActionListView({ list, onChange, onOpen }: ActionListViewProps) {
  const delayPicker = useRef<DelayTimePickerControl>(null)
  const latest = useRef({ list, onChange, onOpen })
  // Has no dependency array on purpose: it runs after each render, so that the handlers below see
  // the latest props.
  useEffect(() => {
    latest.current = { list, onChange, onOpen }
  })

  const actions = useMemo(() => {
    // Starts from the latest list, not from one captured at creation. Otherwise a second edit
    // would undo the first.
    const update = (next: (list: ActionRow[]) => ActionRow[]) =>
      latest.current.onChange(next(latest.current.list))
    return {
      open: (row: ActionRow) => latest.current.onOpen(row),
      change: (row: ActionRow) => update((rows) => replaceRow(rows, row)),
      remove: ({ uniquekey }: ActionRow) => update((rows) => without(rows, uniquekey)),
      setDelay: (delayTime: string) =>
        delayPicker.current?.pickOpen({ value: delayText(delayTime), delayTime }),
    }
  }, [])
  // A changed list gives a new context value and rerenders each `Item`, but `ActionRowView` can
  // skip those whose row object and grip are unchanged.
  const items = useMemo(() => {
    const rows = new Map(list.map((row) => [row.uniquekey, row]))
    return { ...actions, rows }
  }, [actions, list])

  // Must agree with `Item`, which also takes an id without a row for a header.
  const isHeader = (id: string) => !items.rows.has(id)
  // Row a at 0 s and row x at 60 s give four ids: header 0, a, header 60, x. After a drop,
  // `fromOrder` derives the delays from this same format.
  const ids = groupsOf(list).flatMap(({ delayTime, rows }) => [
    headerId(delayTime),
    ...rows.map(({ uniquekey }) => uniquekey),
  ])

  return (
    <Items value={items}>
      <SortableList
        ids={ids}
        height={(id) => (isHeader(id) ? HEADER_HEIGHT : ROW_HEIGHT)}
        isHeader={isHeader}
        renderItem={renderItem}
        onOrder={(order) => onChange(fromOrder(list, order))}
      />
      <DelayTimePicker
        ref={delayPicker}
        selectDateFun={({ oldDelayTime, delayTime }) =>
          onChange(withDelay(list, oldDelayTime, delayTime))
        }
      />
    </Items>
  )
}

const DelayHeader = ({ value, onPress }: { value: string; onPress(): void }) => (
  <Pressable
    role="button"
    aria-label={`${lan_str('smart_set_delay_time')} ${value}`}
    style={styles.header}
    onPress={onPress}
  >
    <View style={styles.delay}>
      <Image source={ImageRegistry.smart.icon_smart_delay} style={styles.clock} />
      <Text style={styles.value}>{value}</Text>
    </View>
  </Pressable>
)

const styles = StyleSheet.create({
  // Opaque, since dragged rows pass below it.
  header: {
    height: HEADER_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: Space.l,
    backgroundColor: Colors.grayBgColor,
  },
  delay: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.xs,
    height: Height.touch - 16,
    borderRadius: Radius.pill,
    paddingHorizontal: Space.m,
    backgroundColor: Colors.white,
  },
  clock: { width: 16, height: 16 },
  value: Type.body,
})
