import { type Sender } from './faults'

/** Account or house that a test setting applies to; everybody if both are missing. */
export interface Owner {
  account?: string
  gwId?: string
}

/**
 * Test settings that stay active until they are deleted (latency, wire format); at most one for
 * each account or gateway.
 */
export class ActiveSettings<Order extends Owner> {
  private ordered: Order[] = []

  add(order: Order) {
    this.end(order)
    this.ordered.unshift(order)
  }

  /** Ends the test setting of an account or house. If neither is given, ends all. */
  end({ account, gwId }: Owner) {
    const isMeant = (order: Order) =>
      !(account || gwId) || (order.account === account && order.gwId === gwId)
    this.ordered = this.ordered.filter((order) => !isMeant(order))
  }

  /**
   * Setting that applies to the sender of a request. `sender` is evaluated lazily, only while any
   * setting is active.
   */
  of(sender: () => Sender): Order | undefined {
    if (!this.ordered.length) return undefined
    const { accounts, gwIds } = sender()
    return this.ordered.find(
      ({ account, gwId }) =>
        (!account || accounts.includes(account)) && (!gwId || gwIds.includes(gwId)),
    )
  }
}
