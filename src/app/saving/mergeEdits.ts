import { isDeepEqual } from '@/ui/isDeepEqual'

interface Edits<Fields> {
  /** The entry as it was loaded into the editor, and as the user has changed it. */
  opened: Fields
  edited: Fields
  /** The entry as the gateway has it by now. */
  present: Fields
}

/**
 * Three-way merge by field. Where both sides changed a field differently, the user's value wins and
 * `isClash` is set.
 */
export function mergeEdits<Fields extends object>({ opened, edited, present }: Edits<Fields>) {
  const fields = { ...present }
  let isClash = false
  for (const name of Object.keys(edited) as (keyof Fields)[]) {
    if (isDeepEqual(edited[name], opened[name])) continue
    fields[name] = edited[name]
    isClash ||= [opened, edited].every((known) => !isDeepEqual(known[name], present[name]))
  }
  return { fields, isClash }
}

/** Three-way merge of lists, by entry; the order doesn't matter. */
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
