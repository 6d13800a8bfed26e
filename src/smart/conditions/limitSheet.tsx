/*
 * Lets the user set a threshold and its direction, and hands the result back as one attribute id
 * with its value as text. The parent calls `open` through the ref, which copies the options into
 * state and resets side and value before the sheet appears. If the limit has a legend, a text
 * field and a slider edit that state, otherwise a wheel with two columns does. The caller hears
 * nothing until the user confirms.
 */
import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Colors,
  numbers,
  PickerSheet,
  Radius,
  Segments,
  Space,
  Text,
  TextInput,
  Type,
  ZMScrollPickView,
  type ModalControl,
} from '@/ui'
import { Slider } from '@/ui/sliders'

import { type Choice, type Limit } from './conditions'

interface OpenOptions {
  title: string
  limit: Limit
  /**
   * Attribute of the condition that is selected at the moment: `limit.above` or `limit.below`.
   * Undefined if none is selected.
   */
  attrId?: string
  /**
   * Threshold to start from. If undefined, the sheet starts at `limit.start`; a 0 is kept, as it
   * is a valid threshold for some limits.
   */
  value?: number
  onConfirm(condition: Pick<Choice, 'attrId' | 'attrValue'>): void
}

export interface LimitSheetControl {
  open(options: OpenOptions): void
}

/**
 * Labels in the order that `side` counts: 0 is above, 1 is below. Being a function, it looks the
 * texts up at each render, not once when the module loads.
 */
const sides = () => [lan_str('device_above').trim(), lan_str('device_below').trim()]

/** Sheet to select a threshold, and whether the value has to be above or below it. */
export function LimitSheet({ ref }: { ref: Ref<LimitSheetControl> }) {
  const sheet = useRef<ModalControl>(null)
  const [options, setOptions] = useState<OpenOptions>()
  const [side, setSide] = useState(0)
  const [value, setValue] = useState(0)

  useImperativeHandle(ref, () => ({
    open(newOptions) {
      setOptions(newOptions)
      // Without a selected attribute the sheet starts at "above". For a limit with above '3' and
      // below '4', '4' gives 1, while '3' and undefined give 0.
      setSide(newOptions.attrId === newOptions.limit.below ? 1 : 0)
      setValue(newOptions.value ?? newOptions.limit.start)
      sheet.current?.open()
    },
  }))

  const { title = '', limit, onConfirm } = options ?? {}
  // Before the first `open` there is no limit, but the sheet has to be mounted already: otherwise
  // its ref would be empty and that first call would open nothing.
  if (!limit)
    return (
      <PickerSheet ref={sheet} title={title} onConfirm={() => undefined}>
        {null}
      </PickerSheet>
    )
  const { low, high, unit, legend } = limit

  // Ignores input that isn't made of digits or exceeds `high`, so the field keeps its number: with
  // a high of 350, "35" is taken and "351" is not. Cleared text counts as 0. The lower bound isn't
  // checked here, as a number may be too small while it is being typed.
  function type(text: string) {
    const number = Number(text || 0)
    if (/^\d*$/.test(text) && number <= high) setValue(number)
  }

  // Confirming raises a value that is too small to `low`. The wheel works with row numbers, so
  // `low` is subtracted for the selection and added again on change: with a low of 1, the value 16
  // is row 15.
  return (
    <PickerSheet
      ref={sheet}
      title={title}
      onConfirm={() =>
        onConfirm?.({
          attrId: side === 0 ? limit.above : limit.below,
          attrValue: String(Math.max(low, value)),
        })
      }
    >
      {legend ? (
        <View style={styles.box}>
          <Segments labels={sides()} chosen={side} onChoose={setSide} />
          <View style={styles.middle}>
            <View style={styles.field}>
              <TextInput
                aria-label={title}
                inputMode="numeric"
                maxLength={12}
                value={String(value)}
                style={styles.number}
                onChangeText={type}
              />
              <Text style={styles.unit}>{unit}</Text>
            </View>
            <View style={styles.legend}>
              <Text style={styles.legendTitle}>{lan_str(legend.title)}</Text>
              {legend.rows.map(([range, grade]) => (
                <View key={range} style={styles.grade}>
                  <Text style={styles.range}>{range}</Text>
                  <Text style={styles.gradeName}>{lan_str(grade)}</Text>
                </View>
              ))}
            </View>
          </View>
          <Slider isLive label={title} min={low} max={high} value={value} onChange={setValue} />
        </View>
      ) : (
        <ZMScrollPickView
          isInReadingOrder
          dataArray={[sides(), numbers(low, high)]}
          selectValue={[side, value - low]}
          units={['', unit]}
          onChanged={({ col, row }) => (col === 0 ? setSide(row) : setValue(low + row))}
        />
      )}
    </PickerSheet>
  )
}

const styles = StyleSheet.create({
  box: { paddingBottom: Space.l },
  middle: { flexDirection: 'row', alignItems: 'center', gap: Space.l, padding: Space.l },
  field: { flex: 1, alignItems: 'center' },
  number: {
    ...Type.house,
    width: 110,
    minHeight: 52,
    borderWidth: 1,
    borderRadius: Radius.tile,
    backgroundColor: Colors.grayBgColor,
    textAlign: 'center',
  },
  unit: { ...Type.body, marginTop: Space.xs, color: Colors.threeFsColor },
  legend: { flex: 1, gap: Space.xs },
  legendTitle: { ...Type.hint, fontWeight: '600' },
  grade: { flexDirection: 'row', justifyContent: 'space-between', gap: Space.s },
  range: { ...Type.small, color: Colors.threeFsColor },
  gradeName: Type.small,
})
