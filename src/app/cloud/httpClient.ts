import { isRecord } from '@/platform/schema'
import { normalized } from '@/platform/normalize'
import { formFile } from '@/platform/formFile'
import { parseStatusCode } from '@/platform/parseStatusCode'

import { config } from '../config'
import { withTimeout } from '../utils/async'

import { decrypt, encrypt, sha1Hex } from './cipher'

/**
 * Reply of every cloud request. `resultCode` 0 means success; `parserErrorCode` returns the text
 * for any other code.
 */
export interface CloudReply<Data = unknown> {
  resultCode: number
  data?: Data
  resultDesc?: string
}

export type CloudParams = Record<string, string | number>

/** Request timeouts (ms). Needed because `fetch` has no timeout of its own on phones. */
const REPLY_TIMEOUT = 20_000
const UPLOAD_TIMEOUT = 60_000

/** Result codes of the cloud: an internal error, and an expired session token. */
export const INTERNAL_FAULT = 10601
export const TOKEN_EXPIRED = 1000004

/**
 * Token, encryption key and ids of the current session, set at sign-in. A sign-out clears all but
 * `ZM_TID`, the id that the cloud has given this phone.
 */
const session = { ZM_TID: '', USER_TOKEN: '', UID: '', SECRET_KEY: '' }

const pairs = (params: CloudParams, write: (text: string) => string) =>
  Object.entries(params)
    .map(([name, value]) => `${write(name)}=${write(String(value))}`)
    .join('&')

const asIs = (text: string) => text
const encoded = (text: string) =>
  encodeURIComponent(text).replace(
    /[!'()*]/g,
    (char) => `%${char.charCodeAt(0).toString(16).toUpperCase()}`,
  )

function withQuery(path: string, params?: CloudParams) {
  if (!params) return path
  return `${path}${path.includes('?') ? '&' : '?'}${pairs(params, encoded)}`
}

const parsed = (text: string): unknown => {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/**
 * Signs a request. `payload` is the body or the unescaped query string; undefined for a URL without
 * parameters.
 */
function signature(payload: string | undefined, time: number) {
  const fields = [config.partnerId, payload, config.signingSecret, String(time)]
  return sha1Hex(fields.filter((field) => field !== undefined).join('&'))
}

function headers(payload?: string): Record<string, string> {
  // The phone's clock may be wrong, and the cloud rejects requests signed with a wrong time.
  const time = HttpClient.now()
  return {
    'Content-Type': 'application/json',
    'ZM-SIGN': signature(payload, time),
    'ZM-TIMESTAMP': String(time),
    'ZM-PARTNER-ID': config.partnerId,
    ...(session.ZM_TID && { 'ZM-TID': session.ZM_TID }),
    ...(session.USER_TOKEN && { 'ZM-TOKEN': session.USER_TOKEN }),
  }
}

/** Parses a reply: plain JSON, or JSON that is encrypted with the user's key. */
function decodeReply(body: string): unknown {
  if (!body) throw new Error('no valid response')
  const plain = parsed(body)
  if (typeof plain === 'object') return plain
  const text = decrypt(body, session.SECRET_KEY)
  return parsed(text.slice(0, text.lastIndexOf('}') + 1))
}

/**
 * Normalises a reply and converts its result code to a number, as the cloud may send the code as
 * text. Throws if the reply has no result code.
 */
function asReply<Data>(value: unknown): CloudReply<Data> {
  if (!isRecord(value) || value.resultCode === undefined) throw new Error('foreign reply')
  return { ...normalized(value), resultCode: parseStatusCode(value.resultCode) ?? INTERNAL_FAULT }
}

let notifyTokenExpired = () => {}

/** Time (ms) by which the cloud's clock is ahead of the phone's. */
let clockOffset = 0
const MAX_CLOCK_AGE = 5000

function readClock({ headers }: Response, sentAt: number) {
  const time = Date.parse(headers.get('date') ?? '')
  const now = Date.now()
  // Ignores the time in slow responses: if the phone slept while it waited, that time is outdated.
  if (time && now - sentAt < MAX_CLOCK_AGE) clockOffset = time - now
}

/**
 * Sends a request and parses the reply, whatever its HTTP status. On a timeout, aborts the request,
 * as an open request can block others in browsers: browsers limit the number of connections to a
 * host, and delay a request while an identical one is pending.
 */
async function exchange<Data>(
  path: string,
  request: RequestInit,
  read: (body: string) => unknown,
  limit = REPLY_TIMEOUT,
) {
  const token = session.USER_TOKEN
  const ending = new AbortController()
  const sentAt = Date.now()
  const answer = fetch(config.cloudHost + path, { ...request, signal: ending.signal }).then(
    (response) => {
      readClock(response, sentAt)
      return response.text()
    },
  )
  const body = await withTimeout(limit, answer).finally(() => ending.abort())
  const reply = asReply<Data>(read(body))
  // Stale response: if the user has signed in again during the request, the cloud has rejected the
  // old token. The new session is still valid, so it must not be ended.
  if (reply.resultCode === TOKEN_EXPIRED && token && token === session.USER_TOKEN)
    notifyTokenExpired()
  return reply
}

function query<Data>(method: string, path: string, params?: CloudParams) {
  const request = { method, headers: headers(params && pairs(params, asIs)) }
  return exchange<Data>(withQuery(path, params), request, decodeReply)
}

function sendJson<Data>(method: string, path: string, body?: object, limit?: number) {
  const text = JSON.stringify(body ?? null)
  const request = {
    method,
    headers: { Accept: 'application/json', ...headers(text) },
    body: text,
  }
  return exchange<Data>(path, request, JSON.parse, limit)
}

/** Local picture file to upload. */
export interface Upload {
  params: { path: string; mime: string; name: string }
}

/**
 * HTTP client for the vendor's cloud; all requests go through it. It shows no errors, doesn't retry
 * and logs nothing.
 */
export const HttpClient = {
  session,

  /** Current time (ms) by the cloud's clock, as the phone's clock can be wrong. */
  now: () => Date.now() + clockOffset,

  /** `listener` is called when the cloud rejects the token of the current session. */
  whenLapsed(listener: () => void) {
    notifyTokenExpired = listener
  },

  get: <Data = unknown>(path: string, params?: CloudParams) => query<Data>('GET', path, params),

  delete: <Data = unknown>(path: string, params?: CloudParams) =>
    query<Data>('DELETE', path, params),

  post: <Data = unknown>(path: string, body?: object) => sendJson<Data>('POST', path, body),

  async postWithEncrypt<Data = unknown>(path: string, body?: object) {
    const cipher = encrypt(JSON.stringify(body ?? null), session.SECRET_KEY)
    const request = {
      method: 'POST',
      headers: { Accept: 'application/json', ...headers(cipher) },
      body: cipher,
    }
    return exchange<Data>(path, request, decodeReply)
  },

  async uploadImage<Data = { url: string }>(path: string, upload: Upload) {
    const { 'Content-Type': _, ...signed } = headers(JSON.stringify(upload))
    const { path: uri, mime, name } = upload.params
    const form = new FormData()
    form.append('file', await formFile(uri, name, mime))
    const request = { method: 'POST', headers: signed, body: form }
    return exchange<Data>(path, request, JSON.parse, UPLOAD_TIMEOUT)
  },

  /** Sends a request with the given timeout (ms); rejects if there is no reply by then. */
  fetchWithTimeout: <Data = unknown>(
    method: 'POST' | 'PUT',
    path: string,
    body: object,
    limit = 5000,
  ) => sendJson<Data>(method, path, body, limit),
}
