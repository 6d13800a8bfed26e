/*
 * Edits the time span in which a key is valid, as a controlled form: the draft belongs to the
 * parent, and every edit goes up through `onChange` as a change of one field. Days are asked for
 * in a dialog that is awaited, while both time rows share one picker. `validityError` judges the
 * same draft, giving the text key of the problem.
 */
import { useRef, useState } from 'react'

import { lan_str, type TextKey } from '@/i18n'
import {
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  Switch,
  TimeSelectModal,
  type TimeSelectControl,
} from '@/ui'

import { askDay } from './askDay'
import { isInOrder, type Validity } from './keys'

export interface ValidityDraft extends Validity {
  isLimited: boolean
}

/**
 * The times already span the whole day, so after switching to a limited validity only the two days
 * are still missing.
 */
export const unlimited: ValidityDraft = {
  isLimited: false,
  firstDay: '',
  lastDay: '',
  from: '00:00',
  until: '23:59',
}

/**
 * Undefined means that nothing is wrong. An unlimited draft passes whatever its days hold, and
 * missing days are reported before the order is checked: with `firstDay` set and `lastDay` empty
 * the result is 'device_lock_set_time'.
 */
export function validityError(draft: ValidityDraft): TextKey | undefined {
  if (!draft.isLimited) return undefined
  if (!draft.firstDay || !draft.lastDay) return 'device_lock_set_time'
  return isInOrder(draft) ? undefined : 'device_lock_temporary_user_day'
}

const days: ['firstDay' | 'lastDay', TextKey][] = [
  ['firstDay', 'device_lock_stard_time'],
  ['lastDay', 'device_lock_end_time'],
]
const times: ['from' | 'until', TextKey][] = [
  ['from', 'message_starting_time'],
  ['until', 'message_end_time'],
]

interface ValidityFieldsProps {
  validity: ValidityDraft
  disabled?: boolean
  /**
   * Receives only the changed field, so the parent has to merge it into its draft.
   */
  onChange(change: Partial<ValidityDraft>): void
}

/** Fields for the validity of a key: unlimited, or from one day and time to another. */
export function ValidityFields({ validity, disabled, onChange }: ValidityFieldsProps) {
  const sheet = useRef<TimeSelectControl>(null)
  // The time row pressed last, which tells the shared picker its title and the field to fill.
  const [time, setTime] = useState(times[0]!)
  const { isLimited } = validity

  async function chooseDay(name: 'firstDay' | 'lastDay', label: TextKey) {
    const day = await askDay(lan_str(label), validity[name])
    // Without a chosen day the draft keeps its old one.
    if (day) onChange({ [name]: day })
  }

  return (
    <Section>
      <Row>
        <RowText hint={lan_str('device_lock_time_hint')}>
          {lan_str('device_lock_password_time')}
        </RowText>
        <Switch
          label={lan_str('device_lock_password_time')}
          value={isLimited}
          disabled={disabled}
          onValueChange={(on) => onChange({ isLimited: on })}
        />
      </Row>
      {isLimited &&
        days.map(([name, label]) => (
          <Row key={name} disabled={disabled} onPress={() => void chooseDay(name, label)}>
            <RowText>{lan_str(label)}</RowText>
            <RowValue isUrgent={!validity[name]}>
              {validity[name] || lan_str('device_lock_enter_pasword_button')}
            </RowValue>
            <RowArrow />
          </Row>
        ))}
      {isLimited &&
        times.map(([name, label]) => (
          <Row
            key={name}
            disabled={disabled}
            onPress={() => {
              // Has to be set for each press, or the picked time would go to the field of the row
              // used before.
              setTime([name, label])
              sheet.current?.pickOpen(validity[name])
            }}
          >
            <RowText>{lan_str(label)}</RowText>
            <RowValue>{validity[name]}</RowValue>
            <RowArrow />
          </Row>
        ))}
      <TimeSelectModal
        ref={sheet}
        titleText={lan_str(time[1])}
        selectDateFun={({ startTime }) => onChange({ [time[0]]: startTime })}
      />
    </Section>
  )
}
