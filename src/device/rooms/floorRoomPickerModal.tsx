/*
 * Shows one or two wheels in a sheet and returns the selected values as text. The selected rows
 * are kept here as a pair, which the wheels change and which is set anew when the sheet opens or
 * when the lists or start rows change. Confirming looks the pair up in the two lists.
 */
import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, PickerSheet, Text, ZMScrollPickView, type ModalControl } from '@/ui'

type Value = number | string

export interface FloorRoomPickerControl {
  modalShow(): void
}

interface FloorRoomPickerModalProps {
  ref?: Ref<FloorRoomPickerControl>
  title?: string
  firstList?: Value[]
  secondList?: Value[]
  /**
   * Rows that are selected when the sheet opens. If omitted, the wheels stay where they were when
   * it was closed.
   */
  firstIndex?: number
  secondIndex?: number
  confirmAction(first: string, second: string): void
}

/** A value that isn't in the list has index -1: select the first row instead. */
const startOf = (row: number) => Math.max(0, row)

/** Sheet to select a pair of values on two wheels. */
export function FloorRoomPickerModal({
  ref,
  title = lan_str('app_data'),
  firstList = [],
  secondList = [],
  firstIndex,
  secondIndex,
  confirmAction,
}: FloorRoomPickerModalProps) {
  const sheet = useRef<ModalControl>(null)
  const [rows, setRows] = useState<[number, number]>([0, 0])
  // A given index wins over the row passed in: with firstIndex -1 and secondIndex omitted, [2, 3]
  // becomes [0, 3].
  const opened = ([first, second]: [number, number] = [0, 0]): [number, number] => [
    startOf(firstIndex ?? first),
    startOf(secondIndex ?? second),
  ]
  useImperativeHandle(ref, () => ({
    modalShow() {
      setRows(opened)
      sheet.current?.open()
    },
  }))

  // Compared as text, because a parent may pass new arrays with the same content on each render,
  // and these must not move the wheels.
  const lists = JSON.stringify([firstList, secondList, firstIndex, secondIndex])
  const [known, setKnown] = useState('')
  if (lists !== known) {
    setKnown(lists)
    // Called without rows, so a wheel without an index goes back to 0: its old row may not exist
    // in the new list.
    setRows(opened())
  }

  // The first list needs two values to get a wheel. With ['A'], ['x', 'y'] and no indexes, only
  // the second list is shown; the first row stays 0, so confirming still returns 'A'.
  const hasFirst = firstList.length > 1
  const [first, second] = rows
  const textOf = (value: Value | undefined) => String(value ?? '')

  return (
    <PickerSheet
      ref={sheet}
      title={title}
      onConfirm={() => confirmAction(textOf(firstList[first]), textOf(secondList[second]))}
    >
      {secondList.length ? (
        <ZMScrollPickView
          key={known}
          dataArray={hasFirst ? [firstList, secondList] : [secondList]}
          selectValue={hasFirst ? rows : [second]}
          onChanged={({ col, row }) =>
            setRows((now) => (hasFirst && col === 0 ? [row, now[1]] : [now[0], row]))
          }
        />
      ) : (
        <Text style={styles.empty}>{lan_str('app_no_data')}</Text>
      )}
    </PickerSheet>
  )
}

const styles = StyleSheet.create({
  empty: { padding: 60, color: Colors.threeFsColor, fontSize: 15, textAlign: 'center' },
})
