import { endAfter } from '../endAfter'
import { log } from '../log'

import { type LinkState } from './types'
import {
  REFUSED,
  type ClientFrame,
  type LinkGreeting,
  type LinkOperation,
  type ServerFrame,
} from './wire'

const REPLY_TIMEOUT = 15_000
/**
 * Keep-alive: if no message arrives for this time (ms), the connection is checked with a ping. The
 * time is shorter while a request is pending.
 */
const PING_DELAY = 20_000
const PENDING_PING_DELAY = 3000
const PING_TIMEOUT = 6000
/** Timeout (ms) for connecting: an IP address outside of this network never replies. */
const CONNECT_TIMEOUT = 8000
const RETRY_DELAYS = [500, 1000, 2000, 4000, 8000]

interface Question {
  resolve(result: unknown): void
  reject(error: Error): void
  cancelLimit(): void
}

interface LinkOptions {
  url: string
  greeting: LinkGreeting
  onState(state: LinkState): void
  onEvent(event: string, payload: unknown): void
}

type FrameBody = Omit<ClientFrame, 'id'>

/** WebSocket connection to a gateway. Reconnects with backoff until it is closed or rejected. */
export function connectLink({ url, greeting, onState, onEvent }: LinkOptions) {
  let socket: WebSocket | undefined
  let isUp = false
  let isClosed = false
  let attempts = 0
  let lastId = 0
  let moves = 0
  let lastMove = 0
  let retry: ReturnType<typeof setTimeout> | undefined
  let quiet: ReturnType<typeof setTimeout> | undefined
  let dying: ReturnType<typeof setTimeout> | undefined
  const pendingRequests = new Map<number, Question>()

  const send = (body: FrameBody) => {
    socket?.send(JSON.stringify({ id: ++lastId, ...body }))
    return lastId
  }

  function ask(body: FrameBody) {
    return new Promise<unknown>((resolve, reject) => {
      const id = send(body)
      const cancelLimit = endAfter(REPLY_TIMEOUT, () => {
        pendingRequests.delete(id)
        reject(new Error('no answer'))
      })
      pendingRequests.set(id, { resolve, reject, cancelLimit })
      // Only the first pending request restarts the keep-alive timer. If each request did, the
      // check could be postponed again and again.
      if (pendingRequests.size === 1) listen()
    })
  }

  function listen() {
    clearTimeout(quiet)
    if (!isClosed) quiet = setTimeout(check, pendingRequests.size ? PENDING_PING_DELAY : PING_DELAY)
  }

  /**
   * Sends a keep-alive ping, as a connection can die without a close event. If there is no reply,
   * the connection is dropped.
   */
  function check() {
    if (!isUp || dying) return
    dying = setTimeout(abandon, PING_TIMEOUT)
    send({ isAlive: true })
  }

  /** Drops a dead connection without waiting for its close event, which takes long. */
  function abandon() {
    if (!socket) return
    socket.onclose = socket.onmessage = null
    socket.close()
    lost(0)
  }

  function forgetChecks() {
    clearTimeout(quiet)
    clearTimeout(dying)
    dying = undefined
  }

  function answer(frame: Extract<ServerFrame, { id: number }>) {
    const question = pendingRequests.get(frame.id)
    if (!question) return
    question.cancelLimit()
    if ('later' in frame) return
    pendingRequests.delete(frame.id)
    if ('error' in frame) question.reject(new Error(frame.error))
    else question.resolve(frame.result)
  }

  function receive(text: unknown) {
    // Stale message: the link has been closed, so the message may belong to a house that the user
    // has left.
    if (isClosed) return
    forgetChecks()
    try {
      const frame = JSON.parse(String(text)) as ServerFrame
      if ('event' in frame) onEvent(frame.event, frame.payload)
      else answer(frame)
    } catch {
      log.warn('an unreadable frame was dropped')
    }
    listen()
  }

  function lost(code: number) {
    forgetChecks()
    for (const { reject, cancelLimit } of pendingRequests.values()) {
      cancelLimit()
      reject(new Error('the link is down'))
    }
    pendingRequests.clear()
    const wasUp = isUp
    isUp = false
    if (isClosed) return
    if (code === REFUSED) {
      isClosed = true
      onState('CONNFAILED')
      return
    }
    if (wasUp) onState('DISCONNECT')
    else if (!attempts) onState('CONNFAILED')
    const delay = RETRY_DELAYS[Math.min(attempts++, RETRY_DELAYS.length - 1)]
    retry = setTimeout(connect, delay)
  }

  function connect() {
    clearTimeout(retry)
    retry = undefined
    try {
      socket = new WebSocket(url)
    } catch (error) {
      // Invalid URL: the failure is reported asynchronously, as `connectLink` hasn't returned the
      // link to its caller yet.
      log.warn(`link: ${error}`)
      retry = setTimeout(() => lost(0))
      return
    }
    const own = socket
    const late = setTimeout(() => own.close(), CONNECT_TIMEOUT)
    socket.onopen = () => {
      clearTimeout(late)
      void ask({ greet: greeting }).then(
        () => {
          isUp = true
          attempts = 0
          onState('CONNECTED')
        },
        () => own.close(),
      )
    }
    socket.onmessage = ({ data }) => receive(data)
    socket.onclose = ({ code }) => {
      clearTimeout(late)
      lost(code ?? 0)
    }
  }
  connect()

  return {
    isUp: () => isUp,
    check,
    /**
     * Drops the connection when the phone loses its network: otherwise requests would be buffered
     * and arrive much too late. Reconnects at once when the network is back.
     */
    followNetwork(isThere: boolean) {
      if (!isThere && isUp) abandon()
      if (isThere && retry && !isClosed) connect()
    },
    /**
     * The gateway that this link is connected to. After a lost connection, the link reconnects to
     * the same gateway.
     */
    get gwId() {
      return greeting.gwId
    },
    async toggle(gwId: string) {
      const move = ++moves
      const code = await ask({ operation: 'gw_toggleHouse', devId: gwId, items: [] })
      // Race: if the user switches houses twice, the replies may arrive in the wrong order. The
      // late reply to the first switch is then ignored.
      if (code === 0 && move > lastMove) {
        lastMove = move
        greeting = { ...greeting, gwId }
      }
      return code
    },
    request: (operation: LinkOperation, devId: string, items: unknown[]) =>
      ask({ operation, devId, items }),
    close() {
      const wasUp = isUp
      isClosed = true
      isUp = false
      clearTimeout(retry)
      forgetChecks()
      socket?.close()
      if (wasUp) onState('DISCONNECT')
    },
  }
}

export type Link = ReturnType<typeof connectLink>
