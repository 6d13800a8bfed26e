import { awaitSleep } from '@/app/utils/async'

/**
 * Cancellation scope. Once the scope is cancelled, the promises that `guard` and `sleep` have
 * returned stay pending, so that a late reply has no effect.
 */
export interface CancelScope {
  guard<Answer>(answer: Promise<Answer>): Promise<Answer>
  sleep(ms: number): Promise<void>
  /** Registers a cleanup function, which is called when the scope is cancelled. */
  onCancel(stop: () => void): void
}

export function createCancelScope(): CancelScope & { cancel(): void } {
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
    guard: until,
    sleep: (ms) => until(awaitSleep(ms)),
    onCancel: (stop) => void stops.push(stop),
    cancel() {
      isOver = true
      stops.splice(0).forEach((stop) => stop())
    },
  }
}
