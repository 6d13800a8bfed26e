import { runInThisContext } from 'node:vm'

import { WebSocket } from 'ws'

/** Node's own `fetch`; in the tests Expo has replaced it with one that needs a phone. */
const nodeFetch: typeof fetch = runInThisContext('fetch')

let isOn = true

async function fetchWhileOn(address: string, request?: RequestInit) {
  // No keep-alive: the simulator closes idle connections. Node doesn't notice this while jest
  // compiles, and would send the next request over a closed connection.
  const headers = { ...request?.headers, Connection: 'close' }
  try {
    const reply = await nodeFetch(address, { ...request, headers })
    await reply.clone().arrayBuffer()
    return reply
  } finally {
    if (!isOn) await new Promise(() => {})
  }
}

class Socket extends WebSocket {
  /**
   * Ignores socket errors: without a listener, they would end the Node process. The close event
   * follows anyway, as on a phone. After `disconnect`, all events are ignored.
   */
  override emit(event: string, ...details: unknown[]) {
    return isOn && event !== 'error' && super.emit(event, ...details)
  }
}

/** Lets the app use the network functions of Node. */
export const connect = () => Object.assign(globalThis, { fetch: fetchWhileOn, WebSocket: Socket })

/**
 * Cuts off the network without reporting errors, as the app would still react to them after the
 * test has ended.
 */
export function disconnect() {
  isOn = false
}
