import pinyin from 'tiny-pinyin'

/** How a name sounds, so that names sort alike whatever signs they are written in. */
export const sortKey = (name: string) =>
  pinyin
    .parse(name)
    .map(({ target }) => target)
    .join('')

/** Orders by name, character code by character code: digits, capitals, small letters. */
export function byName<Item>(items: Item[], nameOf: (item: Item) => string): Item[] {
  const keyed = items.map((item) => ({ item, key: sortKey(nameOf(item)) }))
  keyed.sort((a, b) => (a.key < b.key ? -1 : Number(a.key > b.key)))
  return keyed.map(({ item }) => item)
}
