import { tryRequest, dataOrUndefined, HttpClient } from '@/app/cloud'
import { config } from '@/app/config'

/** Another service that is let into a house by a code which it shows. */
export interface Partner {
  /** The path at the cloud by which it is let in. */
  confirmUrl: string
  partnerName: string
  partnerImage: string
  /** The gateway that it is about; empty without one. */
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
 * What an address asks of the cloud. Only the cloud's own may be asked with the user's token, however much
 * another one begins like it.
 */
export function cloudPath(address: string): string | undefined {
  const asked = parseUrl(address)
  const own = [config.cloudHost, ...config.partnerHosts].map((host) => parseUrl(host)?.origin)
  if (!asked || asked.pathname === '/' || !own.includes(asked.origin)) return undefined
  return asked.pathname + asked.search
}

const LINKS = '/iot/v7/oauth/partner'
/** One device at most, whose id has digits: words there are orders to the cloud, such as to let somebody in. */
const linkPattern = new RegExp(`^${LINKS}(/(?=[a-z]*\\d)[a-z\\d]+)?$`, 'i')

/**
 * What a scanned address asks of the cloud, where that is who a partner is. Anybody can print a code, so
 * nothing else is asked for one.
 */
export function partnerPath(address: string): string | undefined {
  const [path = '', query] = (cloudPath(address) ?? '').split('?')
  return linkPattern.test(path) ? [path, query].filter(Boolean).join('?') : undefined
}

export interface PartnerLink extends Partial<Partner> {
  /** "0" when it is good. */
  state: string | number
  deviceId?: string
}

/** By what a partner is let in. One without a name is not: nobody would know to whom he says yes. */
export const confirmPathOf = ({ confirmUrl = '', partnerName }: PartnerLink) =>
  partnerName?.trim() ? cloudPath(confirmUrl) : undefined

export const fetchPartnerLink = (path: string) => tryRequest(HttpClient.get<PartnerLink>(path))

/** The id of the house that the partner is in now; nothing when it was not let in. */
export async function authorizePartner({ confirmUrl }: Pick<Partner, 'confirmUrl'>) {
  const data = await dataOrUndefined(
    HttpClient.get<{ state?: string | number; houseId?: string }>(confirmUrl),
  )
  return data && String(data.state ?? '0') === '0' ? { houseId: data.houseId ?? '' } : undefined
}
