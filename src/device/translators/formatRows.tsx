/*
 * Shows a radio row for each format of serial data. The chosen format is held by the parent, which
 * gets the new one through `onChange`.
 */
import { lan_str, type TextKey } from '@/i18n'
import { Row, RowCheck, RowText, Section } from '@/ui'

import { type Format } from './instructions'

const formats: [Format, TextKey][] = [
  ['hex', 'device_translator_hex'],
  ['text', 'device_translator_string'],
]

interface FormatRowsProps {
  format: Format
  onChange(format: Format): void
}

/**
 * Pressing the row that is already chosen does nothing, so `onChange` is called only with a
 * different format.
 */
export const FormatRows = ({ format, onChange }: FormatRowsProps) => (
  <Section title={lan_str('device_translator_instruction_mode')}>
    {formats.map(([one, name]) => (
      <Row
        key={one}
        isRadio
        isChosen={one === format}
        onPress={() => one !== format && onChange(one)}
      >
        <RowText>{lan_str(name)}</RowText>
        <RowCheck />
      </Row>
    ))}
  </Section>
)
