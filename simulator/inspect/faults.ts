import { asRecord } from '../values'

/** Trouble that was ordered for the next matching request or command. */

export interface Fault {
  /** Whose request or command; anybody's when both are absent. */
  account?: string
  gwId?: string
  /** Path of a cloud request, without its query. */
  path?: string
  /** Only requests of this method; of any when absent. */
  method?: string
  /** A command or other bridge operation; only the fields given are compared. */
  command?: { operation?: string; devId?: string; svcId?: string; cmdId?: string }
  /**
   * `fail`: no answer and the sender learns it; `refuse`: answered with `code`; `silent`: nothing
   * ever comes; `answer`: it is done, and `data` put into what it gives.
   */
  outcome: 'fail' | 'refuse' | 'silent' | 'answer'
  code?: number
  data?: unknown
  times: number
}

/** A record is put into the one that the reply holds; anything else takes its place. */
export const withOrdered = (data: unknown, ordered: unknown) =>
  asRecord(ordered) === ordered ? { ...asRecord(data), ...ordered } : ordered

export interface Sender {
  accounts: string[]
  gwIds: string[]
}

export class Faults {
  private readonly ordered: Fault[] = []

  add(fault: Fault) {
    this.ordered.push(fault)
  }

  forRequest(method: string, path: string, sender: Sender): Fault | undefined {
    return this.take(
      (fault) => fault.path === path && (!fault.method || fault.method === method),
      sender,
    )
  }

  forCommand(
    operation: string,
    devId: string,
    items: { svcId?: unknown; cmdId?: unknown }[],
    sender: Sender,
  ): Fault | undefined {
    return this.take(({ command }) => {
      if (!command) return false
      const fits = (wanted: string | undefined, value: unknown) => !wanted || wanted === value
      return (
        fits(command.operation, operation) &&
        fits(command.devId, devId) &&
        (!(command.svcId || command.cmdId) ||
          items.some((item) => fits(command.svcId, item.svcId) && fits(command.cmdId, item.cmdId)))
      )
    }, sender)
  }

  private take(fits: (fault: Fault) => boolean, sender: Sender): Fault | undefined {
    const index = this.ordered.findIndex(
      (fault) =>
        fits(fault) &&
        (!fault.account || sender.accounts.includes(fault.account)) &&
        (!fault.gwId || sender.gwIds.includes(fault.gwId)),
    )
    const fault = this.ordered[index]
    if (fault && --fault.times <= 0) this.ordered.splice(index, 1)
    return fault
  }
}
