import { withRefusalToast, HttpClient } from '@/app/cloud'
import { type RouteName } from '@/app/navigation'
import { store } from '@/app/store'
import { joined, lan_str } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'

import { AIR_CONDITIONER, TELEVISION, type Blaster, type NewRemote } from './newRemote'

export interface Brand {
  id: string
  name: string
}

export interface BrandGroup {
  name: string
  brands: Brand[]
}

interface CloudGroup {
  groupName: string
  group?: { brandId: string | number; brandName: string }[]
}

async function cloudBrands(): Promise<BrandGroup[] | undefined> {
  const appLang = store.getState().appState.curLanguage === 'cn' ? 'zh-CN' : 'en'
  const reply = await withRefusalToast(
    HttpClient.get<{ brands?: CloudGroup[] }>('/iot/v7/device/ir/brand', {
      deviceType: 'IF02',
      appLang,
      type: String(AIR_CONDITIONER),
    }),
  )
  return (
    reply &&
    (reply.data?.brands ?? []).map(({ groupName, group = [] }) => ({
      name: groupName,
      brands: group.map(({ brandId, brandName }) => ({ id: String(brandId), name: brandName })),
    }))
  )
}

async function libraryBrands({ deviceId, did = '', tid = AIR_CONDITIONER }: Blaster) {
  const { info = [] } = await TovikSDKManager.yaokan_getBrandList(deviceId, tid, did)
  return [{ name: '', brands: info.map(({ bid, name }) => ({ id: String(bid), name })) }]
}

interface Source {
  read(blaster: Blaster): Promise<BrandGroup[] | undefined>
  search: RouteName
  next(blaster: Blaster): RouteName
}

/**
 * Pages that show a list of brands, by route name. Each entry defines how the brands are loaded,
 * which page searches them, and which page opens after a brand is selected.
 */
export const sources = {
  Infrared_Brand: {
    read: cloudBrands,
    search: 'Infrared_Brand_search',
    next: () => 'Infrared_Choose_Add',
  },
  Yaokan_Infrared_Brand: {
    read: libraryBrands,
    search: 'Yaokan_Infrared_BrandSearch',
    next: ({ tid }) =>
      tid === TELEVISION ? 'Yaokan_Infrared_TVMatchList' : 'Yaokan_Infrared_MatchList',
  },
} satisfies Partial<Record<RouteName, Source>>

export const newRemote = ({ deviceId, did, tid }: Blaster, { id, name }: Brand): NewRemote => ({
  deviceId,
  did,
  tid,
  brandId: id,
  name: joined(name, lan_str(tid === TELEVISION ? 'scene_tv' : 'device_details_ac')),
})

/** Brands to search in. The group "#" is left out, as it only repeats brands of other groups. */
export const searchable = (groups: BrandGroup[]) =>
  groups.filter(({ name }) => name !== '#').flatMap(({ brands }) => brands)

export const findBrands = (brands: Brand[], text: string) =>
  text ? brands.filter(({ name }) => name.toUpperCase().includes(text.toUpperCase())) : []
