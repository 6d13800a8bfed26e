import { isStored } from './isSameValue'

interface Named {
  name: string
}

/**
 * Shortest name (bytes) that may be a cut one. Gateways store the names of floors and rooms that
 * users enter, of up to 12 characters; so "Ground" is never a cut "Ground floor" but another floor.
 */
const MIN_CUT_SIZE = 12
const isLong = (name: string) => new TextEncoder().encode(name).length >= MIN_CUT_SIZE

/**
 * Finds the gateway's entry for each name that was sent, such as the rooms that the app has created.
 * The gateway may have trimmed or cut the names, so that some are equal now: each entry belongs to
 * one name only. Entries with the exact name come first, then the longest ones.
 */
export function matchNames<Entry extends Named>(names: string[], entries: Entry[]) {
  const free = new Set([...entries].sort((a, b) => b.name.length - a.name.length))
  const matches = new Map<string, Entry>()
  const match = (fits: (found: string, wanted: string) => boolean) =>
    names.forEach((name) => {
      if (matches.has(name)) return
      const entry = [...free].find((one) => fits(one.name.trim(), name.trim()))
      if (entry && free.delete(entry)) matches.set(name, entry)
    })
  match((found, wanted) => found === wanted)
  match((found, wanted) => {
    // If the name was cut after a space, that space is missing now.
    const cut = wanted.startsWith(`${found} `) ? `${found} ` : found
    return isLong(cut) && isStored('name', found, wanted, undefined)
  })
  return matches
}

/**
 * Names that the gateway's list lacks. Cut names count only if the list has an entry for each name:
 * otherwise "Guest bedroom" is probably not a cut "Guest bedroom 2" but another room.
 */
export function missingNames(names: string[], entries: Named[]): string[] {
  const matches = matchNames(names, entries)
  if (names.every((name) => matches.has(name))) return []
  return names.filter((name) => matches.get(name)?.name.trim() !== name.trim())
}
