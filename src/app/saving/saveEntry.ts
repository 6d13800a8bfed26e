import { isDeepEqual } from '@/ui/isDeepEqual'

import { NO_ANSWER } from '../gateway/requests'

import { mergeEdits } from './mergeEdits'
import { confirmOverwrite } from './confirmOverwrite'
import { isStored } from './isSameValue'
import { writeOver } from './writeOver'

/** Adapter for an editable list that the gateway stores: how to load, convert and write its entries. */
export interface ListAdapter<Entry, Fields extends object> {
  /** Loads the current list; undefined if there is no reply. */
  read(): Promise<Entry[] | undefined>
  idOf(entry: Entry): string
  fieldsOf(entry: Entry): Fields
  /**
   * Converts the fields of an editor to an entry in the gateway's format: a new one, or one that
   * overwrites `old`.
   */
  entryOf(fields: Fields, old?: Entry): Entry
  /** Returns the gateway's status: 0 if it accepts the entry. */
  send(entry: Entry, isNew: boolean): Promise<number>
  /**
   * If true, an entry that somebody else has deleted stays deleted, and saving it fails with
   * `GONE`. Otherwise it is created again.
   */
  staysGone?: boolean
}

/** Status of a change to an entry that somebody else has deleted. */
export const GONE = -Infinity

/**
 * Whether the stored entry is the one that was sent. Skips undefined fields, which the gateway
 * fills in for new entries.
 */
const holds = (found: object, wanted: object, former?: object) =>
  Object.entries(wanted).every(
    ([name, value]) =>
      value === undefined || isStored(name, found[name as never], value, former?.[name as never]),
  )

/**
 * Builds the entry that overwrites `old`. Unedited fields keep exactly the value that the gateway
 * stores, as converting them for the editor and back may alter them.
 */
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
 * Returns the save function of an editor. The function merges concurrent changes, and asks the user
 * if they conflict. After a timeout it checks whether the write arrived, before it reports a
 * failure or repeats the write.
 */
export function createEntrySaver<Entry, Fields extends object>(
  stored?: Entry,
  /** Wraps the requests, to show a loading indicator meanwhile. */
  withLoading: <Result>(work: () => Promise<Result>) => Promise<Result> = (work) => work(),
) {
  /** The entry as this editor last loaded or saved it: the base of the three-way merge. */
  let known = stored
  /**
   * The previous write: the fields that were sent, and the ids of all entries that existed before
   * it. Used after a timeout to check whether the write arrived.
   */
  let lastWrite: { ids: string[]; sent: Fields } | undefined

  /** Returns the gateway's status, or undefined if the user goes on editing after a conflict. */
  return async function save(
    list: ListAdapter<Entry, Fields>,
    edits: Partial<Fields>,
  ): Promise<number | undefined> {
    const { idOf, fieldsOf, entryOf } = list
    const findCurrent = (all: Entry[]) => known && all.find((one) => idOf(one) === idOf(known!))
    const isDone = (one: Entry) =>
      !!lastWrite &&
      holds(fieldsOf(one), lastWrite.sent, known && fieldsOf(known)) &&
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
      const access = {
        read: async () => {
          const now = await list.read()
          const found = now && findCurrent(now)
          latest = found || latest
          return found ? fieldsOf(found) : now && null
        },
        send: (wanted: Fields) => send(wanted, all, latest),
        holds: (found: Fields, _: Fields, former?: Fields) => holds(found, lastWrite!.sent, former),
      }
      return (await writeOver(access, fields, fieldsOf(old))).status
    }

    // Loads the list, checks whether an earlier write arrived, merges, asks on a conflict, and writes.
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
