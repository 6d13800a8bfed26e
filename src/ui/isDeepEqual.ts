/** Whether two plain values hold the same. */
export const isDeepEqual = (one: unknown, other: unknown) =>
  one === other || JSON.stringify(one) === JSON.stringify(other)
