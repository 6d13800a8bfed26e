import { type SeededRandom } from './seededRandom'

const junk: unknown[] = [null, '', 0, -1, true, {}, [], [null], 'x', '{', 1e21, { a: { b: 1 } }]

type Node = Record<string | number, unknown>

/** Every place of a value, as the record or list around it and the name in there. */
function places(value: unknown, found: [Node, string][] = []): [Node, string][] {
  if (typeof value !== 'object' || value === null) return found
  for (const [name, inner] of Object.entries(value)) {
    found.push([value as Node, name])
    places(inner, found)
  }
  return found
}

/** A copy in which some places are missing or hold something that nobody expects. */
export function mutated<T>(value: T, { upTo, oneOf }: SeededRandom): T {
  const copy = structuredClone(value)
  for (let count = upTo(3); count >= 0 && places(copy).length; count--) {
    const [around, name] = oneOf(places(copy))
    if (upTo(4)) around[name] = structuredClone(oneOf(junk))
    else delete around[name]
  }
  // What a phone took of a broken reading must not pass for the whole of it.
  for (const [around, name] of places(copy)) if (name === 'hash') around[name] = 'broken'
  return copy
}
