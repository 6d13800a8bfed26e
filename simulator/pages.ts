import { readFile } from 'node:fs/promises'
import { extname, join, normalize } from 'node:path'
import { type FastifyInstance, type FastifyReply } from 'fastify'
import { type World } from './world'

const types: Record<string, string> = {
  '.css': 'text/css',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.m3u8': 'application/vnd.apple.mpegurl',
  '.m4s': 'video/iso.segment',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
}

/**
 * Key by which the app requests a gateway's picture → file of the picture. The files have readable
 * names instead of these keys.
 */
const keys: Partial<Record<string, string>> = {
  FoWNPxXeEx6jnHMMZMD9BA_7jCyh: 'device/gwq41.png',
  'Fih-UzA4ouux6Y0hJHyFM-bF22jp': 'device/gwq43.png',
  FsFfkIa5THJNlJNxFt2x_pU6AiEl: 'device/gwq44.png',
  FqcNE3_SrTdD0vjcyBddMq3m5mbP: 'device/gwq45.png',
}

const app = join(__dirname, '../dist')
const pictures = join(__dirname, 'pictures')
/**
 * Web pages that the app opens but doesn't contain, such as the list of the personal data that it
 * uses.
 */
const documents = join(__dirname, 'documents')

async function read(root: string, path: string): Promise<Buffer | undefined> {
  // Prevents path traversal: normalising an absolute path removes each ".." that would lead out of
  // the root folder.
  const file = join(root, normalize(`/${path}`))
  return readFile(file).catch(() => undefined)
}

export const readPicture = (path: string) => read(pictures, path)

async function sendFile(reply: FastifyReply, root: string, path: string, lasting: boolean) {
  const bytes = await read(root, path)
  if (!bytes) return false
  reply
    .type(types[extname(path)] ?? 'application/octet-stream')
    .header('Cache-Control', lasting ? 'public, max-age=31536000, immutable' : 'no-cache')
    .header('Accept-Ranges', 'bytes')
  sendPart(reply, bytes)
  return true
}

/** Sends the requested part of a file. Video players use such HTTP range requests to seek. */
function sendPart(reply: FastifyReply, bytes: Buffer) {
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(reply.request.headers.range ?? '') ?? []
  if (!from && !to) return reply.send(bytes)
  const last = bytes.length - 1
  const start = from ? Number(from) : Math.max(0, bytes.length - Number(to))
  const end = from && to ? Math.min(Number(to), last) : last
  if (start > end) return reply.code(416).header('Content-Range', `bytes */${bytes.length}`).send()
  return reply
    .code(206)
    .header('Content-Range', `bytes ${start}-${end}/${bytes.length}`)
    .send(bytes.subarray(start, end + 1))
}

/** Serves the built app and the pictures. Client-side routes fall back to `index.html`. */
export function servePages(server: FastifyInstance, world: World) {
  server.get<{ Params: { '*': string } }>('/pictures/*', async (request, reply) => {
    const path = request.params['*']
    const [, visit = ''] = request.url.split('?')
    world.guides.get(visit)?.()
    world.guides.delete(visit)
    if (!(await sendFile(reply, pictures, keys[path] ?? path, false))) reply.code(404).send()
    return reply
  })
  server.get<{ Params: { '*': string } }>('/pages/*', async (request, reply) => {
    if (!(await sendFile(reply, documents, request.params['*'], false))) reply.code(404).send()
    return reply
  })
  server.get<{ Params: { '*': string } }>('/*', async (request, reply) => {
    const path = request.params['*'] || 'index.html'
    const isPage = request.headers.accept?.includes('text/html') ?? false
    // File names of the build contain a hash, so browsers can cache them forever.
    const isLasting = /^(_expo\/static|assets)\//.test(path)
    const found =
      (await sendFile(reply, app, path, isLasting)) ||
      (isPage && (await sendFile(reply, app, 'index.html', false)))
    if (!found) reply.code(404).send()
    return reply
  })
}
