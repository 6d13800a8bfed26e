import Fastify from 'fastify'
import { serveBridge } from './bridge/server'
import { serveCloud } from './cloud/server'
import { moveIn } from './home/people'
import { serveCodes } from './codes'
import { OtherFormats } from './inspect/otherFormats'
import { serveInspect } from './inspect/server'
import { serveMiniGateway } from './miniGateway'
import { servePages } from './pages'
import { World } from './world'

export interface SimulatorOptions {
  /** Secret with which phones sign their requests. The app must be built with the same secret. */
  secret: string
  port?: number
  host?: string
  /** Also serve the built app and the pictures. */
  pages?: boolean
  /** Seed for other formats of the data, for all phones. Without it, they get the standard format. */
  terse?: number
}

export interface Simulator {
  url: string
  close(): Promise<void>
}

const localPage = /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/

/**
 * Starts the simulated cloud, gateways and devices on a single port, which can also serve the built
 * app. With port 0, any free port is used.
 */
export async function startSimulator(options: SimulatorOptions): Promise<Simulator> {
  const { secret, port = 0, host = '127.0.0.1', pages = false, terse } = options
  const world = new World(secret)
  moveIn(world)
  if (terse !== undefined) world.otherFormats.add(new OtherFormats({}, terse))

  const app = Fastify({ bodyLimit: 20 * 1024 * 1024, forceCloseConnections: true })
  // CORS: the development build is served from another port.
  app.addHook('onRequest', async (request, reply) => {
    const { origin } = request.headers
    if (!origin || !localPage.test(origin)) return
    reply.header('Access-Control-Allow-Origin', origin).header('Vary', 'Origin')
    if (request.method !== 'OPTIONS') return
    return reply
      .header('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE')
      .header('Access-Control-Allow-Headers', request.headers['access-control-request-headers'])
      .header('Access-Control-Max-Age', '600')
      .code(204)
      .send()
  })
  serveCloud(app, world)
  serveInspect(app, world)
  serveCodes(app)

  app.get<{ Params: { id: string } }>('/uploads/:id', (request, reply) => {
    const picture = world.pictures.get(request.params.id)
    return picture ? reply.type(picture.mime).send(picture.bytes) : reply.code(404).send()
  })
  serveMiniGateway(app)
  if (pages) servePages(app, world)

  const sockets = serveBridge(app.server, world)
  const address = await app.listen({ port, host })
  return {
    url: address.replace('127.0.0.1', 'localhost'),
    close: async () => {
      world.close()
      // Refuse new connections first, as phones reconnect at once.
      sockets.close()
      for (const socket of sockets.clients) socket.terminate()
      await app.close()
    },
  }
}
