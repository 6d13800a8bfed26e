import { tryRequest, dataOrUndefined, HttpClient, type CloudParams } from '@/app/cloud'
import { openLink } from '@/platform/browser'

/** Product in the partner's shop. */
export interface StoreWare {
  skuId: string
  wareName: string
  unitPrice: string | number
  imgUrl: string
  /** URL of the product. It is a single URL, despite the plural name. */
  keplerUrls: string
}

export interface StoreBrand {
  brandId: string
  brandName: string
}

const path = '/iot/v7/device/third/jd'

/**
 * Loads one of the shop's product lists; `list` is its name in the URL. Returns `undefined` if the
 * request failed; the screen then keeps showing the previous products.
 */
async function waresOf(list: string, query?: CloudParams) {
  const data = await dataOrUndefined(
    HttpClient.get<{ wares?: StoreWare[] }>(`${path}/${list}`, query),
  )
  return data && (data.wares ?? [])
}

export const getHotwareProduct = () => waresOf('hot-ware')

export const getSaleProduct = () => waresOf('flash-ware')

/** An empty `brandId` means all brands. */
export const getWareProduct = (wanted: { svcId: string; brandId: string }) =>
  waresOf('ware', wanted)

export async function getBrandlist(svcId: string) {
  const data = await dataOrUndefined(
    HttpClient.get<{ brands?: StoreBrand[] }>(`${path}/brand`, { svcId }),
  )
  return data && (data.brands ?? [])
}

/**
 * Opens the product on the partner's site, but only after the click was recorded, so that the
 * partner knows who referred the buyer.
 */
export async function clickOneProduct({ skuId, keplerUrls }: StoreWare) {
  const reply = await tryRequest(HttpClient.post(`${path}/ware/click`, { skuId }))
  if (reply?.resultCode === 0) await openLink(keplerUrls)
}
