/** A reading is there; 0 and false count as none. */
export const isNotUndefinedOrEmpty = (value: unknown) =>
  !([undefined, null, '', 0, false] as unknown[]).includes(value)

/** Red, green and blue of a colour written #rgb or #rrggbb. */
export function colorRgb(colour: string): [red: number, green: number, blue: number] {
  const digits = colour.slice(1)
  const full = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits
  const value = parseInt(full, 16)
  return [value >> 16, (value >> 8) & 255, value & 255]
}
