import { isDeepEqual } from '@/ui/isDeepEqual'

interface Edits<Fields> {
  /** What the editor was opened with, and what its user made of it. */
  opened: Fields
  edited: Fields
  /** What the home has by now. */
  present: Fields
}

/**
 * Two people edited the same. What only one of them changed counts; where both changed a field, it is this
 * one's, and `isClash` tells that the other's would be lost.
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

/** The same for a list in any order: each of its entries counts by itself. */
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
