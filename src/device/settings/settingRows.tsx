/*
 * Renders setting rows and carries out what a press on them does. Rows are first filtered for the
 * record and user and split into cards, then each goes to the component for its kind. Plain rows
 * share one press handler, which checks whether the row can be used, asks for confirmation, opens
 * a sheet if a value has to be selected, and finally sends a command or opens a page. The sheets
 * come from a provider around all cards, so the handler works only inside it.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { useHouse, type SvcRecord } from '@/app/store'
import { lan_str, withUnit } from '@/i18n'
import {
  Colors,
  Row,
  RowText,
  RowValue,
  Section,
  Space,
  Switch,
  Text,
  Type,
  UI,
  useDoubleTapGuard,
} from '@/ui'

import { isOnline, type PanelCommand } from '../commands'

import { RadioList } from './radioList'
import { general, rowTable } from './rowTable'
import {
  type ChoiceRow,
  type NoteRow,
  type PlainRow,
  type NumberRow,
  type SettingRow,
  type SpanRow,
} from './settingRow'
import { SheetProvider, useSheets } from './sheets'
import { useChange } from './useChange'
import { ValueRow } from './valueRow'

/** Text of the row's current value. */
export function textOf(row: PlainRow, record: SvcRecord): string {
  switch (row.kind) {
    case 'switch':
      return row.text?.(record) ?? ''
    case 'choice':
      // The row's own text wins, even if it is empty; next comes the name of the current choice. A
      // value that matches no choice gives an empty text.
      return (
        row.text?.(record) ??
        row.choices(record).find(([code]) => code === row.value(record))?.[1] ??
        ''
      )
    case 'number':
      return row.text?.(record) ?? withUnit(row.value(record), row.unit?.() ?? '')
    case 'span': {
      const ends = row.value(record)
      return ends ? withUnit(ends.join('~'), row.unit) : lan_str('device_details_not_set')
    }
    default:
      return row.value?.(record) ?? ''
  }
}

/** Options of a row's picker wheel, and the command for each. */
function wheelOf(row: ChoiceRow | NumberRow, record: SvcRecord) {
  // Names, codes and commands share one index, so a position on the wheel is enough to find the
  // command.
  if (row.kind === 'choice') {
    const choices = row.choices(record)
    return {
      names: choices.map(([, name]) => name),
      codes: choices.map(([code]) => code),
      current: row.value(record),
      commandAt: (index: number) => row.command(choices[index]![0], record),
    }
  }
  const numbers = row.numbers(record)
  return {
    names: numbers,
    codes: numbers.map(String),
    current: String(row.value(record)),
    unit: row.unit?.(),
    commandAt: (index: number) => row.command(numbers[index]!, record),
  }
}

interface RowProps {
  row: PlainRow
  record: SvcRecord
}

/** Handles a press on the row: confirmation, selection of a value, and the command. */
function usePress(row: PlainRow, record: SvcRecord) {
  const sheets = useSheets()
  const isRepeatedTap = useDoubleTapGuard()
  // A switch passes its raw value, because its text is optional and would be empty both before and
  // after a change.
  const position = row.kind === 'switch' ? String(row.value(record)) : textOf(row, record)
  const { isBusy, change } = useChange(record, position)

  // Resolves to true at once if the row has no question or the question doesn't apply; otherwise
  // the user's answer decides. Rows with a wheel or list can ask twice: on the press, and with the
  // code that was selected.
  const agrees = async (chosen?: string) => {
    const question = 'question' in row && row.question?.(record, chosen)
    return !question || sheets.ask(question)
  }
  const send = (command: PanelCommand, expectsNoReport = false) =>
    change({ command, expectsNoReport, endpoint: row.endpoint })
  const showToast = (text: string) => UI.Toast(text, 3000, false, 'center')

  function selectValue(setting: ChoiceRow | NumberRow) {
    const { names, codes, current, unit, commandAt } = wheelOf(setting, record)
    const confirm = async (index: number) => {
      const command = commandAt(index)
      // A choice without a command ends here, before any second question. Selecting the current
      // value again still sends the command, but flagged as expecting no report, since the value
      // stays the same.
      if (command && (await agrees(codes[index]))) await send(command, codes[index] === current)
    }
    if (setting.kind === 'choice' && setting.isListed) {
      return sheets.list({
        title: lan_str(setting.title ?? row.label),
        hint: setting.explanation && lan_str(setting.explanation),
        choices: setting
          .choices(record)
          .map(([code, name]) => ({ code, name, warning: setting.warning?.(code) })),
        current,
        isAtOnce: setting.isListed === 'atOnce',
        // The list reports a code while `confirm` takes an index, so the code is looked up first.
        onConfirm: (code) => void confirm(codes.indexOf(code)),
      })
    }
    sheets.wheel({
      title: lan_str(setting.title ?? row.label),
      hint: setting.explanation && lan_str(setting.explanation),
      rows: names,
      start: names[codes.indexOf(current)],
      unit,
      onConfirm: (_, index) => void confirm(index),
    })
  }

  function selectSpan({ label, unit, numbers, value, command }: SpanRow) {
    const current = value(record)
    // If nothing is set, the sheet starts at the two lowest numbers, such as 10 and 20; the zeros
    // only matter for a list that is too short.
    const [low = 0, next = 0] = numbers(record)
    sheets.span({
      title: `${lan_str(label)} (${unit})`,
      numbers: numbers(record),
      start: current ?? [low, next],
      // Compares the ends as text, because two arrays with equal numbers are still different
      // objects: [30, 200] and a stored [30, 200] both become "30,200". An unset span becomes
      // "undefined" and so never matches.
      onConfirm: (ends) => void send(command(ends, record), String(ends) === String(current)),
    })
  }

  async function press() {
    // Comes first, so that a repeated tap can't show a second toast, question or sheet.
    if (isRepeatedTap()) return
    // Rows without `offline` have no check here, as the component disables them. Rows marked as
    // working offline continue as usual.
    if (!isOnline(record) && row.offline === 'showsToast')
      return showToast(lan_str('add_device_off_line'))
    const obstacle = row.obstacle?.(record)
    if (obstacle) return showToast(obstacle)
    // Asked only after the obstacle check, so nobody confirms an action that would then be
    // refused.
    if (!(await agrees())) return
    if (row.kind === 'choice' || row.kind === 'number') selectValue(row)
    else if (row.kind === 'span') selectSpan(row)
    else if (row.kind === 'page') row.open(record)
    else if (row.kind === 'switch') await send(row.command(!row.value(record), record))
    else if (row.kind === 'command') await send(row.command(record), !row.isDone)
  }

  return { isBusy, press: () => void press() }
}

