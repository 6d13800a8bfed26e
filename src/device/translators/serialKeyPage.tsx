/*
 * Edits a draft with a name, a data format, a list of instructions and the pause between them, and
 * passes the serialized key to `KeyEditor` for saving. Each format has its own list, and the
 * fields, the validation and the serialization all use the list of the chosen format.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { lan_str, withUnit } from '@/i18n'
import {
  Colors,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  Space,
  Text,
  Type,
  useDraft,
  WheelSheet,
  type WheelSheetControl,
} from '@/ui'

import { DataField } from './dataField'
import { FormatRows } from './formatRows'
import { type Format } from './instructions'
import { KeyEditor } from './keyEditor'

interface SerialDraft {
  name: string
  format: Format
  /**
   * Separate lists keep what was typed in one format while the user looks at the other; switching
   * back shows it again.
   */
  data: Record<Format, string[]>
  /** Pause between two instructions, in milliseconds. */
  interval: number
}

/**
 * Each list begins with one empty string, so that the page opens with one empty field.
 */
const newKey: SerialDraft = {
  name: '',
  format: 'hex',
  data: { hex: [''], text: [''] },
  interval: 200,
}

/**
 * Once the list has this many fields, the row that adds another one disappears.
 */
const MOST_INSTRUCTIONS = 11

/**
 * Seconds as text from '0.2' to '5.0' in steps of 0.2. The fixed decimal matters because the
 * wheel's start value is formatted the same way: 200 ms becomes '0.2', and 1000 ms becomes '1.0',
 * not '1'.
 */
const intervals = Array.from({ length: 25 }, (_, index) => ((index + 1) / 5).toFixed(1))

/**
 * Empty fields are dropped and the rest joined with commas: 'A1B2', '' and 'C3' give 'A1B2,C3'.
 * The comma is unambiguous because `typedData` keeps only letters and digits in a field.
 */
export const serializeSerialKey = ({ name, format, data, interval }: SerialDraft) => ({
  name,
  hs: format === 'hex' ? 0 : 1,
  count: String(interval),
  datagroup: data[format].filter(Boolean).join(),
  link: '0',
  curs: '',
})

/** Page to create a key (button) that sends instructions over a serial line. */
export function SerialKeyPage({ route }: ScreenProps<'Translate_USB_create_edit'>) {
  const { draft, edit, isEdited } = useDraft(newKey)
  const { name, format, interval } = draft
  // Instructions typed in the other format don't count for the validation: with a filled text list
  // and an empty hexadecimal one, the error remains as long as 'hex' is chosen.
  const data = draft.data[format]
  const setData = (typed: string[]) => edit({ data: { ...draft.data, [format]: typed } })
  const wheel = useRef<WheelSheetControl>(null)
  const pause = lan_str('device_translator_instruction_time')

  const askInterval = () =>
    wheel.current?.open({
      title: pause,
      rows: intervals,
      start: (interval / 1000).toFixed(1),
      unit: lan_str('device_second'),
      // Converts seconds back to milliseconds, '1.4' to 1400. Rounding removes any floating-point
      // remainder, which would otherwise appear in the serialized `count`.
      onConfirm: (seconds) => edit({ interval: Math.round(1000 * Number(seconds)) }),
    })

  // The index works as the key of a field because fields of a format are only changed in place or
  // appended, and their values may be equal.
  return (
    <KeyEditor
      params={route.params}
      name={name}
      onName={(typed) => edit({ name: typed })}
      isEdited={isEdited}
      error={data.some(Boolean) ? undefined : 'input_correct_cmd'}
      newKey={serializeSerialKey(draft)}
    >
      <FormatRows format={format} onChange={(next) => edit({ format: next })} />
      <Section title={lan_str('instruction_value')}>
        <Row onPress={askInterval}>
          <RowText hint={lan_str('device_translator_instruction_time_hint')}>{pause}</RowText>
          <RowValue>{withUnit(interval / 1000, 's')}</RowValue>
          <RowArrow />
        </Row>
        <View style={styles.fields}>
          {data.map((value, index) => (
            <DataField
              key={index}
              aria-label={`${lan_str('instruction_value')} ${index + 1}`}
              placeholder={lan_str('input_translate_value')}
              format={format}
              data={value}
              onChange={(typed) => setData(data.with(index, typed))}
            />
          ))}
        </View>
        {data.length < MOST_INSTRUCTIONS && (
          <Row onPress={() => setData([...data, ''])}>
            <Text style={styles.add}>+ {lan_str('device_translator_instruction_add')}</Text>
          </Row>
        )}
      </Section>
      <WheelSheet ref={wheel} />
    </KeyEditor>
  )
}

const styles = StyleSheet.create({
  fields: { gap: Space.m, padding: Space.l },
  add: { ...Type.row, color: Colors.greenText },
})
