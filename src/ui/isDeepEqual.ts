/** Deep equality of plain values, by their JSON: the order of keys counts. */
export const isDeepEqual = (one: unknown, other: unknown) =>
  one === other || JSON.stringify(one) === JSON.stringify(other)
