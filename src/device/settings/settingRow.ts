import { type ComponentType } from 'react'

import { NavigationService, type ParamsOf, type RouteName } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { isFilled } from '@/app/store/values'
import { type TextKey } from '@/i18n'

import { type PanelCommand } from '../commands'

/** Confirmation before an action that can't simply be undone. */
export interface Question {
  title: TextKey
  /** One line per text; omitted if the title says it all. */
  text?: TextKey | TextKey[]
  /** Label of the confirm button; defaults to "Yes". */
  agree?: TextKey
  /** Shows a warning sheet instead of a dialog. */
  isRisky?: true
}

interface Common {
  label: TextKey
  /** Second, less prominent line below the label. */
  hint?(record: SvcRecord): string
  /** If omitted, every device of the type has the row. */
  shownIf?(record: SvcRecord): boolean
  forAdministrators?: true
  /**
   * Behaviour while the device is offline: the row works as usual, or a press shows a toast. If
   * omitted, the row is disabled.
   */
  offline?: 'works' | 'showsToast'
  /** Not faded while the device is offline. */
  isNeverFaded?: true
  /**
   * Reason why the row can't be used now; undefined if it can. A press then only shows the reason
   * as a toast.
   */
  obstacle?(record: SvcRecord): string | undefined
  /** Starts a new card, separate from the rows above. */
  startsCard?: true
  /** Endpoint that receives the command; defaults to the endpoint whose settings are shown. */
  endpoint?: number
}

interface Asking {
  /**
   * Returns the confirmation to show, if any. Called when the row is pressed, without `chosen`, and
   * again after the user has selected a value.
   */
  question?(record: SvcRecord, chosen?: string): Question | undefined
}

/** Setting whose value is selected on a picker wheel. */
interface OnWheel extends Common, Asking {
  /** Title of the wheel; defaults to the label of the row. */
  title?: TextKey
  /** Text above the wheel. */
  explanation?: TextKey
  /** Text of the value in the row, if it differs from the one on the wheel. */
  text?(record: SvcRecord): string
}

export interface SwitchRow extends Common {
  kind: 'switch'
  /** Text next to the switch that explains its position. */
  text?(record: SvcRecord): string
  value(record: SvcRecord): boolean
  command(isOn: boolean, record: SvcRecord): PanelCommand
}

type Choice = [code: string, name: string, hint?: string]

/** Selects one of a few named values. */
export interface ChoiceRow extends OnWheel {
  kind: 'choice'
  choices(record: SvcRecord): Choice[]
  /**
   * Shows a sheet with all choices instead of the wheel. With `atOnce`, a press on a choice selects
   * it immediately; otherwise the sheet has a confirm button.
   */
  isListed?: true | 'atOnce'
  /** Warning that the sheet shows for a choice. */
  warning?(code: string): string | undefined
  value(record: SvcRecord): string
  /** Undefined if the selected value changes nothing. */
  command(code: string, record: SvcRecord): PanelCommand | undefined
}

/** Selects one number on a picker wheel. */
export interface NumberRow extends OnWheel {
  kind: 'number'
  numbers(record: SvcRecord): number[]
  unit?(): string
  value(record: SvcRecord): number
  command(value: number, record: SvcRecord): PanelCommand
}

/** Selects two numbers, the lower and the upper end of a range. */
export interface SpanRow extends Common {
  kind: 'span'
  numbers(record: SvcRecord): number[]
  unit: string
  /** Undefined while nothing is set. */
  value(record: SvcRecord): [low: number, high: number] | undefined
  command(ends: [low: number, high: number], record: SvcRecord): PanelCommand
}

/**
 * Selects one of a few named values, with radio buttons on the page. A press sends the value at
 * once.
 */
export interface ListRow extends Common {
  kind: 'list'
  choices(record: SvcRecord): Choice[]
  value(record: SvcRecord): string
  command(code: string, record: SvcRecord): PanelCommand
  /** True if this is the only setting of its page: the page closes once the device reports the value. */
  isLast?: true
}

/** Opens a page, or runs any other function. */
export interface PageRow extends Common {
  kind: 'page'
  value?(record: SvcRecord): string
  open(record: SvcRecord): void
}

/** Sends a command at once, such as a factory reset. */
export interface CommandRow extends Common, Asking {
  kind: 'command'
  value?(record: SvcRecord): string
  /**
   * Whether the command has already done its job, such as storing a limit. If true, the row is
   * read-only; if false, its value is highlighted.
   */
  isDone?(record: SvcRecord): boolean
  command(record: SvcRecord): PanelCommand
}

export interface InfoRow extends Common {
  kind: 'info'
  value(record: SvcRecord): string
}

/** Text to read. With `paragraphs`, the label is their heading. */
export interface NoteRow extends Common {
  kind: 'note'
  paragraphs?: TextKey[]
}

/** Row with a custom component, for content that none of the other kinds can describe. */
export interface CustomRow extends Common {
  kind: 'custom'
  Content: ComponentType<{ record: SvcRecord }>
}

/** Row with a label and at most one value, which `SettingLine` renders. */
export type PlainRow = SwitchRow | ChoiceRow | NumberRow | SpanRow | PageRow | CommandRow | InfoRow

export type SettingRow = PlainRow | ListRow | NoteRow | CustomRow

/* Helpers that many rows use to read a record. */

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

/** Switch whose attribute and command both use "1" and "0". */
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

/** Row that opens a screen; `params` takes the route params from the record. */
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

/** Route params that most screens need. */
export const endpoint = ({ devId, ep, svcId }: SvcRecord) => ({ devId, epNum: ep, svcId })
export const device = ({ devId }: SvcRecord) => ({ devId })
