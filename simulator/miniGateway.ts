/*
 * Plays the setup pages of a mini gateway: a login, then a form that joins it to a Wi-Fi. A login
 * by form or by API creates a token, which becomes part of the path of the network page. Correct
 * Wi-Fi credentials switch an entry of the shared `spareGateways` to connected, so other code that
 * reads these entries sees the change.
 */
import { randomBytes } from 'node:crypto'
import { type FastifyInstance, type FastifyReply } from 'fastify'
import { heardNetworks, letsIn } from './networks'
import { spareGateways } from './cloud/spareGateways'

const factoryLogin = { username: 'admin', password: 'linden' }

const page = (reply: FastifyReply, body: string) =>
  reply.type('text/html; charset=utf-8').send(`<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>Mini gateway</title>
  <style>
    body { margin: 24px; font: 16px/1.5 system-ui, sans-serif; color: #333 }
    label { display: block; margin-bottom: 16px }
    input, select, button { display: block; box-sizing: border-box; width: 100%; padding: 12px; font: inherit }
  </style>
  <h1>Mini gateway</h1>
  ${body}
</html>`)

const base = '/mini/cgi-bin/luci'

const loginForm = `<form method="post" action="${base}">
  <label>Name <input name="username" value="${factoryLogin.username}"></label>
  <label>Password <input name="password" type="password"></label>
  <button>Sign in</button>
</form>`

/**
 * The form has no `action`, so the browser posts to the current address and thereby keeps the
 * token in the path.
 */
const networkForm = (told = '') => `<p role="status">${told}</p>
<form method="post">
  <label>Wi-Fi <select name="ssid">${heardNetworks.map(({ name }) => `<option>${name}</option>`).join('')}</select></label>
  <label>Password <input name="password" type="password"></label>
  <button>Connect</button>
</form>`

/** The latest mini gateway that isn't connected to a Wi-Fi yet. */
const waiting = () =>
  Object.values(spareGateways).findLast(
    ({ subType, deviceState }) => subType === 'gwq47' && deviceState === '0',
  )

/** Setup pages of a mini gateway. A real one serves them in its own hotspot. */
export function serveMiniGateway(app: FastifyInstance) {
  // Tokens live in memory and stay valid until the process ends; several sessions can exist side
  // by side.
  const tokens = new Set<string>()
  /**
   * Checks the login. Returns the path for requests of the new session, which phones read from the
   * reply; `undefined` if the login is wrong.
   */
  const signIn = (body: unknown) => {
    const given = new URLSearchParams(String(body))
    // A missing field gives `null`, which equals neither value, so an empty body fails as well.
    const isRight = Object.entries(factoryLogin).every(([name, value]) => given.get(name) === value)
    if (!isRight) return undefined
    const token = randomBytes(16).toString('hex')
    tokens.add(token)
    return `${base}/;stok=${token}/web/network/wan`
  }

  // Fastify has no parser for HTML forms of its own and would answer 415. The body stays raw text,
  // which the handlers split with `URLSearchParams`.
  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    (_, body, done) => done(null, body),
  )
  app.get('/mini', (_, reply) => reply.redirect(base))
  app.get(base, (_, reply) => page(reply, loginForm))
  // Status 303 makes the browser fetch the network page with GET after its POST.
  app.post(base, (request, reply) => {
    const path = signIn(request.body)
    return path ? reply.redirect(path, 303) : page(reply.code(403), loginForm)
  })
  // Same login for phones, which get the path as plain text instead of a redirect.
  app.post(`${base}/api/zmsystem/login`, (request, reply) => {
    const path = signIn(request.body)
    return path ? reply.send(path) : reply.code(403).send()
  })
  app.route<{ Params: { token: string } }>({
    method: ['GET', 'POST'],
    url: `${base}/:token/web/network/wan`,
    handler: (request, reply) => {
      // The path segment reads `;stok=` plus the token, while the set holds the bare token. An
      // unknown one leads back to the login.
      if (!tokens.has(request.params.token.replace(';stok=', ''))) return reply.redirect(base)
      if (request.method === 'GET') return page(reply, networkForm())
      const given = new URLSearchParams(String(request.body))
      const [ssid, password] = [given.get('ssid') ?? '', given.get('password') ?? '']
      if (!letsIn(ssid, password)) return page(reply, networkForm('The password is wrong.'))
      const gateway = waiting()
      // Changes the shared entry itself, so `waiting` skips it from now on and the next successful
      // form connects the latest one still offline.
      if (gateway) gateway.deviceState = '1'
      return page(reply, networkForm('Connected.'))
    },
  })
}
