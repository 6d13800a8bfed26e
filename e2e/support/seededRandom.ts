/** Random numbers that repeat for the same seed. */
export function seededRandom(seed: number) {
  let state = seed
  const next = () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0
    return state / 2 ** 32
  }
  const upTo = (limit: number) => Math.floor(next() * limit)
  return { upTo, oneOf: <T>(all: readonly T[]) => all[upTo(all.length)]! }
}

export type SeededRandom = ReturnType<typeof seededRandom>
