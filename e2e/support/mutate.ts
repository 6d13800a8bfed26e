import { type SeededRandom } from './seededRandom'

const junk: unknown[] = [null, '', 0, -1, true, {}, [], [null], 'x', '{', 1e21, { a: { b: 1 } }]

type Node = Record<string | number, unknown>

/**
 * Lists all fields and array items inside a value, at any depth. Each is a pair: the object or
 * array that contains it, and its field name or index there.
 */
function places(value: unknown, found: [Node, string][] = []): [Node, string][] {
  if (typeof value !== 'object' || value === null) return found
  for (const [name, inner] of Object.entries(value)) {
    found.push([value as Node, name])
    places(inner, found)
  }
  return found
}

/** A copy in which some fields are missing or hold unexpected values. */
export function mutated<T>(value: T, { upTo, oneOf }: SeededRandom): T {
  const copy = structuredClone(value)
  for (let count = upTo(3); count >= 0 && places(copy).length; count--) {
    const [around, name] = oneOf(places(copy))
    if (upTo(4)) around[name] = structuredClone(oneOf(junk))
    else delete around[name]
  }
  // Break the hashes as well: with a valid hash the app would take broken data for up to date and
  // never sync it again.
  for (const [around, name] of places(copy)) if (name === 'hash') around[name] = 'broken'
  return copy
}
