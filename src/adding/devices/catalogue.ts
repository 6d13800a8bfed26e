import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { config } from '@/app/config'

/** A type of device that can be added. */
export interface DeviceType {
  devType: string
  /** Device type whose set-up guide is used; several types can share one guide. */
  realDevType: string
  name: string
  icon?: string
  /** "10" if the device only supports Zigbee 3.0. */
  adapterType?: string | number
}

export interface Category {
  categoryKey: number | string
  categoryName: string
  deviceTypes: DeviceType[]
}

type CategoryReply = Omit<Category, 'deviceTypes'> & Partial<Category>

const GATEWAYS = '2'
const ZIGBEE_3 = '10'

export const needsZigbee3 = ({ adapterType }: DeviceType) => String(adapterType) === ZIGBEE_3

export interface CatalogueQuery {
  language: string
  /** Id of the gateway whose catalogue of device types is loaded; empty if the user has no house yet. */
  deviceId: string
  onlyGateways: boolean
  isZigbee3: boolean
}

/** Gateway models that users without a house can add in one partner's build of the app. */
const firstOfPartner = ['gwq41', 'gwq43', 'gwq44']

const forPartner = (category: Category): Category =>
  String(category.categoryKey) === GATEWAYS
    ? {
        ...category,
        deviceTypes: category.deviceTypes.filter(({ devType }) => firstOfPartner.includes(devType)),
      }
    : category

export async function loadCatalogue({
  language,
  deviceId,
  onlyGateways,
  isZigbee3,
}: CatalogueQuery) {
  const data = await dataOrUndefined(
    HttpClient.get<{ categorys?: CategoryReply[] }>('/iot/v7/device/category', {
      language: language.toUpperCase(),
      ...(deviceId && { deviceId }),
      ...((onlyGateways || !deviceId) && { categoryKey: GATEWAYS }),
      ...(isZigbee3 && { adapterType: ZIGBEE_3 }),
    }),
  )
  const categories = data?.categorys?.map(({ deviceTypes = [], ...category }) => ({
    ...category,
    deviceTypes,
  }))
  const isFirst = config.partnerId === 'Tarvendo_app' && !deviceId
  return isFirst ? categories?.map(forPartner) : categories
}

/** Device types whose name contains the text (case-insensitive). */
export const searchTypes = (categories: Category[], text: string) => {
  const wanted = text.trim().toLowerCase()
  const all = categories.flatMap(({ deviceTypes }) => deviceTypes)
  return wanted ? all.filter(({ name }) => name.toLowerCase().includes(wanted)) : []
}
