import { answered, HttpClient } from '@/app/cloud'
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

type Wares = { wares?: StoreWare[] }

/** The list of a reply; none when the cloud refuses, and then everything stays as it was. */
async function listOf<Data, Item>(
  request: ReturnType<typeof HttpClient.get<Data>>,
  pick: (data: Data) => Item[] | undefined,
) {
  const reply = await answered(request)
  return reply?.resultCode === 0 && reply.data ? (pick(reply.data) ?? []) : undefined
}

export const getHotwareProduct = () =>
  listOf(HttpClient.get<Wares>(`${path}/hot-ware`), ({ wares }) => wares)

export const getSaleProduct = () =>
  listOf(HttpClient.get<Wares>(`${path}/flash-ware`), ({ wares }) => wares)

export const getBrandlist = (svcId: string) =>
  listOf(
    HttpClient.get<{ brands?: StoreBrand[] }>(`${path}/brand`, { svcId }),
    ({ brands }) => brands,
  )

/** No brand stands for all of them. */
export const getWareProduct = ({ svcId, brandId }: { svcId: string; brandId: string }) =>
  listOf(HttpClient.get<Wares>(`${path}/ware`, { svcId, brandId }), ({ wares }) => wares)

/** The partner learns who sent the buyer; without that the product stays shut. */
export async function clickOneProduct({ skuId, keplerUrls }: StoreWare) {
  const reply = await answered(HttpClient.post(`${path}/ware/click`, { skuId }))
  if (reply?.resultCode === 0) await openLink(keplerUrls)
}
