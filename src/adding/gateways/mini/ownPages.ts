import { config } from '@/app/config'
import { withTimeout } from '@/app/utils/async'

const LIMIT = 10_000

/**
 * Signs in to the web pages that a mini gateway serves in its hotspot, and returns the address of
 * the gateway's Wi-Fi settings. The password is sent only to the gateway and isn't part of that
 * address. If the user has changed the gateway's password, returns the address of the start page,
 * where the user signs in.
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
