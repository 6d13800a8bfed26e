import { NO_ANSWER } from '../gateway/requests'

import { isSameValue } from './isSameValue'
import { mergeEdits } from './mergeEdits'

interface Answer {
  status: number
  content?: unknown
}

interface EntryAccess<Entry> {
  /** The stored entry: null if there is none, undefined if it can't be loaded. */
  read(): Promise<Entry | null | undefined>
  /** Writes the entry with all its fields: the gateway may drop those that are left out. */
  send(entry: Entry): Promise<Answer>
  /** Whether the stored entry is the one that was sent; `former` is the entry before the write. */
  holds(found: Entry, wanted: Entry, former?: Entry): boolean
}

/**
 * Overwrites an entry without loading it first, to save time; `known` is the version that the user
 * has edited. The entry is loaded in parallel: if somebody else has changed it since, merges both
 * changes and writes again.
 */
export async function writeOver<Entry extends object>(
  access: EntryAccess<Entry>,
  entry: Entry,
  known?: Entry,
): Promise<Answer> {
  const [before, reply] = await Promise.all([known && access.read(), access.send(entry)])
  // After a timeout, checks whether the gateway has stored the entry.
  const found = reply.status === NO_ANSWER && (await access.read())
  const answer = found && access.holds(found, entry, known) ? { status: 0, content: found } : reply
  if (!known || !before || answer.status === NO_ANSWER) return answer
  const { fields } = mergeEdits({ opened: known, edited: entry, present: before })
  const names = Object.keys(entry) as (keyof Entry)[]
  const merged = Object.fromEntries(names.map((name) => [name, fields[name]])) as Entry
  if (names.every((name) => isSameValue(merged[name], entry[name]))) return answer
  return writeOver(access, merged, answer.status === 0 ? entry : before)
}
