/** Range of numbers, `from` and `to` included, as the rows of a wheel. */
export const numbers = (from: number, to: number, step = 1) =>
  Array.from({ length: Math.floor((to - from) / step) + 1 }, (_, index) => from + index * step)

export const twoDigits = (value: number) => String(value).padStart(2, '0')

/** Hour and minute of a text such as "08:30". */
export const clockRows = (time = ''): [number, number] => {
  const [hour = 0, minute = 0] = time.split(':').map(Number)
  return [hour || 0, minute || 0]
}

export const clockText = (rows: number[]) => rows.map(twoDigits).join(':')

/**
 * State updater for `onChanged` of a `ZMScrollPickView`: sets the selected row of the wheel that
 * the user turned.
 */
export const withWheelRow =
  ({ col, row }: { col: number; row: number }) =>
  (rows: number[]) =>
    rows.map((old, index) => (index === col ? row : old))

/** Removes the first element that equals `value`. Changes the list in place. */
export function removeByValue<T>(list: T[], value: T) {
  const index = list.indexOf(value)
  if (index >= 0) list.splice(index, 1)
}
