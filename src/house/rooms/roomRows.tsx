import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Colors,
  Height,
  ImageRegistry,
  PictureButton,
  SortableList,
  SortHandle,
  Space,
  Text,
  Type,
} from '@/ui'

interface Named {
  id: string
  name: string
}

/**
 * Returns the entries with the given ids, in the order of the ids. Skips ids without an entry:
 * somebody else may have deleted that entry.
 */
export const sortedByIds = <Entry,>(
  ids: string[],
  entries: Entry[],
  idOf: (entry: Entry) => string,
) => ids.flatMap((id) => entries.find((entry) => idOf(entry) === id) ?? [])

interface SortedRowsProps {
  rows: Named[]
  onOrder(ids: string[]): void
  /** Opens the editor of an entry. Undefined if the rows can only be sorted. */
  onEdit?(id: string): void
}

/** Sortable list of floors or rooms, with edit buttons. */
export const SortedRows = ({ rows, onOrder, onEdit }: SortedRowsProps) => (
  <SortableList
    ids={rows.map(({ id }) => id)}
    height={Height.row}
    onOrder={onOrder}
    renderItem={(id) => {
      const name = rows.find((row) => row.id === id)?.name ?? ''
      return (
        <View style={styles.row}>
          <SortHandle />
          <Text style={styles.name} numberOfLines={1}>
            {name}
          </Text>
          {onEdit && (
            <PictureButton
              label={`${lan_str('device_edit_1')} ${name}`}
              picture={ImageRegistry.deviceIcon.icon_svcName_edit}
              onPress={() => onEdit(id)}
            />
          )}
        </View>
      )
    }}
  />
)

const styles = StyleSheet.create({
  row: {
    height: Height.row,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    paddingHorizontal: Space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.borderColor,
    backgroundColor: Colors.white,
  },
  name: { ...Type.row, flex: 1 },
})
