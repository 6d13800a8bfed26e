import { useMaxNameLength } from '@/app/utils/maxNameLength'
import { lan_str } from '@/i18n'
import { ImageRegistry, Row, RowIcon, Section, TextField } from '@/ui'

interface TaskNameProps {
  value: string
  onChange(name: string): void
}

/** Field for the name, at the top of the editors for timers and routines. */
export function TaskName({ value, onChange }: TaskNameProps) {
  const longest = useMaxNameLength()
  return (
    <Section>
      <Row>
        <RowIcon source={ImageRegistry.smart.smart_time_name} />
        <TextField
          isInRow
          isName
          placeholder={lan_str('smart_name')}
          value={value}
          maxLength={longest}
          onChangeText={onChange}
        />
      </Row>
    </Section>
  )
}
