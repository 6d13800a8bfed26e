import { randomInt } from 'node:crypto'
import { Refusal } from '../refusal'
import { code } from './codes'
import { hashPassword, passwordFits, type Session, type Secrets } from './secrets'

export interface Account {
  uid: string
  phone: string
  email: string
  nick: string
  avatar: string
  password: string
  wrongPasswords: number
  lockedUntil: number
  /** Session of the signed-in phone; a later sign-in on another phone replaces it. */
  session?: Session
  /**
   * Highest `issued` number of the sessions that have ended. All sessions up to this number are
   * invalid.
   */
  ended: number
  /** Partner services that the user has authorized. */
  authorizedServices: { id: string; name: string; oauthTime: number }[]
  /** Platform of an appliance vendor → the user's access token. */
  platformTokens: Map<string, string>
  /** The user's current house. */
  houseId: string
}

export type CodePurpose = 'register' | 'login' | 'password' | 'cancel'

const codesADay = 10
const codeLife = 10 * 60_000
const guessesForACode = 5
const lockTime = 30 * 60_000

interface SentCode {
  purpose: CodePurpose
  code: string
  sentAt: number
  wrongGuesses: number
}

/** Account names are case-insensitive, because phone keyboards begin with a capital letter. */
const keyOf = (name: string) => name.toLowerCase()

export class Accounts {
  private readonly all = new Map<string, Account>()
  private readonly codes = new Map<string, SentCode>()
  private readonly codesSent = new Map<string, { day: string; count: number }>()
  private lastIssued = 0

  constructor(
    private readonly secrets: Secrets,
    /** Called when a sign-in on another phone has replaced a session. */
    private readonly replaced: (uid: string, terminalId: string) => void,
  ) {}

  /** `name` is a phone number or an e-mail address, `password` the hash that phones send. */
  add(name: string, password: string, nick: string, uid = String(randomInt(1e9, 1e10))): Account {
    if (this.find(name)) throw new Refusal(code.accountExists)
    const isEmail = name.includes('@')
    const account: Account = {
      uid,
      phone: isEmail ? '' : name,
      email: isEmail ? name : '',
      nick,
      avatar: '',
      password: hashPassword(password),
      wrongPasswords: 0,
      lockedUntil: 0,
      ended: 0,
      authorizedServices: [],
      platformTokens: new Map(),
      houseId: '',
    }
    this.all.set(uid, account)
    return account
  }

  find(name: string): Account | undefined {
    if (!name) return undefined
    const wanted = keyOf(name)
    return [...this.all.values()].find(
      ({ phone, email }) => phone === name || keyOf(email) === wanted,
    )
  }

  byUid(uid: string): Account | undefined {
    return this.all.get(uid)
  }

  remove(account: Account) {
    this.all.delete(account.uid)
  }

  checkPassword(account: Account, password: string) {
    this.refuseLocked(account)
    if (passwordFits(password, account.password)) {
      account.wrongPasswords = 0
      return
    }
    account.wrongPasswords++
    if (account.wrongPasswords >= 5) {
      account.wrongPasswords = 0
      account.lockedUntil = Date.now() + lockTime
      throw new Refusal(code.locked)
    }
    throw new Refusal(account.wrongPasswords >= 3 ? code.offerReset : code.wrongPassword)
  }

  refuseLocked(account: Account) {
    if (account.lockedUntil > Date.now()) throw new Refusal(code.locked)
  }

  setPassword(account: Account, password: string) {
    account.password = hashPassword(password)
    account.wrongPasswords = 0
    account.lockedUntil = 0
    this.signOut(account)
  }

  signIn(account: Account, terminalId: string): Session {
    this.lastIssued = Math.max(Date.now(), this.lastIssued + 1)
    const session = { uid: account.uid, issued: this.lastIssued, terminalId }
    this.begin(account, session)
    return session
  }

  signOut(account: Account) {
    account.ended = Math.max(account.ended, account.session?.issued ?? Date.now())
    account.session = undefined
  }

  private begin(account: Account, session: Session) {
    const before = account.session
    account.session = session
    if (before && before.terminalId !== session.terminalId) {
      this.replaced(account.uid, before.terminalId)
    }
  }

  /** Authenticates a token. `current` is false for a replaced session, which may only sign out. */
  admit(
    purpose: 'token' | 'link',
    signed: string,
  ): { account: Account; session: Session; current: boolean } | undefined {
    const session = this.secrets.read(purpose, signed)
    const account = session && this.all.get(session.uid)
    if (!account || session.issued <= account.ended) return undefined
    // Sessions are lost when the simulator restarts. The first phone that sends its old token then
    // gets its session back.
    if (session.issued > (account.session?.issued ?? 0)) this.begin(account, session)
    return { account, session, current: account.session?.issued === session.issued }
  }

  sendCode(name: string, purpose: CodePurpose) {
    const day = new Date().toDateString()
    const sent = this.codesSent.get(keyOf(name))
    const count = sent?.day === day ? sent.count : 0
    if (count >= codesADay) throw new Refusal(code.codeLimit)
    this.codesSent.set(keyOf(name), { day, count: count + 1 })
    const digits = String(randomInt(0, 10_000)).padStart(4, '0')
    this.codes.set(keyOf(name), { purpose, code: digits, sentAt: Date.now(), wrongGuesses: 0 })
  }

  /** Exhausts the day's limit of verification codes. */
  useUpCodes(name: string) {
    this.codesSent.set(keyOf(name), { day: new Date().toDateString(), count: codesADay })
  }

  /** A valid code can be used again: phones validate it first and then send it with the new password. */
  checkCode(name: string, purpose: CodePurpose, digits: string) {
    const sent = this.codes.get(keyOf(name))
    const open =
      sent?.purpose === purpose &&
      Date.now() - sent.sentAt < codeLife &&
      sent.wrongGuesses < guessesForACode
    if (open && sent.code === digits) return
    if (sent) sent.wrongGuesses++
    throw new Refusal(code.wrongCode)
  }

  forgetCode(name: string) {
    this.codes.delete(keyOf(name))
  }

  lastCode(name: string): string | undefined {
    return this.codes.get(keyOf(name))?.code
  }
}
