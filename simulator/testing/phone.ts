import { createHash } from 'node:crypto'
import { WebSocket } from 'ws'
import {
  type AttrReport,
  type BridgeEventName,
  type BridgeEvents,
  type SvcCmd,
  type SvcCmdAnswer,
} from '../../src/platform/bridge/types'
import { type LinkGreeting, type LinkOperation } from '../../src/platform/bridge/wire'
import { digest } from '../home/people'
import { PLAIN } from '../inspect/otherFormats'

/**
 * Timeout for an expected event. It is long because events can take seconds on a busy machine. A
 * test waits this long only if the event never arrives.
 */
const EVENT_TIMEOUT = 30_000

export const testSecret = 'test'.repeat(16)

interface Reply {
  resultCode: string
  data: Record<string, never> & { [field: string]: unknown }
}

interface Heard {
  event: BridgeEventName
  payload: unknown
}

/**
 * A client without a screen. It signs its requests, and keeps a connection to the gateway, as the
 * app does.
 */
export class ApiClient {
  uid = ''
  token = ''
  terminalId = ''
  mqttInfo: { user: string; passwd: string; port: string } = { user: '', passwd: '', port: '' }
  readonly heard: Heard[] = []
  private socket: WebSocket | undefined
  private readonly waiting = new Map<number, (frame: Record<string, unknown>) => void>()
  private frames = 0

  constructor(
    private readonly url: string,
    private readonly secret = testSecret,
  ) {}

  private async request(
    method: string,
    path: string,
    payload: string | undefined,
    body?: string,
    changes: Record<string, string> = {},
  ): Promise<Reply> {
    const time = String(Date.now())
    const fields = ['tovik_app', ...(payload === undefined ? [] : [payload]), this.secret, time]
    const reply = await fetch(this.url + path, {
      method,
      body,
      headers: {
        'Content-Type': 'application/json',
        [PLAIN]: '1',
        'ZM-SIGN': createHash('sha1').update(fields.join('&')).digest('hex'),
        'ZM-TIMESTAMP': time,
        'ZM-PARTNER-ID': 'tovik_app',
        ...(this.terminalId && { 'ZM-TID': this.terminalId }),
        ...(this.token && { 'ZM-TOKEN': this.token }),
        ...changes,
      },
    })
    return (await reply.json()) as Reply
  }

  post(path: string, body: object | null = null, changes?: Record<string, string>) {
    const json = JSON.stringify(body)
    return this.request('POST', path, json, json, changes)
  }

  put(path: string, body: object) {
    const json = JSON.stringify(body)
    return this.request('PUT', path, json, json)
  }

  get(path: string, query?: Record<string, string>, method = 'GET') {
    if (!query) return this.request(method, path, undefined)
    const pairs = (escape: (text: string) => string) =>
      Object.entries(query)
        .map(([name, value]) => `${name}=${escape(value)}`)
        .join('&')
    const joint = path.includes('?') ? '&' : '?'
    return this.request(method, path + joint + pairs(encodeURIComponent), pairs(String))
  }

  delete(path: string, query?: Record<string, string>) {
    return this.get(path, query, 'DELETE')
  }

  async signIn(account: string, password: string, deviceId = account): Promise<string> {
    const terminal = await this.post('/sso/iot/v7/terminal/register', { deviceId })
    this.terminalId = String(terminal.data.terminalId)
    const { resultCode, data } = await this.post('/sso/iot/v7/user/login/phone_email', {
      email: account,
      phoneCountryCode: '86',
      password: digest(password),
    })
    if (resultCode !== '0') return resultCode
    this.uid = String(data.uId)
    this.token = String(data.token)
    this.mqttInfo = data.mqttInfo as unknown as ApiClient['mqttInfo']
    return resultCode
  }

  /**
   * Connects to a gateway. Resolves with 0 once connected, or with the close code if the gateway
   * rejects the connection.
   */
  link(gwId: string, changes: Partial<LinkGreeting> = {}): Promise<number> {
    const socket = new WebSocket(`${this.url.replace('http', 'ws')}/bridge`, {
      headers: { [PLAIN]: '1' },
    })
    const { user, passwd: password } = this.mqttInfo
    const greet: LinkGreeting = { link: 'WAN', gwId, user, password, ...changes }
    return new Promise((resolve, reject) => {
      socket.on('open', () => socket.send(JSON.stringify({ id: 0, greet })))
      socket.on('error', reject)
      socket.on('close', resolve)
      socket.on('message', (data) => {
        const frame = JSON.parse(String(data)) as Record<string, unknown>
        if ('event' in frame) this.heard.push(frame as unknown as Heard)
        else if (frame.id === 0) {
          this.socket = socket
          resolve(0)
        } else this.waiting.get(Number(frame.id))?.(frame)
      })
    })
  }

  operate(operation: LinkOperation, devId: string, items: unknown[]) {
    const id = ++this.frames
    this.socket?.send(JSON.stringify({ id, operation, devId, items }))
    return new Promise<{ devId: string; info: Record<string, unknown>[] }>((resolve, reject) =>
      this.waiting.set(id, (frame) =>
        frame.error ? reject(new Error(String(frame.error))) : resolve(frame.result as never),
      ),
    )
  }

  async command(devId: string, command: SvcCmd): Promise<SvcCmdAnswer | undefined> {
    const { info } = await this.operate('dev_svcCmdsRequest', devId, [command])
    return info[0] as unknown as SvcCmdAnswer
  }

  house(gwId: string, cmdId: string, cmdValue?: unknown) {
    return this.command(gwId, { endpoint: 1, svcId: '103', cmdId, cmdValue })
  }

  /**
   * Waits for an event of this kind for which `fits` returns true. Events that were received before
   * the call count as well.
   */
  async hear<E extends BridgeEventName>(
    event: E,
    fits: (payload: BridgeEvents[E]) => boolean = () => true,
  ): Promise<BridgeEvents[E]> {
    for (const end = Date.now() + EVENT_TIMEOUT; ;) {
      // Check the timeout before the search, so that the events are searched once more after the
      // timeout. On a busy machine, many events can arrive between two searches.
      const isLast = Date.now() > end
      const index = this.heard.findIndex(
        (heard) => heard.event === event && fits(heard.payload as BridgeEvents[E]),
      )
      const [found] = index < 0 ? [] : this.heard.splice(index, 1)
      if (found) return found.payload as BridgeEvents[E]
      if (isLast) throw new Error(`No ${event} came.`)
      await new Promise((resolve) => setTimeout(resolve, 10))
    }
  }

  /** Value of an attribute in the next report. */
  async reported(devId: string, attrId: string): Promise<unknown> {
    const ofIt = (report: AttrReport) =>
      report.devId === devId && report.attrsInfo.some((item) => item.attrId === attrId)
    const { attrsInfo } = await this.hear('svc_attrsChangeCallback', ofIt)
    return attrsInfo.find((item) => item.attrId === attrId)?.attrValue
  }

  hangUp() {
    this.socket?.close()
  }
}
