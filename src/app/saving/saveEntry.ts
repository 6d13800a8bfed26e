import { isSame } from '@/ui/isSame'

import { NO_ANSWER } from '../gateway/requests'

import { joinEdits } from './joinEdits'
import { mayOverwrite } from './mayOverwrite'
import { isSameField, writeOver } from './writeOver'

/** A list that the home keeps, and what can be edited of an entry in it. */
export interface HomeList<Entry, Fields extends object> {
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
  { entryOf, fieldsOf }: HomeList<Entry, Fields>,
  fields: Fields,
  old: Entry,
): Entry {
  const [entry, before] = [entryOf(fields, old), entryOf(fieldsOf(old), old)]
  const kept = (Object.keys(old as object) as (keyof Entry)[]).filter(
    (name) => name in (entry as object) && isSame(entry[name], before[name]),
  )
  return { ...entry, ...Object.fromEntries(kept.map((name) => [name, old[name]])) }
}

/**
 * Saves what an editor made of an entry, or of nothing. What somebody else has changed meanwhile stays, or the
 * user is asked. What got no answer is looked for before it is called failed, and before it is made again.
 */
export function prepareEntry<Entry, Fields extends object>(
  stored?: Entry,
  /** What the user sees while the home is asked. */
  during: <Result>(work: () => Promise<Result>) => Promise<Result> = (work) => work(),
) {
  /** The entry as this editor knows it. */
  let own = stored
  /** What was sent without an answer, and what there was before. */
  let doubt: { ids: string[]; sent: Fields } | undefined

  /** Gives the home's status, or nothing when the user goes on editing. */
  return async function save(
    list: HomeList<Entry, Fields>,
    edits: Partial<Fields>,
  ): Promise<number | undefined> {
    const { idOf, fieldsOf, entryOf } = list
    const present = (all: Entry[]) => own && all.find((one) => idOf(one) === idOf(own!))
    const isDone = (one: Entry) =>
      !!doubt &&
      holds(fieldsOf(one), doubt.sent) &&
      (own ? idOf(one) === idOf(own) : !doubt.ids.includes(idOf(one)))

    async function send(fields: Fields, all: Entry[], old?: Entry) {
      const entry = old ? entryOver(list, fields, old) : entryOf(fields)
      doubt = { ids: all.map(idOf), sent: fieldsOf(entry) }
      return { status: await list.send(entry, !old) }
    }
    async function make(fields: Fields, all: Entry[]) {
      own = undefined
      const { status } = await send(fields, all)
      return status === NO_ANSWER && (await list.read())?.some(isDone) ? 0 : status
    }
    async function change(fields: Fields, all: Entry[], old: Entry) {
      let latest = old
      const place = {
        read: async () => {
          const now = await list.read()
          const found = now && present(now)
          latest = found || latest
          return found ? fieldsOf(found) : now && null
        },
        send: (wanted: Fields) => send(wanted, all, latest),
        holds: (found: Fields) => holds(found, doubt!.sent),
      }
      return (await writeOver(place, fields, fieldsOf(old))).status
    }

    const all = await during(list.read)
    if (!all) return NO_ANSWER
    own = all.find(isDone) ?? own
    const old = present(all)
    const opened = own && fieldsOf(own)
    const edited = { ...opened, ...edits } as Fields
    if (own && !old && list.staysGone) return GONE
    if (!opened || !old) return during(() => make(edited, all))

    const { fields, isClash } = joinEdits({ opened, edited, present: fieldsOf(old) })
    if (isClash && !(await mayOverwrite())) return undefined
    if (isSame(fields, fieldsOf(old))) return 0
    return during(() => change(fields, all, old))
  }
}
