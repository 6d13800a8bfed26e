import { type FastifyInstance } from 'fastify'
import { encodeQR } from 'qr'

const camera = (type: string, number = '00001') =>
  `(SN:${type}${number},DT:${type},SC:L2A7F3C9,NC:015)`

/** One QR code of each kind that phones scan, from devices and partner services. */
export const codes = (host: string): [kind: string, text: string][] => [
  ['Gateway', 'GWQ4100001'],
  ['Mini gateway', 'GWMN00GWQ4700001'],
  ['Wall panel', 'GWQ4800001'],
  ['Partner, with a panel', `http://${host}/iot/v7/oauth/partner/GWQ4800002`],
  ['Partner alone', `http://${host}/iot/v7/oauth/partner`],
  ['Camera', camera('KX61')],
  ['Camera with a cable', camera('KX62')],
  ['Camera with a hotspot', camera('KX63')],
  ['Camera of its maker’s app', camera('KX63', 'V00001')],
  ['Garden camera', 'XM0100001'],
  ['Video intercom', camera('DHEM01')],
  ['Music host', 'HSB800001'],
  ['Infrared blaster', 'YK0100001'],
  ['Infrared repeater', 'IF0200001'],
  ['Appliance', 'JD_AC00001'],
]

const escaped = (text: string) => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`)
const picture = (text: string) => encodeQR(text, 'svg', { ecc: 'low', border: 4 })

/**
 * Serves a page with all QR codes, which can be scanned from the screen. With the parameter `text`,
 * serves the QR code of that text.
 */
export function serveCodes(server: FastifyInstance) {
  server.get<{ Querystring: { text?: string } }>('/codes', (request, reply) => {
    const { text } = request.query
    if (text) return reply.type('image/svg+xml').send(picture(text))
    const entries = codes(request.host).map(
      ([kind, code]) => `<figure>${picture(code)}<b>${kind}</b><br>${escaped(code)}</figure>`,
    )
    return reply.type('text/html; charset=utf-8').send(`<!doctype html>
<meta name="viewport" content="width=device-width">
<title>Codes to scan</title>
<style>
  body { font: 16px system-ui; text-align: center }
  figure { margin: 0 0 40vh; overflow-wrap: anywhere }
  svg { display: block; width: 240px; margin: auto }
</style>
${entries.join('\n')}`)
  })
}
