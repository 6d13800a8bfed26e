// By its name: the library starts slowly, and so only where a name has signs.
import { genToken } from 'tiny-pinyin'

declare module 'tiny-pinyin' {
  export function genToken(character: string): { type: number; target: string }
}

/** What the library marks Chinese signs with. */
const SIGN = 2

const hasSigns = /[^\0-\x7f]/

function soundOf(character: string) {
  const { type, target } = genToken(character)
  // The sounds come in capitals, which would all stand before small letters.
  return type === SIGN ? target.toLowerCase() : target
}

/** How a name sounds, so that names sort alike whatever signs they are written in. */
export function sortKey(name: string) {
  if (!hasSigns.test(name)) return name
  try {
    // Not `parse`: that refuses on Android, whose collator knows Chinese but doesn't say so.
    return name.split('').map(soundOf).join('')
  } catch {
    // Without a collator the name sorts as it is written.
    return name
  }
}

/** Orders by name, character code by character code: digits, capitals, small letters. */
export function byName<Item>(items: Item[], nameOf: (item: Item) => string): Item[] {
  const keyed = items.map((item) => ({ item, key: sortKey(nameOf(item)) }))
  keyed.sort((a, b) => (a.key < b.key ? -1 : Number(a.key > b.key)))
  return keyed.map(({ item }) => item)
}
