import { awaitSleep } from '@/app/utils/async'

/** Goes on until it is ended: what a late answer would lead to is never begun. */
export interface Waiting {
  until<Answer>(answer: Promise<Answer>): Promise<Answer>
  pause(ms: number): Promise<void>
  /** What has to stop with it. */
  atEnd(stop: () => void): void
}

export function beginWaiting(): Waiting & { end(): void } {
  let isOver = false
  const stops: (() => void)[] = []
  const until = <Answer>(answer: Promise<Answer>) =>
    new Promise<Answer>((resolve, reject) =>
      answer.then(
        (value) => {
          if (!isOver) resolve(value)
        },
        (error) => {
          if (!isOver) reject(error)
        },
      ),
    )
  return {
    until,
    pause: (ms) => until(awaitSleep(ms)),
    atEnd: (stop) => void stops.push(stop),
    end() {
      isOver = true
      stops.splice(0).forEach((stop) => stop())
    },
  }
}
