import { isDeepEqual } from '@/ui/isDeepEqual'

import { NO_ANSWER } from '../gateway/requests'

import { mergeEdits } from './mergeEdits'
import { confirmOverwrite } from './confirmOverwrite'
import { isSameField, writeOver } from './writeOver'

/** A list that the home keeps, and what can be edited of an entry in it. */
export interface ListAdapter<Entry, Fields extends object> {
  /** The list as it is by now; nothing without an answer. */
  read(): Promise<Entry[] | undefined>
  idOf(entry: Entry): string
  fieldsOf(entry: Entry): Fields
  /** An entry as the home takes it: a new one, or one to be written over the `old`. */
  entryOf(fields: Fields, old?: Entry): Entry
  /** Gives 0 once the home has taken it. */
  send(entry: Entry, isNew: boolean): Promise<number>
  /** What somebody else has deleted stays so; otherwise edits of it make it anew. */
  staysGone?: boolean
}

/** The status of what is no longer there to be changed. */
export const GONE = -Infinity

/** What a new entry leaves open, the home fills in. */
const holds = (found: object, wanted: object) =>
  Object.entries(wanted).every(
    ([name, value]) => value === undefined || isSameField(found[name as never], value),
  )

/** What wasn't edited goes back word for word, whatever an editor makes of it. */
function entryOver<Entry, Fields extends object>(
  { entryOf, fieldsOf }: ListAdapter<Entry, Fields>,
  fields: Fields,
  old: Entry,
): Entry {
  const [entry, before] = [entryOf(fields, old), entryOf(fieldsOf(old), old)]
  const kept = (Object.keys(old as object) as (keyof Entry)[]).filter(
    (name) => name in (entry as object) && isDeepEqual(entry[name], before[name]),
  )
  return { ...entry, ...Object.fromEntries(kept.map((name) => [name, old[name]])) }
}

/**
 * Saves what an editor made of an entry, or of nothing. What somebody else has changed meanwhile stays, or the
 * user is asked. What got no answer is looked for before it is called failed, and before it is made again.
 */
export function createEntrySaver<Entry, Fields extends object>(
  stored?: Entry,
  /** What the user sees while the home is asked. */
  withLoading: <Result>(work: () => Promise<Result>) => Promise<Result> = (work) => work(),
) {
  /** The entry as this editor knows it. */
  let known = stored
  /** What was sent without an answer, and what there was before. */
  let lastWrite: { ids: string[]; sent: Fields } | undefined

  /** Gives the home's status, or nothing when the user goes on editing. */
  return async function save(
    list: ListAdapter<Entry, Fields>,
    edits: Partial<Fields>,
  ): Promise<number | undefined> {
    const { idOf, fieldsOf, entryOf } = list
    const findCurrent = (all: Entry[]) => known && all.find((one) => idOf(one) === idOf(known!))
    const isDone = (one: Entry) =>
      !!lastWrite &&
      holds(fieldsOf(one), lastWrite.sent) &&
      (known ? idOf(one) === idOf(known) : !lastWrite.ids.includes(idOf(one)))

    async function send(fields: Fields, all: Entry[], old?: Entry) {
      const entry = old ? entryOver(list, fields, old) : entryOf(fields)
      lastWrite = { ids: all.map(idOf), sent: fieldsOf(entry) }
      return { status: await list.send(entry, !old) }
    }
    async function make(fields: Fields, all: Entry[]) {
      known = undefined
      const { status } = await send(fields, all)
      return status === NO_ANSWER && (await list.read())?.some(isDone) ? 0 : status
    }
    async function change(fields: Fields, all: Entry[], old: Entry) {
      let latest = old
      const place = {
        read: async () => {
          const now = await list.read()
          const found = now && findCurrent(now)
          latest = found || latest
          return found ? fieldsOf(found) : now && null
        },
        send: (wanted: Fields) => send(wanted, all, latest),
        holds: (found: Fields) => holds(found, lastWrite!.sent),
      }
      return (await writeOver(place, fields, fieldsOf(old))).status
    }

    const all = await withLoading(list.read)
    if (!all) return NO_ANSWER
    known = all.find(isDone) ?? known
    const old = findCurrent(all)
    const opened = known && fieldsOf(known)
    const edited = { ...opened, ...edits } as Fields
    if (known && !old && list.staysGone) return GONE
    if (!opened || !old) return withLoading(() => make(edited, all))

    const { fields, isClash } = mergeEdits({ opened, edited, present: fieldsOf(old) })
    if (isClash && !(await confirmOverwrite())) return undefined
    if (isDeepEqual(fields, fieldsOf(old))) return 0
    return withLoading(() => change(fields, all, old))
  }
}
