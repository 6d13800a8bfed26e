// Keep this a named import: the bundler then loads the library only when `genToken` is first used.
// Loading it is slow, and only Chinese names need it.
import { genToken } from 'tiny-pinyin'

declare module 'tiny-pinyin' {
  export function genToken(character: string): { type: number; target: string }
}

/** Token type of Chinese characters in the pinyin library. */
const SIGN = 2

const hasSigns = /[^\0-\x7f]/

function soundOf(character: string) {
  const { type, target } = genToken(character)
  // Pinyin comes in capitals, which would all sort before small letters.
  return type === SIGN ? target.toLowerCase() : target
}

/** Sort key of a name, with Chinese characters replaced by their pronunciation (pinyin). */
export function sortKey(name: string) {
  if (!hasSigns.test(name)) return name
  try {
    // Doesn't use the library's `parse`. It fails on Android, because the collator there supports
    // Chinese but doesn't list it among its supported locales.
    return name.split('').map(soundOf).join('')
  } catch {
    // Fallback for phones that can't compare Chinese characters (no collator): sorts the name as it
    // is written.
    return name
  }
}

/** Sorts items by name, in the order of character codes: digits, capitals, small letters. */
export function byName<Item>(items: Item[], nameOf: (item: Item) => string): Item[] {
  const keyed = items.map((item) => ({ item, key: sortKey(nameOf(item)) }))
  keyed.sort((a, b) => (a.key < b.key ? -1 : Number(a.key > b.key)))
  return keyed.map(({ item }) => item)
}
