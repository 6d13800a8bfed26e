/*
 * Connects the cloud's route tables to Fastify and takes each request through the same steps.
 * `serve` identifies the sender, reads the fields, lets a fault replace or alter the answer,
 * checks the signature, calls the route's handler, and writes the result to the journal. Only then
 * does it delay, reformat or withhold the reply. Handlers return plain data or throw a `Refusal`,
 * and `answerOf` turns either into an `Answer`. All of them share the one `world`, which holds the
 * accounts, faults and journal.
 */
import { type FastifyInstance, type FastifyReply, type FastifyRequest } from 'fastify'
import { withInjected, type Fault } from '../inspect/faults'
import { pauseOn } from '../inspect/latency'
import { PLAIN, inOtherFormat } from '../inspect/otherFormats'
import { Refusal } from '../refusal'
import { asRecord, asText, type Fields } from '../values'
import { type World } from '../world'
import { accountRoutes, signInRoutes } from './account'
import { type Call, type OpenCall, type OpenRoutes, type Routes } from './call'
import { catalogueRoutes } from './catalogue'
import { code } from './codes'
import { deviceRoutes } from './device'
import { gatewayRoutes } from './gateways'
import { houseRoutes } from './house'
import { infraredRoutes } from './infrared'
import { memberRoutes } from './member'
import { messageRoutes } from './messageRoutes'
import { pushRoutes } from './push'
import { sharingRoutes } from './sharing'
import { shopRoutes } from './shop'
import { decipher, isBodySigned, isQuerySigned, isTimely } from './signature'
import { statisticsRoutes } from './statistics'
import { filePart } from './upload'
import { weatherRoutes } from './weather'

const openRoutes: OpenRoutes = signInRoutes
const routes: Routes = {
  ...accountRoutes,
  ...catalogueRoutes,
  ...deviceRoutes,
  ...gatewayRoutes,
  ...houseRoutes,
  ...infraredRoutes,
  ...memberRoutes,
  ...messageRoutes,
  ...pushRoutes,
  ...sharingRoutes,
  ...shopRoutes,
  ...statisticsRoutes,
  ...weatherRoutes,
}

/**
 * `checkSignature` accepts a multipart body for these routes only.
 */
const uploads = ['/sso/iot/v7/user/image/upload', '/iot/v7/user/image/upload']

/**
 * A `resultCode` of '0' means success; a refusal has its own code as text. The values 'fail' and
 * 'silent' occur only in the journal, for requests that get no reply.
 */
type Answer = { resultCode: string; data?: unknown; resultDesc: string }

export function serveCloud(app: FastifyInstance, world: World) {
  // The signature covers the raw body, so keep the body as text here. `parseBody` parses it later.
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (_, body, done) =>
    done(null, body),
  )
  app.addContentTypeParser('multipart/form-data', { parseAs: 'buffer' }, (_, body, done) =>
    done(null, body),
  )

  for (const [route, handle] of Object.entries({ ...openRoutes, ...routes })) {
    // A key such as `GET /iot/v7/oauth/list` has the method and the URL pattern, separated by one
    // space.
    const [method = '', url = ''] = route.split(' ')
    app.route({
      method,
      url,
      handler: (request, reply) =>
        serve(world, request, reply, (open) => {
          // All routes except the sign-in ones need an authenticated account.
          const call = route in openRoutes ? open : signedIn(open, request, url)
          // The table mixes handlers for `OpenCall` and `Call`, which the types can't tell apart
          // here. The cast holds because `signedIn` has added the account for every route outside
          // `openRoutes`.
          return (handle as (call: OpenCall) => unknown)(call)
        }),
    })
  }
  // Fastify prefers a more specific route to a wildcard, so these get only what no table covers.
  // They go through `serve` too, so that unknown requests are also checked and journaled.
  for (const url of ['/iot/*', '/sso/*'])
    app.all(url, (request, reply) =>
      serve(world, request, reply, () => {
        throw new Refusal(code.badRequest)
      }),
    )
}

