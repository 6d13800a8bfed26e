import { isDeepEqual } from '@/ui/isDeepEqual'

import { NO_ANSWER } from '../gateway/requests'

import { mergeEdits } from './mergeEdits'

interface Answer {
  status: number
  content?: unknown
}

interface Place<Entry> {
  /** The entry as the home has it: null without one, undefined when that can't be read. */
  read(): Promise<Entry | null | undefined>
  /** Writes it whole, as the home takes it. */
  send(entry: Entry): Promise<Answer>
  /** Whether what was found is what was sent. */
  holds(found: Entry, wanted: Entry): boolean
}

/** The home may write a value in another form than the phones. */
export const isSameField = (one: unknown, other: unknown) =>
  isDeepEqual(one, other) || (typeof one !== 'object' && String(one ?? '') === String(other ?? ''))

/**
 * Writes an entry over the one that is there, which was `known` when the change was made. What is read with it
 * tells what the home had right before: what somebody else had just changed there is written once more.
 */
export async function writeOver<Entry extends object>(
  place: Place<Entry>,
  entry: Entry,
  known?: Entry,
): Promise<Answer> {
  const [before, reply] = await Promise.all([known && place.read(), place.send(entry)])
  // What got no answer may have been taken all the same.
  const found = reply.status === NO_ANSWER && (await place.read())
  const answer = found && place.holds(found, entry) ? { status: 0, content: found } : reply
  if (!known || !before || answer.status === NO_ANSWER) return answer
  const { fields } = mergeEdits({ opened: known, edited: entry, present: before })
  const names = Object.keys(entry) as (keyof Entry)[]
  const joined = Object.fromEntries(names.map((name) => [name, fields[name]])) as Entry
  if (names.every((name) => isSameField(joined[name], entry[name]))) return answer
  return writeOver(place, joined, answer.status === 0 ? entry : before)
}
