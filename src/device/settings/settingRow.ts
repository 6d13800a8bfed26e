import { type ComponentType } from 'react'

import { NavigationService, type ParamsOf, type RouteName } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { isFilled } from '@/app/store/values'
import { type TextKey } from '@/i18n'

import { type PanelCommand } from '../commands'

/** Asked before something is done that can't be taken back by the next press. */
export interface Question {
  title: TextKey
  /** Each on a line of its own; left out where the title says it all. */
  text?: TextKey | TextKey[]
  /** The word to agree with, "Yes" where it is left out. */
  agree?: TextKey
  /** In red, on a sheet of its own. */
  isRisky?: true
}

interface Common {
  label: TextKey
  /** A quieter line under the label. */
  hint?(record: SvcRecord): string
  /** Left out where every device of the type has the row. */
  shownIf?(record: SvcRecord): boolean
  forAdministrators?: true
  /** A press does nothing while the device is offline, unless it works all the same or says so. */
  offline?: 'works' | 'tells'
  /** Keeps its full colour while the device is offline. */
  isNeverFaded?: true
  /** Told in place of what the press is for, while that isn't possible. */
  obstacle?(record: SvcRecord): string | undefined
  /** Stands on a new card, apart from the rows before it. */
  startsCard?: true
  /** Where the command goes, when that isn't the shown endpoint. */
  endpoint?: number
}

interface Asking {
  /** Asked before anything else, while nothing is `chosen`, or once something is. */
  question?(record: SvcRecord, chosen?: string): Question | undefined
}

/** Its value is chosen on a wheel. */
interface OnWheel extends Common, Asking {
  /** Where the wheel's title isn't the row's label. */
  title?: TextKey
  /** Stands over the wheel. */
  explanation?: TextKey
  /** What the row shows, where that isn't the value as the wheel has it. */
  text?(record: SvcRecord): string
}

export interface SwitchRow extends Common {
  kind: 'switch'
  /** What its position means, beside the switch. */
  text?(record: SvcRecord): string
  value(record: SvcRecord): boolean
  command(isOn: boolean, record: SvcRecord): PanelCommand
}

type Choice = [code: string, name: string, hint?: string]

/** One of a few named values. */
export interface ChoiceRow extends OnWheel {
  kind: 'choice'
  choices(record: SvcRecord): Choice[]
  /** On a sheet that lists all of them, in place of the wheel; it may do without a word of consent. */
  isListed?: true | 'atOnce'
  /** What is to be considered before choosing one from the list. */
  warning?(code: string): string | undefined
  value(record: SvcRecord): string
  /** Nothing where the choice changes nothing. */
  command(code: string, record: SvcRecord): PanelCommand | undefined
}

/** One of many numbers. */
export interface NumberRow extends OnWheel {
  kind: 'number'
  numbers(record: SvcRecord): number[]
  unit?(): string
  value(record: SvcRecord): number
  command(value: number, record: SvcRecord): PanelCommand
}

/** Two numbers between which something counts, the lower one first. */
export interface SpanRow extends Common {
  kind: 'span'
  numbers(record: SvcRecord): number[]
  unit: string
  /** None while nothing is set. */
  value(record: SvcRecord): [low: number, high: number] | undefined
  command(ends: [low: number, high: number], record: SvcRecord): PanelCommand
}

/** One of a few named values, which all stand on the page. Each is sent as it is pressed. */
export interface ListRow extends Common {
  kind: 'list'
  choices(record: SvcRecord): Choice[]
  value(record: SvcRecord): string
  command(code: string, record: SvcRecord): PanelCommand
  /** The page is there for this choice alone, and leaves once the device has it. */
  isLast?: true
}

/** Opens a page, or whatever else the press is for. */
export interface PageRow extends Common {
  kind: 'page'
  value?(record: SvcRecord): string
  open(record: SvcRecord): void
}

/** Has the device do something at once. */
export interface CommandRow extends Common, Asking {
  kind: 'command'
  value?(record: SvcRecord): string
  /** Nothing is left to do, and the value says so; until then it stands out. */
  isDone?(record: SvcRecord): boolean
  command(record: SvcRecord): PanelCommand
}

export interface InfoRow extends Common {
  kind: 'info'
  value(record: SvcRecord): string
}

/** Something to read; with paragraphs, the label is their heading. */
export interface NoteRow extends Common {
  kind: 'note'
  paragraphs?: TextKey[]
}

/** What no table can say. */
export interface CustomRow extends Common {
  kind: 'custom'
  Content: ComponentType<{ record: SvcRecord }>
}

/** A row that shows the record and nothing else. */
export type PlainRow = SwitchRow | ChoiceRow | NumberRow | SpanRow | PageRow | CommandRow | InfoRow

/** One line of a service's settings. */
export type SettingRow = PlainRow | ListRow | NoteRow | CustomRow

/* What rows ask of a record again and again. */

export const isSet =
  (attribute: number) =>
  (record: SvcRecord): boolean =>
    isFilled(record[`attrId${attribute}`])

export const hasRange =
  (attribute: number) =>
  (record: SvcRecord): boolean =>
    record[`attrId${attribute}Range`] !== undefined

export const isOn = (id: number | string) => (record: SvcRecord) => attribute(record, id) === '1'

export type More<Row> = Partial<Omit<Row, 'kind' | 'label'>>

/** A switch that the device knows as "1" and "0", in the attribute as in the command. */
export const toggle = (
  label: TextKey,
  id: number | string,
  cmdId: string,
  more?: More<SwitchRow>,
): SwitchRow => ({
  kind: 'switch',
  label,
  value: isOn(id),
  command: (on) => ({ cmdId, cmdValue: on ? '1' : '0' }),
  ...more,
})

/** Leads to a screen, with what that screen wants to know of the device. */
export const leadsTo = <R extends RouteName>(
  label: TextKey,
  route: R,
  params: (record: SvcRecord) => ParamsOf<R>,
  more?: More<PageRow>,
): PageRow => ({
  kind: 'page',
  label,
  open: (record) =>
    NavigationService.navigate(
      route,
      params(record) as Parameters<typeof NavigationService.navigate<R>>[1],
    ),
  ...more,
})

/** What most screens want to know. */
export const endpoint = ({ devId, ep, svcId }: SvcRecord) => ({ devId, epNum: ep, svcId })
export const device = ({ devId }: SvcRecord) => ({ devId })
