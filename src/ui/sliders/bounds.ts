/**
 * Limits numbers to a range; `clamp` also runs in worklets.
 */
export type Bounds = [low: number, high: number]

export const clamp = (value: number, low: number, high: number) => {
  'worklet'
  return Math.min(high, Math.max(low, value))
}
