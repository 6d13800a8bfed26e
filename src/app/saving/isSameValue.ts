import { isRecord } from '@/platform/schema'

/**
 * Deep comparison of a value with the gateway's version of it. The gateway may order the fields
 * otherwise, write numbers as text, and leave out empty fields.
 */
export function isSameValue(one: unknown, other: unknown): boolean {
  if (Array.isArray(one) && Array.isArray(other))
    return one.length === other.length && one.every((entry, i) => isSameValue(entry, other[i]))
  if (isRecord(one) && isRecord(other))
    return Object.keys({ ...one, ...other }).every((name) => isSameValue(one[name], other[name]))
  return String(one ?? '') === String(other ?? '')
}

/**
 * Whether the gateway stores the value that was sent for a field. It may cut a long name, even in
 * the middle of a character. `former` is the value before the write: "Lamp" isn't a cut "Lamp 2" if
 * that was the old name.
 */
export function isStored(field: string, found: unknown, wanted: unknown, former: unknown): boolean {
  const cut = field === 'name' && found !== former && String(found ?? '').replace(/\uFFFD+$/, '')
  return isSameValue(found, wanted) || (!!cut && String(wanted).startsWith(cut))
}
