import { tryRequest, dataOrUndefined, HttpClient } from '@/app/cloud'
import { config } from '@/app/config'

/** Third-party service that shows a code, by which the user can authorise it for a house. */
export interface Partner {
  /** Path of the cloud request that authorises the partner. */
  confirmUrl: string
  partnerName: string
  partnerImage: string
  /** Gateway that belongs to the partner's code, empty if there is none. */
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
 * Path and query of an address on one of the cloud's own hosts, else `undefined`. Compares the
 * whole origin, as requests carry the user's token and a foreign host name may begin with the same
 * text.
 */
export function cloudPath(address: string): string | undefined {
  const asked = parseUrl(address)
  const own = [config.cloudHost, ...config.partnerHosts].map((host) => parseUrl(host)?.origin)
  if (!asked || asked.pathname === '/' || !own.includes(asked.origin)) return undefined
  return asked.pathname + asked.search
}

const LINKS = '/iot/v7/oauth/partner'
/**
 * Path of the partner lookup, followed by one device id at most. The id has to contain a digit: a
 * word in its place would be a command to the cloud, such as to authorise somebody.
 */
const linkPattern = new RegExp(`^${LINKS}(/(?=[a-z]*\\d)[a-z\\d]+)?$`, 'i')

/**
 * Path of the request that looks up a partner by a scanned address, `undefined` for all other
 * addresses. Anybody can print a code, so a code must not trigger any other request.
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
