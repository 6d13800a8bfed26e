import { config } from '@/app/config'
import { withTimeout } from '@/app/utils/async'

const LIMIT = 10_000

/**
 * Signs in to the web pages that a mini gateway serves in its hotspot, and returns the address of
 * its Wi-Fi settings. The login is only sent to the gateway, never to a page. If the gateway's
 * password was changed, returns the start page, where the user signs in.
 */
export async function wifiPage(): Promise<string> {
  const { host, user, password } = config.miniGateway
  const pages = `${host}/cgi-bin/luci`
  const answer = fetch(`${pages}/api/zmsystem/login`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    body: `username=${encodeURIComponent(user)}&password=${encodeURIComponent(password)}`,
    redirect: 'error',
  }).then(async (reply) => (reply.ok ? await reply.text() : ''))
  const path = await withTimeout(LIMIT, answer)
  const session = path.split('/').find((part) => part.startsWith(';stok='))
  return session ? `${pages}/${session}/web/network/wan` : pages
}
