import { createHmac, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto'

/**
 * Signed content of a sign-in token, or of the password for the connection to a gateway. `issued`
 * grows with each sign-in of the account.
 */
export interface Session {
  uid: string
  issued: number
  terminalId: string
}

function equal(a: string, b: string): boolean {
  const [left, right] = [Buffer.from(a), Buffer.from(b)]
  return left.length === right.length && timingSafeEqual(left, right)
}

/**
 * Tokens and keys are derived from the signing secret, not stored, so that phones stay signed in to
 * the demo home when the simulator restarts.
 */
export class Secrets {
  constructor(readonly signingSecret: string) {}

  private digest(purpose: string, content: string): string {
    const key = createHmac('sha256', this.signingSecret).update(purpose).digest()
    return createHmac('sha256', key).update(content).digest('hex')
  }

  sign(purpose: 'token' | 'link', session: Session): string {
    const content = Buffer.from(JSON.stringify(session)).toString('base64url')
    return `${content}.${this.digest(purpose, content)}`
  }

  read(purpose: 'token' | 'link', signed: string): Session | undefined {
    const [content = '', digest = ''] = signed.split('.')
    if (!equal(digest, this.digest(purpose, content))) return undefined
    return JSON.parse(Buffer.from(content, 'base64url').toString()) as Session
  }

  terminalId(deviceId: string): string {
    return this.digest('terminal', deviceId).slice(0, 24)
  }

  /** AES-128 key (16 characters) for the account's encrypted request bodies. */
  bodyKey(uid: string): string {
    return this.digest('body', uid).slice(0, 16)
  }

  /** Not a real key: it only has to differ for each camera. */
  cameraKey(cameraId: string): string {
    return this.digest('camera', cameraId).slice(0, 16)
  }
}

/** User name for the message broker: unique for each phone of a user. */
export function brokerUser({ uid, terminalId }: Session): string {
  return `${uid}-${terminalId}`
}

export function hashPassword(password: string): string {
  const salt = randomBytes(12).toString('hex')
  return `${salt}.${scryptSync(password, salt, 32, { N: 4096 }).toString('hex')}`
}

export function passwordFits(password: string, stored: string): boolean {
  const [salt = '', hash = ''] = stored.split('.')
  return equal(scryptSync(password, salt, 32, { N: 4096 }).toString('hex'), hash)
}
