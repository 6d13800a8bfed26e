import { tryRequest, dataOrUndefined, HttpClient } from '@/app/cloud'
import { config } from '@/app/config'

/**
 * Third-party service that the user can authorise for a house by scanning a code that the service
 * provides.
 */
export interface Partner {
  /** Path of the cloud request that authorises the partner. */
  confirmUrl: string
  partnerName: string
  partnerImage: string
  /**
   * Id of the gateway to which the partner's scanned code belongs; empty if the code belongs to no
   * gateway.
   */
  gatewayId: string
}

function parseUrl(address: string) {
  try {
    return new URL(address)
  } catch {
    return undefined
  }
}

/**
 * Path and query of a URL on one of the cloud's own hosts; `undefined` for any other URL. Compares
 * the whole origin, not just the start of the URL: requests contain the user's token, and the name
 * of a foreign host may begin like that of the cloud.
 */
export function cloudPath(address: string): string | undefined {
  const asked = parseUrl(address)
  const own = [config.cloudHost, ...config.partnerHosts].map((host) => parseUrl(host)?.origin)
  if (!asked || asked.pathname === '/' || !own.includes(asked.origin)) return undefined
  return asked.pathname + asked.search
}

const LINKS = '/iot/v7/oauth/partner'
/**
 * Path of the request that looks up a partner, optionally followed by a device id. The id has to
 * contain a digit: a word without digits could be a different request to the cloud, such as one
 * that authorises somebody.
 */
const linkPattern = new RegExp(`^${LINKS}(/(?=[a-z]*\\d)[a-z\\d]+)?$`, 'i')

/**
 * Path of the request that looks up a partner, taken from a scanned URL; `undefined` for any other
 * URL. Anybody can print a code, so a code must not trigger any other request.
 */
export function partnerPath(address: string): string | undefined {
  const [path = '', query] = (cloudPath(address) ?? '').split('?')
  return linkPattern.test(path) ? [path, query].filter(Boolean).join('?') : undefined
}

export interface PartnerLink extends Partial<Partner> {
  /** "0" if the code is valid. */
  state: string | number
  deviceId?: string
}

/**
 * Path of the request that authorises a partner. `undefined` for a partner without a name, as the
 * user couldn't tell who is authorised.
 */
export const confirmPathOf = ({ confirmUrl = '', partnerName }: PartnerLink) =>
  partnerName?.trim() ? cloudPath(confirmUrl) : undefined

export const fetchPartnerLink = (path: string) => tryRequest(HttpClient.get<PartnerLink>(path))

/**
 * Authorises a partner. Returns the id of the house that the partner can access now, or `undefined`
 * on failure.
 */
export async function authorizePartner({ confirmUrl }: Pick<Partner, 'confirmUrl'>) {
  const data = await dataOrUndefined(
    HttpClient.get<{ state?: string | number; houseId?: string }>(confirmUrl),
  )
  return data && String(data.state ?? '0') === '0' ? { houseId: data.houseId ?? '' } : undefined
}
