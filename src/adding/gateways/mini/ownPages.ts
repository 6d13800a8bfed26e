import { config } from '@/app/config'
import { withTimeout } from '@/app/utils/async'

const LIMIT = 10_000

/**
 * Signs in to the pages that a mini gateway shows in its own Wi-Fi, and gives the one for the Wi-Fi of the
 * house. The login is sent to the gateway alone: no page ever sees it. Where it has another one by now, the
 * user signs in himself.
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
