/**
 * Deep equality of plain values. It compares their JSON, so two objects with the same properties in
 * a different order are not equal.
 */
export const isDeepEqual = (one: unknown, other: unknown) =>
  one === other || JSON.stringify(one) === JSON.stringify(other)
