import { withRefusalToast, HttpClient } from '@/app/cloud'
import { readAttributes } from '@/app/gateway/requests'
import { type RouteName } from '@/app/navigation'
import { store } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { textOf } from '@/app/store/values'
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

/** Brands, and the id of the IR blaster in the external code library that they come from. */
interface Brands {
  groups: BrandGroup[]
  did?: string
}

async function cloudBrands(): Promise<Brands | undefined> {
  const appLang = store.getState().appState.curLanguage === 'cn' ? 'zh-CN' : 'en'
  const reply = await withRefusalToast(
    HttpClient.get<{ brands?: CloudGroup[] }>('/iot/v7/device/ir/brand', {
      deviceType: 'IF02',
      appLang,
      type: String(AIR_CONDITIONER),
    }),
  )
  return (
    reply && {
      groups: (reply.data?.brands ?? []).map(({ groupName, group = [] }) => ({
        name: groupName,
        brands: group.map(({ brandId, brandName }) => ({ id: String(brandId), name: brandName })),
      })),
    }
  )
}

async function readLibraryId({ deviceId, epNum: endpoint = 0 }: Blaster) {
  const id = { endpoint, svcId: SvcType.svcInfraredCodeLibrary, attrId: '8' }
  const [{ attrValue }] = await readAttributes(deviceId, id)
  const did = textOf(attrValue)
  if (did) TovikSDKManager.importYaokanDeviceDid(did, deviceId)
  return did
}

async function libraryBrands(blaster: Blaster): Promise<Brands> {
  const { deviceId, tid = AIR_CONDITIONER } = blaster
  // Shortly after the app has started, the IR blaster may not have reported its id yet. A remote
  // that is saved without the id never works.
  const did = blaster.did || (await readLibraryId(blaster))
  const { info = [] } = await TovikSDKManager.yaokan_getBrandList(deviceId, tid, did)
  const brands = info.map(({ bid, name }) => ({ id: String(bid), name }))
  return { did, groups: [{ name: '', brands }] }
}

interface Source {
  read(blaster: Blaster): Promise<Brands | undefined>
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
