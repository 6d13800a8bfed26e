/*
 * Answers the requests by which a phone registers itself, signs in, creates an account, sets a new
 * password and manages its user's profile. Handlers read the request and decide the order of the
 * checks, while `world.accounts` keeps accounts, codes and sessions and throws a `Refusal` when a
 * check fails. Flows with a code span several requests: one sends it, the next validates it, and
 * registration presents it once more with the password. Validation alone must therefore leave the
 * code usable. Both ways to sign in end in `signIn`, which starts the session before anything is
 * signed for it.
 */
import { randomUUID } from 'node:crypto'
import { Refusal } from '../refusal'
import { type Account, type CodePurpose } from './accounts'
import { type OpenCall, type OpenRoutes, type Routes } from './call'
import { code } from './codes'
import { brokerUser, type Session } from './secrets'

/** Account name: phone number or e-mail address. The unused field may be present but empty. */
const nameOf = (call: OpenCall) => call.text('phone') || call.text('email')

/**
 * Refuses a request without phone and e-mail too, as `find` returns nothing for an empty name.
 */
function accountOf(call: OpenCall): Account {
  const account = call.world.accounts.find(nameOf(call))
  if (!account) throw new Refusal(code.accountUnknown)
  return account
}

/**
 * Address and credentials of the message broker, through which phones connect to gateways over WAN.
 * The password is valid for this session only.
 */
function linkData(call: OpenCall, session: Session) {
  // The scheme is there only to make the host parsable: "localhost:8080" gives "localhost" and
  // "8080". `URL` leaves the port empty if it is missing or 80, the default of http, hence the
  // fallback below.
  const address = new URL(`http://${call.host}`)
  return {
    user: brokerUser(session),
    passwd: call.world.secrets.sign('link', session),
    host: address.hostname,
    port: address.port || '80',
    protocal: 'ws',
  }
}

/**
 * Token and broker password are both signed from the new session, so it has to exist first.
 * Starting it replaces the account's previous session.
 */
function signIn(call: OpenCall, account: Account) {
  const { accounts, secrets } = call.world
  const session = accounts.signIn(account, call.terminalId)
  return {
    token: secrets.sign('token', session),
    uId: account.uid,
    secretKey: secrets.bodyKey(account.uid),
    mqttInfo: linkData(call, session),
  }
}

/**
 * Registering needs a free name, every other purpose an existing account. This is checked before
 * sending, so that a refused request doesn't count towards the day's limit of codes.
 */
function sendCode(call: OpenCall, purpose: CodePurpose) {
  if (purpose !== 'register') accountOf(call)
  else if (call.world.accounts.find(nameOf(call))) throw new Refusal(code.accountExists)
  call.world.accounts.sendCode(nameOf(call), purpose)
}

/**
 * Throws if the code doesn't fit and otherwise returns nothing, so it can serve as a whole route
 * handler.
 */
const checkCode = (call: OpenCall, purpose: CodePurpose) =>
  call.world.accounts.checkCode(nameOf(call), purpose, call.text('authCode'))

/**
 * Accepts only the form in which phones send the hash of a password: exactly 32 lowercase
 * hexadecimal digits. A missing password is refused as well.
 */
function newPassword(call: OpenCall): string {
  const password = call.text('password')
  if (!/^[0-9a-f]{32}$/.test(password)) throw new Refusal(code.badRequest)
  return password
}

