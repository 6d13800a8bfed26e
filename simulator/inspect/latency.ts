import { type Owner } from './activeSettings'

/** Simulated latency: each message is delayed by a random time between `from` and `to` (ms). */
export interface Latency extends Owner {
  from: number
  to: number
  /** Messages may arrive out of order. */
  overtaking: boolean
}

export const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms).unref())

export const pauseOn = ({ from, to }: Latency) => pause(from + Math.random() * (to - from))