function SettingLine({ row, record }: RowProps) {
  const { isBusy, press } = usePress(row, record)
  const shown = textOf(row, record)
  const isOffline = !isOnline(record)
  // Disabling and fading are separate: a row that works offline still fades unless it has
  // isNeverFaded.
  const isIdle = isOffline && !row.offline
  const label = lan_str(row.label)
  const hint = row.hint?.(record)
  const text = <RowText hint={hint}>{label}</RowText>
  const fading = isOffline && (row.isNeverFaded ? styles.bright : styles.faded)

  // A switch shows the spinner in place of its text while busy, and the switch itself stays in the
  // row.
  if (row.kind === 'switch') {
    return (
      <Row style={fading}>
        {text}
        {isBusy ? (
          <ActivityIndicator size="small" color={Colors.green} />
        ) : (
          !!shown && <RowValue>{shown}</RowValue>
        )}
        <Switch label={label} value={row.value(record)} disabled={isIdle} onValueChange={press} />
      </Row>
    )
  }
  // Has three states: true makes the row read-only, false highlights its value, and undefined
  // means that the row has no such state.
  const isDone = row.kind === 'command' ? row.isDone?.(record) : undefined
  if (row.kind === 'info' || isDone) {
    return (
      <Row style={fading}>
        {text}
        <RowValue>{shown}</RowValue>
      </Row>
    )
  }
  return (
    <ValueRow
      label={label}
      hint={hint}
      value={shown}
      isUrgent={isDone === false}
      isBusy={isBusy}
      disabled={isIdle}
      style={fading}
      onPress={press}
    />
  )
}

const Note = ({ label, paragraphs }: NoteRow) => (
  <View style={styles.note}>
    <Text role={paragraphs && 'heading'} style={paragraphs ? styles.heading : styles.paragraph}>
      {lan_str(label)}
    </Text>
    {paragraphs?.map((key) => (
      <Text key={key} style={styles.paragraph}>
        {lan_str(key)}
      </Text>
    ))}
  </View>
)

/**
 * The order of the checks matters to the types: once these three kinds are handled, only plain
 * rows remain for the last line.
 */
function AnyLine({ row, record }: { row: SettingRow; record: SvcRecord }) {
  if (row.kind === 'note') return <Note {...row} />
  if (row.kind === 'list') return <RadioList row={row} record={record} />
  if (row.kind === 'custom') return <row.Content record={record} />
  return <SettingLine row={row} record={record} />
}

/** Rows that apply to this device and user, grouped into cards. */
export function cardsOf(rows: SettingRow[], record: SvcRecord, isAdministrator: boolean) {
  const cards: SettingRow[][] = []
  let hasNewCard = true
  for (const row of rows) {
    // Set before the row can be skipped, so a hidden row still passes its card break on. If a
    // hidden row with startsCard is followed by a visible one, the visible row opens the new card.
    hasNewCard ||= !!row.startsCard
    // A row without shownIf counts as shown.
    if ((row.forAdministrators && !isAdministrator) || !(row.shownIf?.(record) ?? true)) continue
    // A card is created only when a visible row needs it, so there are no empty cards. The flag
    // starts as true, which guarantees that the push below finds a card.
    if (hasNewCard) cards.push([])
    cards.at(-1)!.push(row)
    hasNewCard = false
  }
  return cards
}

interface SettingCardsProps {
  rows: SettingRow[]
  record: SvcRecord
}

export function SettingCards({ rows, record }: SettingCardsProps) {
  // Rows for administrators stay hidden as long as the house gives no isAdmin value.
  const { isAdmin = false } = useHouse()
  return (
    <SheetProvider>
      {cardsOf(rows, record, isAdmin).map((card, index) => (
        <Section key={index}>
          {card.map((row) => (
            <AnyLine key={`${row.kind} ${row.label}`} row={row} record={record} />
          ))}
        </Section>
      ))}
    </SheetProvider>
  )
}

/** All settings of a service, except for what its panel controls. */
export const SettingRows = ({ record }: { record: SvcRecord }) => (
  <SettingCards rows={[...general, ...(rowTable[record.svcId]?.() ?? [])]} record={record} />
)

const styles = StyleSheet.create({
  faded: { opacity: 0.4 },
  bright: { opacity: 1 },
  note: {
    gap: Space.s,
    paddingHorizontal: Space.l,
    paddingVertical: Space.s,
    backgroundColor: Colors.grayBgColor,
  },
  heading: { ...Type.body, fontWeight: '600' },
  paragraph: { ...Type.hint, color: Colors.threeFsColor, lineHeight: 18 },
})
