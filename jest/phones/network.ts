import { runInThisContext } from 'node:vm'

import { WebSocket } from 'ws'

/** Node's own `fetch`; in the tests Expo has replaced it with one that needs a phone. */
const nodeFetch: typeof fetch = runInThisContext('fetch')

let isOn = true

async function fetchWhileOn(address: string, request?: RequestInit) {
  // No keep-alive: the simulator closes idle connections, and while jest compiles Node doesn't
  // notice.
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
   * Swallows errors without a listener, which would end Node; as on a phone, the close event
   * follows.
   */
  override emit(event: string, ...details: unknown[]) {
    return isOn && event !== 'error' && super.emit(event, ...details)
  }
}

/** Lets the app use the network functions of Node. */
export const connect = () => Object.assign(globalThis, { fetch: fetchWhileOn, WebSocket: Socket })

/** Cuts off the network without reporting errors: the app would react to them after its test. */
export function disconnect() {
  isOn = false
}
