import { type GuideProcess } from '../addDevice'

export const stepOf = (processes: GuideProcess[], place: '1' | '2') =>
  processes.find(({ process }) => String(process) === place)

/**
 * Splits a text such as "1@.Switch it on.@.Hold its button." into lines at each "@.". Drops the
 * number before the first line.
 */
export const linesOf = (step: GuideProcess | undefined) =>
  (step?.imageDesc ?? '')
    .split('@.')
    .slice(1)
    .map((line) => line.trim())
    .filter(Boolean)
