import { lan_str, type TextKey } from '@/i18n'
import { twoDigits, ZMScrollPickView } from '@/ui'

interface TimeWheelPickerProps {
  /** Time such as "07:30:00"; an invalid one is shown as midnight. */
  value: string
  /** Whether to show the wheel for hours, for minutes and for seconds: 1 shows it, 0 hides it. */
  proportion: (0 | 1)[]
  hourStep?: number
  minuteStep?: number
  secondStep?: number
  onChange(time: string): void
}

const units: TextKey[] = ['message_hour', 'message_minute', 'device_second']
const ends = [24, 60, 60]

const column = (end: number, step: number) =>
  Array.from({ length: Math.ceil(end / step) }, (_, index) => index * step)

export function TimeWheelPicker(props: TimeWheelPickerProps) {
  const { value, proportion, hourStep = 1, minuteStep = 1, secondStep = 1, onChange } = props
  const steps = [hourStep, minuteStep, secondStep]
  const columns = ends.map((end, index) => column(end, steps[index] ?? 1))
  const fields = value.split(':').map(Number)
  const rows = columns.map((numbers, index) => Math.max(0, numbers.indexOf(fields[index] ?? 0)))
  const isShown = (_: unknown, index: number) => proportion[index] === 1
  const shown = columns.map((_, index) => index).filter((index) => proportion[index] === 1)

  return (
    <ZMScrollPickView
      dataArray={columns.filter(isShown).map((numbers) => numbers.map(twoDigits))}
      selectValue={rows.filter(isShown)}
      units={units.filter(isShown).map((key) => lan_str(key))}
      onChanged={({ col, row }) => {
        const turned = rows.map((old, index) => (index === shown[col] ? row : old))
        onChange(turned.map((row, index) => twoDigits(columns[index]?.[row] ?? 0)).join(':'))
      }}
    />
  )
}
