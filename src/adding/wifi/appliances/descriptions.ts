import { type ApplianceOperations, type ApplianceProduct } from '@/platform/bridge'

export type Description = NonNullable<
  Parameters<Parameters<ApplianceOperations['jd_getProductDesc']>[1]>[1]
>['info']

/** Manual as one HTML document, or as web pages to show one after the other. */
export type Manual = string | { h5_url: string }[]

/** The app can only set up products with these values of `config_type`. */
export const supportsWifiSetup = ({ config_type }: ApplianceProduct) =>
  config_type >= 1100 && config_type <= 1199

/** `config_type` of the product → manual to show. All other products have the manual "onkeyconfig". */
const manualKinds: Partial<Record<number, 'softap' | 'none'>> = {
  1114: 'softap',
  1116: 'none',
  1119: 'softap',
}

export function manualOf(info: Description, { config_type }: ApplianceProduct): Manual | undefined {
  const version = Number(info.desc_version)
  if (version === 1) return info.content
  const kind = manualKinds[config_type] ?? 'onkeyconfig'
  return version === 2 && kind !== 'none' ? info[kind] : undefined
}
