import { asRecord } from '../values'

/** Fault injection: the next matching request or command fails in the given way. */

export interface Fault {
  /** Limits the fault to one account or house. If neither is given, it applies to everybody. */
  account?: string
  gwId?: string
  /** Path of a cloud request, without its query. */
  path?: string
  /** HTTP method; any if missing. */
  method?: string
  /** Command or other operation that is to fail. Only the given fields are compared. */
  command?: { operation?: string; devId?: string; svcId?: string; cmdId?: string }
  /**
   * `fail`: network error; `refuse`: error `code`; `silent`: no reply at all; `answer`: runs
   * normally, with `data` merged into the reply.
   */
  outcome: 'fail' | 'refuse' | 'silent' | 'answer'
  code?: number
  data?: unknown
  times: number
}

/**
 * Changes the `data` of a reply for the outcome `answer`. An injected object is merged into the
 * data; any other value replaces it.
 */
export const withInjected = (data: unknown, injected: unknown) =>
  asRecord(injected) === injected ? { ...asRecord(data), ...injected } : injected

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
