/*
 * Shows the selected hours in a row and edits them in a sheet with a check mark per hour. Edits
 * stay in local state until they are saved, so closing the sheet discards them. Saving merges them
 * with the hours the record holds by then and sends the complete setting in one command.
 */
import { useRef, useState } from 'react'

import { mergeLists } from '@/app/saving/mergeEdits'
import { type SvcRecord } from '@/app/store'
import { lan_str, listText } from '@/i18n'
import {
  Button,
  clockText,
  Row,
  RowCheck,
  RowText,
  Space,
  TitledModalBox,
  type ModalControl,
} from '@/ui'

import { useChange } from '../useChange'
import { ValueRow } from '../valueRow'

import { dayHours, parseHourlySignal, serializeHourlySignal } from './chime'

const clock = (hour: number) => clockText([hour, 0])

/** Row with the hours of the hourly time signal, and a sheet to select them. */
export function HourlySignalRow({ record }: { record: SvcRecord }) {
  const sheet = useRef<ModalControl>(null)
  // Keeps the hours as they were when the sheet opened. Saving compares against them to tell the
  // user's edits from changes that reached the record in the meantime.
  const [opened, setOpened] = useState<number[]>([])
  const [chosen, setChosen] = useState<number[]>([])
  const { hours } = parseHourlySignal(record.attrId1)
  const shown = listText(hours.map(clock))
  const { isBusy, change } = useChange(record, shown)
  const label = lan_str('doorbell_gateway_tell_time_set_time')

  function open() {
    setOpened(hours)
    setChosen(hours)
    sheet.current?.open()
  }
  // Saving writes the signal as on, even with no hour selected, which sends "11000000". If the
  // merged setting equals the stored one, no report is expected; the stored text is lowercased
  // first because serializing yields lowercase digits.
  function save() {
    const { list } = mergeLists({ opened, edited: chosen, present: hours }, String)
    const cmdValue = serializeHourlySignal({ isOn: true, hours: list })
    sheet.current?.close()
    void change({
      command: { cmdId: '1', cmdValue },
      expectsNoReport: cmdValue === String(record.attrId1).toLowerCase(),
    })
  }
  // Adds hours at the end, so chosen isn't sorted. That does no harm, as serializing turns each
  // hour into a bit.
  const toggle = (hour: number) =>
    setChosen((last) =>
      last.includes(hour) ? last.filter((other) => other !== hour) : [...last, hour],
    )

  return (
    <>
      <ValueRow label={label} value={shown} isBusy={isBusy} disabled={isBusy} onPress={open} />
      <TitledModalBox
        ref={sheet}
        needTitle
        needScroll
        titleStr={label}
        footer={<Button label={lan_str('mine_save')} style={styles.save} onPress={save} />}
      >
        {dayHours.map((hour) => (
          <Row key={hour} isChosen={chosen.includes(hour)} onPress={() => toggle(hour)}>
            <RowText>{clock(hour)}</RowText>
            <RowCheck />
          </Row>
        ))}
      </TitledModalBox>
    </>
  )
}

const styles = { save: { margin: Space.l } }
