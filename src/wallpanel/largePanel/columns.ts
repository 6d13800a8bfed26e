import { type PanelItem, type SwitchEntry } from '../records'

/*
 * Switches of a large panel. They are arranged in columns, three on each page. A light or a group
 * of mood lights fills a whole column; all other items fill half a column.
 */

export type Column = SwitchEntry[]

const EMPTY: SwitchEntry = { type: 'null1' }

export const isEmpty = (entry: SwitchEntry | undefined) => !entry || entry.type === 'null1'
const sharesColumn = ({ type }: SwitchEntry) => ['switch', 'tile1', 'null1'].includes(type)

export const shownAt = (entry: SwitchEntry | undefined): PanelItem | undefined =>
  entry && entry.type !== 'null1' ? entry : undefined

const fillsColumn = ({ type }: SwitchEntry) => ['light', 'tile2'].includes(type)

/**
 * Arranges the entries in columns. Two entries that can share a column do so even if a light stands
 * between them in the list. Entries of an unknown type are left out.
 */
export function columnsOf(entries: SwitchEntry[]): Column[] {
  const columns: Column[] = []
  let open: Column | undefined
  for (const entry of entries.filter((one) => sharesColumn(one) || fillsColumn(one))) {
    if (fillsColumn(entry)) columns.push([entry])
    else if (open) {
      open.push(entry)
      open = undefined
    } else columns.push((open = [entry]))
  }
  open?.push(EMPTY)
  return columns
}

/** Appends entries, starting in the last column if its lower slot is free. */
export function withEntries(columns: Column[], added: SwitchEntry[]): Column[] {
  const [upper, lower] = columns.at(-1) ?? []
  const isOpen = upper && sharesColumn(upper) && !isEmpty(upper) && isEmpty(lower)
  return isOpen
    ? [...columns.slice(0, -1), ...columnsOf([upper, ...added])]
    : [...columns, ...columnsOf(added)]
}

export const withSlot = (columns: Column[], index: number, slot: number, entry: SwitchEntry) =>
  columns.map((column, i) =>
    i === index ? [0, 1].map((part) => (part === slot ? entry : (column[part] ?? EMPTY))) : column,
  )

/** Clears a slot; a column without any other item is removed. */
export const withoutSlot = (columns: Column[], index: number, slot: number): Column[] =>
  columns[index]?.every((entry, part) => part === slot || isEmpty(entry))
    ? columns.filter((_, i) => i !== index)
    : withSlot(columns, index, slot, EMPTY)

export const withSwapped = <Entry>(columns: Entry[][], index: number) =>
  columns.map((column, i) => (i === index ? [...column].reverse() : column))
