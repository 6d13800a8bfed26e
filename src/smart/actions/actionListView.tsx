import { useRef } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Colors,
  DelayTimePicker,
  Height,
  ImageRegistry,
  Radius,
  SortableList,
  Space,
  Text,
  Type,
  type DelayTimePickerControl,
  type Grip,
} from '@/ui'

import { delayText, fromOrder, groupsOf, headerId, withDelay, without } from './actionList'
import { ActionRowView, ROW_HEIGHT } from './actionRowView'
import { type ActionRow } from './rows'

const HEADER_HEIGHT = 44

interface ActionListViewProps {
  list: ActionRow[]
  onChange(list: ActionRow[]): void
  /** Opens what an action does for editing. */
  onOpen(row: ActionRow): void
}

/** The actions of a task under their delays: dragged between them, changed in place, swiped away. */
export function ActionListView({ list, onChange, onOpen }: ActionListViewProps) {
  const delayPicker = useRef<DelayTimePickerControl>(null)
  const groups = groupsOf(list)
  const rows = new Map(list.map((row) => [row.uniquekey, row]))
  const ids = groups.flatMap((group) => [
    headerId(group.delayTime),
    ...group.rows.map(({ uniquekey }) => uniquekey),
  ])
  const isHeader = (id: string) => !rows.has(id)

  function renderItem(id: string, grip: Grip) {
    const row = rows.get(id)
    if (!row) {
      const group = groups.find(({ delayTime }) => headerId(delayTime) === id)
      const delayTime = group?.delayTime ?? '0'
      const value = delayText(delayTime)
      return (
        <DelayHeader
          value={value}
          onPress={() => delayPicker.current?.pickOpen({ value, delayTime })}
        />
      )
    }
    return (
      <ActionRowView
        row={row}
        grip={grip}
        onOpen={() => onOpen(row)}
        onChange={(next) => onChange(list.map((one) => (one === row ? next : one)))}
        onDelete={() => onChange(without(list, id))}
      />
    )
  }

  return (
    <>
      <SortableList
        ids={ids}
        height={(id) => (isHeader(id) ? HEADER_HEIGHT : ROW_HEIGHT)}
        isFixed={isHeader}
        renderItem={renderItem}
        onOrder={(order) => onChange(fromOrder(list, order))}
      />
      <DelayTimePicker
        ref={delayPicker}
        selectDateFun={({ oldDelayTime, delayTime }) =>
          onChange(withDelay(list, oldDelayTime, delayTime))
        }
      />
    </>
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
  header: { height: HEADER_HEIGHT, justifyContent: 'center', paddingHorizontal: Space.l },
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
