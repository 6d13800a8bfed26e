import { tryRequest, dataOrUndefined, HttpClient, type CloudParams } from '@/app/cloud'
import { openLink } from '@/platform/browser'

/** One product of the partner's shop. */
export interface StoreWare {
  skuId: string
  wareName: string
  unitPrice: string | number
  imgUrl: string
  /** The product's one address. */
  keplerUrls: string
}

export interface StoreBrand {
  brandId: string
  brandName: string
}

const path = '/iot/v7/device/third/jd'

/** None when the cloud refuses, and then everything stays as it was. */
async function waresOf(list: string, query?: CloudParams) {
  const data = await dataOrUndefined(
    HttpClient.get<{ wares?: StoreWare[] }>(`${path}/${list}`, query),
  )
  return data && (data.wares ?? [])
}

export const getHotwareProduct = () => waresOf('hot-ware')

export const getSaleProduct = () => waresOf('flash-ware')

/** No brand stands for all of them. */
export const getWareProduct = (wanted: { svcId: string; brandId: string }) =>
  waresOf('ware', wanted)

export async function getBrandlist(svcId: string) {
  const data = await dataOrUndefined(
    HttpClient.get<{ brands?: StoreBrand[] }>(`${path}/brand`, { svcId }),
  )
  return data && (data.brands ?? [])
}

/** The partner learns who sent the buyer; without that the product stays shut. */
export async function clickOneProduct({ skuId, keplerUrls }: StoreWare) {
  const reply = await tryRequest(HttpClient.post(`${path}/ware/click`, { skuId }))
  if (reply?.resultCode === 0) await openLink(keplerUrls)
}
