import { type Sender } from './faults'

/** How late things arrive, in ms: each by a time of its own between the two. */
export interface Slowness {
  /** Whose line; everybody's when both are absent. */
  account?: string
  gwId?: string
  from: number
  to: number
  /** What was sent on a link later may arrive sooner. */
  overtaking: boolean
}

const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms).unref())

export const pauseOn = ({ from, to }: Slowness) => pause(from + Math.random() * (to - from))

/** The lines that were ordered to be slow. */
export class SlowLines {
  private ordered: Slowness[] = []

  add(slowness: Slowness) {
    this.end(slowness)
    this.ordered.unshift(slowness)
  }

  /** Makes one line fast again, or all of them. */
  end({ account, gwId }: Pick<Slowness, 'account' | 'gwId'>) {
    const isMeant = (line: Slowness) =>
      !(account || gwId) || (line.account === account && line.gwId === gwId)
    this.ordered = this.ordered.filter((line) => !isMeant(line))
  }

  /** `sender` is only looked up where any line is slow. */
  of(sender: () => Sender): Slowness | undefined {
    if (!this.ordered.length) return undefined
    const { accounts, gwIds } = sender()
    return this.ordered.find(
      ({ account, gwId }) =>
        (!account || accounts.includes(account)) && (!gwId || gwIds.includes(gwId)),
    )
  }
}
