import { type GuideProcess } from '../addDevice'

export const stepOf = (processes: GuideProcess[], place: '1' | '2') =>
  processes.find(({ process }) => String(process) === place)

/** "1@.Switch it on.@.Hold its button.": what stands before the first mark isn't for the user. */
export const linesOf = (step: GuideProcess | undefined) =>
  (step?.imageDesc ?? '')
    .split('@.')
    .slice(1)
    .map((line) => line.trim())
    .filter(Boolean)
