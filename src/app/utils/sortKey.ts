// By its name: the library starts slowly, and so only where a name has signs.
import { parse } from 'tiny-pinyin'

/** What the library marks Chinese signs with. */
const SIGN = 2

const hasSigns = /[^\0-\x7f]/

/** How a name sounds, so that names sort alike whatever signs they are written in. */
export const sortKey = (name: string) =>
  hasSigns.test(name)
    ? parse(name)
        // The sounds come in capitals, which would all stand before small letters.
        .map(({ type, target }) => (type === SIGN ? target.toLowerCase() : target))
        .join('')
    : name

/** Orders by name, character code by character code: digits, capitals, small letters. */
export function byName<Item>(items: Item[], nameOf: (item: Item) => string): Item[] {
  const keyed = items.map((item) => ({ item, key: sortKey(nameOf(item)) }))
  keyed.sort((a, b) => (a.key < b.key ? -1 : Number(a.key > b.key)))
  return keyed.map(({ item }) => item)
}
