/*
 * Lays the switch columns out three to a row in a sortable list, with page numbers in a narrow
 * strip at the end. The grid keeps no state: reordering, removing and swapping each compute a new
 * list from `columns` and hand it to `onChange`, while a press on a free slot goes to `onFill`.
 * The keys from `keysOf` link the list's entries to positions in `columns`.
 */
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Colors,
  Directed,
  ImageRegistry,
  PictureButton,
  Radius,
  SortableList,
  Text,
  Type,
} from '@/ui'

import { inOrderOf, keysOf } from '../keys'

import { isEmpty, shownAt, withoutSlot, withSwapped, type Column } from './columns'
import { FilledSlot, EmptySlot } from './slot'

/**
 * Height of one column, and so of one row of the list. The page numbers derive their spacing from
 * it too, so that each stays beside its row.
 */
const HEIGHT = 200
const GAP = 6
/** Width of the column with the page numbers. */
const NUMBERS = 20

interface SwitchGridProps {
  columns: Column[]
  width: number
  zoneId: string | undefined
  onChange(columns: Column[]): void
  /**
   * Called when the user presses a free slot. `index` is the index of the column, `slot` the
   * position in that column (0 or 1).
   */
  onFill(index: number, slot: number): void
}

/**
 * Grid of the switches, always laid out left to right, as on the panel itself. Three columns make a
 * page.
 */
export function SwitchGrid({ columns, width, zoneId, onChange, onFill }: SwitchGridProps) {
  const keys = keysOf(columns)
  return (
    <Directed to="ltr" style={styles.grid}>
      <View style={{ width: width - NUMBERS }}>
        <SortableList
          isFromLeft
          ids={keys}
          columns={3}
          gap={GAP}
          width={width - NUMBERS}
          height={HEIGHT}
          onOrder={(order) => onChange(inOrderOf(columns, order))}
          renderItem={(key) => {
            // The list renders by key, but the edits work by position, so the position is looked
            // up again on each render. With 7 columns, positions 0, 3 and 6 start the rows
            // numbered 1, 2 and 3.
            const index = keys.indexOf(key)
            // A key that isn't found gives position -1, which reads as an empty column and draws
            // no slots.
            const column = columns[index] ?? []
            return (
              <View style={styles.column}>
                {column.map((entry, slot) => {
                  const shown = shownAt(entry)
                  const remove = () => onChange(withoutSlot(columns, index, slot))
                  return shown ? (
                    <FilledSlot key={slot} shown={shown} zoneId={zoneId} onRemove={remove} />
                  ) : (
                    <EmptySlot key={slot} onPress={() => onFill(index, slot)} />
                  )
                })}
                {column.length > 1 && !column.every(isEmpty) && (
                  <View style={styles.line}>
                    <PictureButton
                      label={lan_str('panel_swap')}
                      picture={ImageRegistry.common.icon_lmx_change}
                      size={20}
                      onPress={() => onChange(withSwapped(columns, index))}
                    />
                  </View>
                )}
              </View>
            )
          }}
        />
      </View>
      <View>
        {columns.flatMap((_, index) =>
          index % 3
            ? []
            : [
                <Text key={index} style={styles.number}>
                  {index / 3 + 1}
                </Text>,
              ],
        )}
      </View>
    </Directed>
  )
}

/**
 * A page number is `HEIGHT + GAP` = 206 high, one row plus the gap below it. `line` ignores
 * touches itself (`box-none`), so the slots beside the swap button stay pressable.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row' },
  number: {
    ...Type.small,
    width: NUMBERS,
    height: HEIGHT + GAP,
    color: Colors.white,
    lineHeight: HEIGHT,
    textAlign: 'center',
    opacity: 0.6,
  },
  column: {
    height: HEIGHT,
    borderRadius: Radius.tile,
    backgroundColor: 'rgba(255, 255, 255, 0.14)',
  },
  line: {
    position: 'absolute',
    top: HEIGHT / 2 - 22,
    start: 0,
    end: 0,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
})
