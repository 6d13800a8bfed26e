import { type Sender } from './faults'

/** Whose requests and links an order is about; everybody's where nobody is named. */
export interface Owner {
  account?: string
  gwId?: string
}

/** Orders that hold until they are ended, at most one for each owner. */
export class ActiveSettings<Order extends Owner> {
  private ordered: Order[] = []

  add(order: Order) {
    this.end(order)
    this.ordered.unshift(order)
  }

  /** For one owner, or for all. */
  end({ account, gwId }: Owner) {
    const isMeant = (order: Order) =>
      !(account || gwId) || (order.account === account && order.gwId === gwId)
    this.ordered = this.ordered.filter((order) => !isMeant(order))
  }

  /** `sender` is only looked up where there is any order. */
  of(sender: () => Sender): Order | undefined {
    if (!this.ordered.length) return undefined
    const { accounts, gwIds } = sender()
    return this.ordered.find(
      ({ account, gwId }) =>
        (!account || accounts.includes(account)) && (!gwId || gwIds.includes(gwId)),
    )
  }
}
