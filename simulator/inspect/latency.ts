import { type Owner } from './activeSettings'

/** How late things arrive, in ms: each by a time of its own between the two. */
export interface Latency extends Owner {
  from: number
  to: number
  /** What was sent on a link later may arrive sooner. */
  overtaking: boolean
}

const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms).unref())

export const pauseOn = ({ from, to }: Latency) => pause(from + Math.random() * (to - from))