async function serve(
  world: World,
  request: FastifyRequest,
  reply: FastifyReply,
  handle: (call: OpenCall) => unknown,
) {
  const path = request.url.split('?')[0] ?? ''
  // Needed before the signature check, because the key for an encrypted body depends on the
  // account. This only identifies the sender; `signedIn` decides whether the token is sufficient.
  const token = world.accounts.admit('token', header(request, 'zm-token'))
  const call = readCall(world, request, token?.account.uid)
  // Without a token, as when signing in, the phone number or e-mail address in the fields tells
  // whose request it is. If no account has that name, the journal shows the name in place of the
  // `uid`.
  const name = call.text('phone') || call.text('email')
  const uid = token?.account.uid ?? world.accounts.find(name)?.uid ?? ''

  const sender = world.senderOf(uid, name)
  const fault = world.faults.forRequest(request.method, path, sender)
  // The handler is passed as a function, so a fault that refuses or drops the request leaves the
  // state of the world as it was.
  const answer = await withFault(fault, () =>
    answerOf(() => {
      checkSignature(world, request)
      // Set after the signature check, so a request that fails it doesn't change the host.
      world.host = request.host
      return handle(call)
    }),
  )
  // Journaled before the pause and the change of format, so the entry appears without the delay
  // and has the answer in its normal form.
  world.journal.add({
    kind: 'request',
    name: `${request.method} ${path}`,
    uid: uid || name,
    values: call.fields,
    answer,
  })
  const latency = world.latencies.of(() => sender)
  if (latency) await pauseOn(latency)
  const formats = PLAIN in request.headers ? undefined : world.otherFormats.of(() => sender)
  const isUnanswered = fault?.outcome === 'fail' || fault?.outcome === 'silent'
  if (!isUnanswered) {
    // Uses the pattern of the route, not the requested path, so requests that differ only in a
    // parameter such as `:gatewayId` count as the same route.
    const route = `${request.method} ${request.routeOptions.url}`
    const choose = formats?.next(header(request, 'zm-tid'), route)
    return choose ? inOtherFormat('cloud', answer, choose) : answer
  }
  // After `hijack`, Fastify leaves the reply alone. For 'fail' the connection is closed and the
  // phone notices at once; for 'silent' it stays open, and the phone has to wait for its own
  // timeout.
  reply.hijack()
  if (fault.outcome === 'fail') request.raw.socket.destroy()
}

/**
 * Handles a request, or injects a fault if a test has set one. If the fault suppresses the reply,
 * the fault's outcome is returned for the log.
 */
async function withFault(fault: Fault | undefined, answer: () => Promise<Answer>): Promise<Answer> {
  switch (fault?.outcome) {
    case 'refuse':
      return { resultCode: String(fault.code ?? code.badRequest), resultDesc: 'Injected fault' }
    case 'fail':
    case 'silent':
      return { resultCode: fault.outcome, resultDesc: '' }
    case 'answer': {
      // The request is really handled here, including its changes to the world. Then the code
      // becomes '0', even if the handler refused, and the fault's data is worked into the result.
      const given = await answer()
      return { ...given, resultCode: '0', data: withInjected(given.data, fault.data) }
    }
    default:
      return answer()
  }
}

async function answerOf(handle: () => unknown): Promise<Answer> {
  try {
    // The `await` inside the `try` is needed so that a `Refusal` from an asynchronous handler is
    // caught as well.
    return { resultCode: '0', data: await handle(), resultDesc: '' }
  } catch (problem) {
    // Other errors are faults of the simulator. They go on to Fastify, and the request gets no
    // journal entry.
    if (!(problem instanceof Refusal)) throw problem
    return { resultCode: String(problem.code), resultDesc: problem.message }
  }
}

function header(request: FastifyRequest, name: string): string {
  return asText(request.headers[name])
}

function checkSignature(world: World, request: FastifyRequest) {
  const signed = {
    partnerId: header(request, 'zm-partner-id'),
    timestamp: header(request, 'zm-timestamp'),
    signature: header(request, 'zm-sign'),
  }
  const secret = world.secrets.signingSecret
  // Splits at the first question mark only: `/a?x=1?2` gives `x=1?2`. Without a query, the result
  // is undefined.
  const [, query] = request.url.split(/\?(.*)/s)
  const good =
    typeof request.body === 'string' && request.body
      ? isBodySigned(signed, secret, request.body)
      : Buffer.isBuffer(request.body)
        ? // Phones sign the record of the file, which is not sent.
          uploads.includes(request.routeOptions.url ?? '')
        : isQuerySigned(signed, secret, query)
  if (!good || !isTimely(signed.timestamp)) throw new Refusal(code.signature)
}

function signedIn(open: OpenCall, request: FastifyRequest, url: string): Call {
  const admitted = open.world.accounts.admit('token', header(request, 'zm-token'))
  // A token that is no longer current can still be used to sign out, but for nothing else.
  const mayCall = admitted?.current || url === '/sso/iot/v7/user/login/logout'
  if (!admitted || !mayCall) throw new Refusal(code.token)
  return { ...open, account: admitted.account, session: admitted.session }
}

function readCall(world: World, request: FastifyRequest, uid: string | undefined): OpenCall {
  const { body } = request
  // Later entries win: a path parameter replaces a body field of the same name, which in turn
  // replaces one from the query.
  const fields: Fields = {
    ...asRecord(request.query),
    ...(typeof body === 'string' ? parseBody(body, uid && world.secrets.bodyKey(uid)) : {}),
    ...asRecord(request.params),
  }
  return {
    world,
    fields,
    text: (name) => asText(fields[name]),
    terminalId: header(request, 'zm-tid'),
    host: request.host,
    file: Buffer.isBuffer(body) ? filePart(body) : undefined,
  }
}

/** A body that isn't JSON is encrypted with the account's key. */
function parseBody(body: string, key: string | undefined): Fields {
  // The formats are functions so that `decipher` runs only after plain JSON has failed, and so
  // that its own errors end up in the `catch`.
  for (const read of [() => body, () => decipher(body, key ?? '')]) {
    try {
      return asRecord(JSON.parse(read()))
    } catch {
      // Try the other format. If neither can be parsed, the request has no fields.
    }
  }
  return {}
}