export const signInRoutes: OpenRoutes = {
  'POST /sso/iot/v7/terminal/register': (call) => {
    if (!call.text('deviceId')) throw new Refusal(code.badRequest)
    const terminalId = call.world.secrets.terminalId(call.text('deviceId'))
    // "zh-tw" is stored as "tw", the short form that the country names are looked up by.
    // `languageOf` reads it back by terminal id.
    call.world.languages.set(terminalId, call.text('appLang').replace('zh-', ''))
    return { terminalId }
  },

  'POST /sso/iot/v7/user/login/phone_email': (call) => {
    const account = accountOf(call)
    call.world.accounts.checkPassword(account, call.text('password'))
    return signIn(call, account)
  },

  'POST /sso/iot/v7/user/login/authcode': (call) => sendCode(call, 'login'),
  'POST /sso/iot/v7/user/login/authcode/validate': (call) => {
    const account = accountOf(call)
    // `checkPassword` does this by itself, but signing in with a code bypasses it. Without this
    // line, a code would get round the lock.
    call.world.accounts.refuseLocked(account)
    checkCode(call, 'login')
    call.world.accounts.forgetCode(nameOf(call))
    return signIn(call, account)
  },

  'POST /sso/iot/v7/user/register/authcode': (call) => sendCode(call, 'register'),
  'POST /sso/iot/v7/user/register/authcode/validate': (call) => checkCode(call, 'register'),
  'POST /sso/iot/v7/user/register/phone_email': (call) => {
    const { accounts } = call.world
    const name = nameOf(call)
    // The name may have been taken since the code was sent, so it is checked again.
    if (accounts.find(name)) throw new Refusal(code.accountExists)
    checkCode(call, 'register')
    // An unacceptable password throws before the account is added and the code forgotten, so the
    // phone can retry with the same code. The name doubles as the first nickname.
    accounts.add(name, newPassword(call), name)
    accounts.forgetCode(name)
  },

  'POST /sso/iot/v7/user/password/update/authcode': (call) => sendCode(call, 'password'),
  /** Validates the code; sets the new password if there is one in the request. */
  'POST /sso/iot/v7/user/password/update/authcode/validate': (call) => {
    const account = accountOf(call)
    checkCode(call, 'password')
    // Without a password, the request only validates, and the code stays for the request that
    // brings one. An empty password counts as present and is refused.
    if (!('password' in call.fields)) return
    call.world.accounts.setPassword(account, newPassword(call))
    call.world.accounts.forgetCode(nameOf(call))
  },
}

export const accountRoutes: Routes = {
  'GET /sso/iot/v7/user/token/mqtt': (call) => ({
    state: 0,
    mqttInfo: linkData(call, call.session),
  }),

  'POST /sso/iot/v7/user/login/logout': ({ world, account, session }) => {
    // A replaced session may sign out too. It must not end the session of the phone that replaced
    // it, so then only its own links are dropped.
    if (world.isCurrent(session)) world.accounts.signOut(account)
    world.links.drop(
      (link) => link.session.issued === session.issued && link.session.uid === account.uid,
    )
  },

  'GET /sso/iot/v7/user/info': ({ account: { phone, email, nick, avatar } }) => ({
    phone,
    email,
    nick,
    avatar,
  }),
  'POST /sso/iot/v7/user/info/update': (call) => {
    // A field that is present but empty clears the value; a missing one leaves it unchanged.
    if ('nickname' in call.fields) call.account.nick = call.text('nickname')
    if ('avatar' in call.fields) call.account.avatar = call.text('avatar')
  },
  'POST /sso/iot/v7/user/image/upload': keepPicture,
  'POST /iot/v7/user/image/upload': keepPicture,

  'GET /iot/v7/user/account/cancel/authcode': ({ world, account }) =>
    world.accounts.sendCode(account.phone || account.email, 'cancel'),
  'POST /iot/v7/user/account/cancel/authcode/validate': (call) => {
    const { world, account } = call
    // Throws on a wrong code, before any house is left or the account removed.
    world.accounts.checkCode(account.phone || account.email, 'cancel', call.text('authCode'))
    for (const house of world.houses.of(account.uid)) world.leaveHouse(house, account.uid)
    world.accounts.remove(account)
  },

  'POST /iot/v7/app/heartbeat': () => undefined,
  'POST /iot/v7/user/feedback': () => undefined,
}

/** No SVG: it can contain scripts, which would run with the app's origin. */
const photos = ['image/jpeg', 'image/jpg', 'image/png', 'image/gif', 'image/webp', 'image/heic']

/**
 * Keeps the picture under a random id. The URL uses the host by which this phone reached the
 * cloud.
 */
function keepPicture({ world, file, host }: OpenCall) {
  if (!file || !photos.includes(file.mime)) throw new Refusal(code.badRequest)
  const id = randomUUID()
  world.pictures.set(id, file)
  return { url: `http://${host}/uploads/${id}` }
}
