import { createDecipheriv, createHash } from 'node:crypto'

const allowedLag = 10 * 60_000

export interface Signed {
  partnerId: string
  timestamp: string
  signature: string
}

export function isTimely(timestamp: string): boolean {
  return Math.abs(Date.now() - Number(timestamp)) <= allowedLag
}

function fits({ partnerId, timestamp, signature }: Signed, secret: string, payload?: string) {
  const fields = payload === undefined ? [partnerId] : [partnerId, payload]
  const content = [...fields, secret, timestamp].join('&')
  return createHash('sha1').update(content).digest('hex') === signature
}

/** Checks the signature of a request body. An encrypted body is signed in its encrypted form. */
export function isBodySigned(signed: Signed, secret: string, body: string): boolean {
  return fits(signed, secret, body)
}

/**
 * Checks the signature of a query string. The app signs the unescaped parameters, except those that
 * are already part of the request's path. The unsigned parameters come first in the query, and
 * their number is unknown: so the signature is compared with every possible end of the query.
 * Without parameters, the signed text is empty or missing.
 */
export function isQuerySigned(signed: Signed, secret: string, query = ''): boolean {
  if (fits(signed, secret) || fits(signed, secret, '')) return true
  const pairs = query.split('&').map(unescaped)
  return pairs.some((_, first) => fits(signed, secret, pairs.slice(first).join('&')))
}

function unescaped(pair: string): string {
  try {
    return decodeURIComponent(pair)
  } catch {
    return pair
  }
}

/** AES in ECB mode with zero padding. */
export function decipher(body: string, key: string): string {
  const cipher = createDecipheriv('aes-128-ecb', Buffer.from(key), null).setAutoPadding(false)
  const plain = Buffer.concat([cipher.update(body, 'base64'), cipher.final()])
  return plain.toString().replace(/\0+$/, '')
}
