import { runInThisContext } from 'node:vm'

import { WebSocket } from 'ws'

/** Expo's `fetch` needs a phone, and has taken the place of Node's within the tests. */
const nodeFetch: typeof fetch = runInThisContext('fetch')

let isOn = true

async function fetchWhileOn(address: string, request?: RequestInit) {
  // The simulator ends an idle connection, and while jest compiles Node doesn't notice.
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
  /** An error that nobody listens for would end Node; a phone goes on to tell of the close. */
  override emit(event: string, ...details: unknown[]) {
    return isOn && event !== 'error' && super.emit(event, ...details)
  }
}

/** Gives the app Node's network. */
export const connect = () => Object.assign(globalThis, { fetch: fetchWhileOn, WebSocket: Socket })

/** Nothing reaches the app any more, not even a failure: it would go on working after its test. */
export function disconnect() {
  isOn = false
}
