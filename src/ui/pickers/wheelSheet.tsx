import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { StyleSheet } from 'react-native'

import { Colors } from '../colors'
import { type ModalControl } from '../sheets'
import { Space, Type } from '../sizes'
import { Text } from '../text'

import { PickerSheet } from './pickerSheet'
import { ZMScrollPickView } from './scrollPickView'

type Row = string | number

interface Question<R extends Row> {
  title: string
  rows: R[]
  /** Current value, at which the wheel opens. Default: the first row. */
  start?: R
  unit?: string
  /** Text above the wheel. */
  hint?: string
  /** Called with the selected row and its index. */
  onConfirm(row: R, index: number): void
}

export interface WheelSheetControl {
  open<R extends Row>(question: Question<R>): void
}

/**
 * Sheet with one wheel, to select one of many values. A page needs only one such sheet for all its
 * settings, as `open` sets the title and the rows.
 */
export function WheelSheet({ ref }: { ref: Ref<WheelSheetControl> }) {
  const sheet = useRef<ModalControl>(null)
  const [question, setQuestion] = useState<Question<Row>>()
  const [index, setIndex] = useState(0)

  useImperativeHandle(ref, () => ({
    open(asked) {
      setQuestion(asked as unknown as Question<Row>)
      setIndex(
        Math.max(
          0,
          asked.rows.findIndex((row) => row === asked.start),
        ),
      )
      sheet.current?.open()
    },
  }))

  const { title = '', rows = [], unit = '', hint, onConfirm } = question ?? {}
  function confirm() {
    const row = rows[index]
    if (row !== undefined) onConfirm?.(row, index)
  }

  return (
    <PickerSheet ref={sheet} title={title} onConfirm={confirm}>
      {!!hint && <Text style={styles.hint}>{hint}</Text>}
      <ZMScrollPickView
        dataArray={[rows]}
        selectValue={[index]}
        units={[unit]}
        onChanged={({ row }) => setIndex(row)}
      />
    </PickerSheet>
  )
}

const styles = StyleSheet.create({
  hint: {
    ...Type.hint,
    paddingHorizontal: Space.xl,
    paddingBottom: Space.s,
    color: Colors.threeFsColor,
    textAlign: 'center',
  },
})
