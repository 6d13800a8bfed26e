import { type Page } from 'playwright-core'

/** The link of a phone, for journeys in which something has to be done before the home's word arrives. */
export function createLine() {
  let held: Promise<unknown> = Promise.resolve()
  return {
    lay: (page: Page) =>
      page.routeWebSocket('**/bridge', (socket) =>
        socket.connectToServer().onMessage((frame) => void held.then(() => socket.send(frame))),
      ),
    /** What the home says meanwhile arrives once the work is done. */
    heldDuring(work: () => Promise<unknown>) {
      const done = work()
      held = done.catch(() => undefined)
      return done
    },
  }
}

export type Line = ReturnType<typeof createLine>
