import { tryRequest, dataOrUndefined, HttpClient } from '@/app/cloud'
import { ifStillOnTop, NavigationService } from '@/app/navigation'
import { config } from '@/app/config'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { TovikSDKManager, type Answered, type BridgeOperations } from '@/platform/bridge'
import { log } from '@/platform/log'
import { UI } from '@/ui'

import { callPlatform, callPlatformWithToast } from './wifi/appliances/reply'

const PATH = '/iot/v7/oauth2/third/token'

async function savedToken() {
  const { appliancesId: thirdId } = config
  const data = await dataOrUndefined(HttpClient.get<{ accessToken?: string }>(PATH, { thirdId }))
  return data?.accessToken
}

/**
 * Lets the user sign in to the appliance platform. Returns the new access token, or `undefined` if
 * the user cancels.
 */
async function newToken() {
  const { tokenInfo } = await TovikSDKManager.jd_showAuthorizeView()
  if (!tokenInfo?.accessToken) return undefined
  const { expiresIn: expires } = tokenInfo
  void tryRequest(HttpClient.post(PATH, { ...tokenInfo, thirdId: config.appliancesId, expires }))
  return tokenInfo.accessToken
}

type Brands = NonNullable<Parameters<Parameters<BridgeOperations['jd_getBrandList']>[1]>[1]>

async function find(kind: string): Promise<Brands | undefined> {
  const ask = (callback: Answered<Brands>) => TovikSDKManager.jd_getBrandList(kind, callback)
  const saved = await UI.Loading.during(savedToken)
  if (saved) {
    TovikSDKManager.jd_registerAccessToken(saved)
    const brands = await callPlatform(ask)
    if (brands) return brands
  }
  // Either there is no saved token, or the request with the saved token has failed, usually because
  // the token has expired. Let the user sign in, and retry with the new token.
  const token = await newToken()
  if (!token) return undefined
  TovikSDKManager.jd_registerAccessToken(token)
  return callPlatformWithToast(ask)
}

/**
 * Opens the list of brands for a kind of appliance. If the platform returns products instead of
 * brands, opens the list of products.
 */
export async function openAppliances({ devType: zmType, name }: { devType: string; name: string }) {
  if (!store.getState().gwStore.houseInfo.isAdmin)
    return UI.Toast(lan_str('appliance_administrators'), 3000, true, 'top')
  const ifOnTop = ifStillOnTop()
  const found = await find(zmType.slice('JD_'.length)).catch((error) => {
    log.warn(`appliances: ${error}`)
    return undefined
  })
  if (found?.status !== 0) return
  ifOnTop(() => {
    if (found.type === 'brand') {
      const { brandlist } = found
      NavigationService.navigate('Device_Add_JD_BrandList', { title: name, zmType, brandlist })
    } else {
      const { productlist } = found
      NavigationService.navigate('Device_Add_JD_ProductList', { title: name, zmType, productlist })
    }
  })
}
