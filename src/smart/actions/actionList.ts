import { clockText } from '@/ui'

import { type ActionRow, type NewAction, withKey } from './rows'

/*
 * The actions of a task in the order in which they are shown and saved: sorted by delay, with all
 * rows of one delay together. The delay headers are derived from the rows, so none can be missing
 * or left over.
 */

const secondsOf = ({ delayTime }: ActionRow) => Number(delayTime)

/** Inserts a new or edited row at the top of the group with its delay. */
export function insertByDelay(list: ActionRow[], row: ActionRow): ActionRow[] {
  const others = list.filter(({ uniquekey }) => uniquekey !== row.uniquekey)
  const found = others.findIndex((other) => secondsOf(other) >= secondsOf(row))
  const index = found < 0 ? others.length : found
  return [...others.slice(0, index), row, ...others.slice(index)]
}

/** Stored actions in display order: each is inserted at the top of the group with its delay. */
export const listFrom = (rows: ActionRow[]) => rows.reduce(insertByDelay, [] as ActionRow[])

/** Adds newly picked actions at the top, without a delay and marked as new. */
export const withPicked = (list: ActionRow[], picked: NewAction[]): ActionRow[] => [
  ...picked.map((action) => ({ ...withKey(action), isnew: true })),
  ...list.map((row) => (row.isnew ? { ...row, isnew: false } : row)),
]

export const without = (list: ActionRow[], key: string) =>
  list.filter(({ uniquekey }) => uniquekey !== key)

/** Replaces a row without moving it. */
export const replaceRow = (list: ActionRow[], row: ActionRow) =>
  list.map((other) => (other.uniquekey === row.uniquekey ? row : other))

/**
 * Changes the delay of a whole group. If there is already a group with the new delay, the rows are
 * added at the top of that group.
 */
export function withDelay(list: ActionRow[], from: string, to: string): ActionRow[] {
  if (Number(from) === Number(to)) return list
  const isMoved = (row: ActionRow) => secondsOf(row) === Number(from)
  const moved = list.filter(isMoved).map((row) => ({ ...row, delayTime: to }))
  const others = list.filter((row) => !isMoved(row))
  const isDelayInUse = others.some((row) => secondsOf(row) === Number(to))
  return (isDelayInUse ? moved : moved.reverse()).reduce(insertByDelay, others)
}

export interface DelayGroup {
  delayTime: string
  rows: ActionRow[]
}

export function groupsOf(list: ActionRow[]): DelayGroup[] {
  const groups: DelayGroup[] = []
  for (const row of list) {
    const last = groups.at(-1)
    if (last && Number(last.delayTime) === secondsOf(row)) last.rows.push(row)
    else groups.push({ delayTime: row.delayTime, rows: [row] })
  }
  return groups
}

/** Id of a delay header. The sortable list holds headers and rows together, each with its own id. */
export const headerId = (delayTime: string) => `delay ${Number(delayTime)}`
export const delayOfHeader = (id: string) => id.replace('delay ', '')

/** Applies the order after a drag: each row gets the delay of the header above it. */
export function fromOrder(list: ActionRow[], order: string[]): ActionRow[] {
  const rows = new Map(list.map((row) => [row.uniquekey, row]))
  const headers = new Map(list.map(({ delayTime }) => [headerId(delayTime), delayTime]))
  let delayTime = '0'
  return order.flatMap((id) => {
    delayTime = headers.get(id) ?? delayTime
    const row = rows.get(id)
    return row ? [row.delayTime === delayTime ? row : { ...row, delayTime }] : []
  })
}

/** Minutes and seconds, such as 01:15 or 720:59. */
export function delayText(delayTime: string) {
  const seconds = Number(delayTime)
  return clockText([Math.floor(seconds / 60), seconds % 60])
}

export type ListError = 'unset' | 'sameDevice' | 'sameTask'

const targetOf = (row: ActionRow) => {
  if (row.cellGroup === 'task') return [row.devId, row.ep, row.delayTime].join('/')
  return row.cellGroup === 'smart' ? [row.smartId, row.delayTime].join('/') : undefined
}

/**
 * First error that prevents saving or testing the list: an action without a command, or a device,
 * timer or routine that occurs twice with the same delay.
 */
export function listErrorOf(list: ActionRow[]): ListError | undefined {
  if (list.some((row) => row.cellGroup === 'task' && !row.cmdId)) return 'unset'
  const seen = new Set<string>()
  for (const row of list) {
    const target = targetOf(row)
    if (!target) continue
    const key = `${row.cellGroup}/${target}`
    if (seen.has(key)) return row.cellGroup === 'task' ? 'sameDevice' : 'sameTask'
    seen.add(key)
  }
  return undefined
}
