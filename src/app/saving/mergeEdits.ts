import { isDeepEqual } from '@/ui/isDeepEqual'

import { isSameValue } from './isSameValue'

interface Edits<Fields> {
  /** `opened` is the entry as the editor loaded it, `edited` is the entry as the user has changed it. */
  opened: Fields
  edited: Fields
  /** The entry as the gateway stores it now. Somebody else may have changed it meanwhile. */
  present: Fields
}

/**
 * Three-way merge by field. If the user and somebody else have changed the same field to different
 * values, the user's value wins and `isClash` is set.
 */
export function mergeEdits<Fields extends object>({ opened, edited, present }: Edits<Fields>) {
  const fields = { ...present }
  let isClash = false
  for (const name of Object.keys(edited) as (keyof Fields)[]) {
    if (isDeepEqual(edited[name], opened[name])) continue
    fields[name] = edited[name]
    isClash ||= [opened, edited].every((known) => !isSameValue(known[name], present[name]))
  }
  return { fields, isClash }
}

/** Three-way merge of lists, entry by entry. Entries are matched by `keyOf`, not by their position. */
export function mergeLists<Entry>(lists: Edits<Entry[]>, keyOf: (entry: Entry) => string) {
  const { opened, edited, present } = lists
  const none = [...opened, ...edited, ...present].map((entry) => [keyOf(entry), undefined])
  const byKey = (list: Entry[]): Record<string, Entry | undefined> =>
    Object.fromEntries([...none, ...list.map((entry) => [keyOf(entry), entry])])
  const { fields, isClash } = mergeEdits({
    opened: byKey(opened),
    edited: byKey(edited),
    present: byKey(present),
  })
  return { list: Object.values(fields).filter((entry) => entry !== undefined), isClash }
}
