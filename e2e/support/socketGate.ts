import { type Page } from 'playwright-core'

import { type ClientFrame } from '../../src/platform/bridge/wire'

/** Holds back WebSocket messages from the home, for tests that must act before a reply arrives. */
export function createSocketGate() {
  let held: Promise<unknown> = Promise.resolve()
  return {
    lay: (page: Page) =>
      page.routeWebSocket('**/bridge', (socket) => {
        const server = socket.connectToServer()
        server.onMessage((frame) => void held.then(() => socket.send(frame)))
        socket.onMessage((frame) => {
          const { id, ...body } = JSON.parse(String(frame)) as ClientFrame
          // Reply to keep-alive pings at once, and announce that all other replies come later. So
          // the app sees neither a dead link nor a timeout, however long messages are held back.
          if ('isAlive' in body) return socket.send(JSON.stringify({ id, result: 0 }))
          socket.send(JSON.stringify({ id, later: true }))
          server.send(frame)
        })
      }),
    /** Runs `work` while messages are held back; delivers them afterwards. */
    heldDuring(work: () => Promise<unknown>) {
      const done = work()
      held = done.catch(() => undefined)
      return done
    },
  }
}

export type SocketGate = ReturnType<typeof createSocketGate>
