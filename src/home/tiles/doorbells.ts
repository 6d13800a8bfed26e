import { useEffect, useEffectEvent } from 'react'

import { changeFeatures } from '@/app/gateway/requests'
import { store, useAppSelector, type TileRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'

import { useTileServices } from './services'

/**
 * Response of the doorbell service: `bdylist` contains the user's doorbells, `onlines` the
 * connection status of each doorbell whose status the service knows.
 */
export interface DoorbellList {
  bdylist?: { name: string; role: string | number }[]
  onlines?: { nid: string; bid: string; stat: string | number; role?: string | number }[]
}

/**
 * Whether a doorbell is online. The service lists battery models under a longer id that starts with
 * our `devId`.
 */
export function isDoorbellOnline(
  devId: string,
  { bdylist = [], onlines = [] }: DoorbellList,
): boolean {
  const found = onlines.find(({ nid, bid, role }) => {
    const model = String(bdylist.find(({ name }) => name === nid)?.role ?? role)
    return model === '66' ? nid.startsWith(devId.toLowerCase()) : model === '52' && bid === devId
  })
  return !!found && String(found.stat) !== '0'
}

/**
 * Keeps the online status of doorbells up to date. Gateways can't detect it themselves, so the app
 * queries the doorbell service on each connect and saves the result on the gateway, which reports
 * it to all phones of the house.
 */
export function useDoorbells(zoneId: string, tile: TileRecord) {
  const { selectServices } = useTileServices(zoneId, tile)
  const bells = useEffectEvent(() =>
    selectServices(store.getState()).filter(({ svcId }) => svcId === SvcType.svcYiKangCamera),
  )
  const hasLink = useAppSelector(({ appState }) => !!appState.mqttAisle)

  useEffect(() => {
    if (!hasLink) return
    const awaited = new Set(['login', 'bdylist'])
    const subscription = TovikSDKEmitter.addListener('equesMessageResponse', ({ result }) => {
      if (!result || !awaited.delete(result.method)) return
      // Whatever the login's result code: the service may still be signed in from before.
      if (result.method === 'login') return TovikSDKManager.equesGetDeviceList()
      for (const { devId } of bells()) {
        const attrValue = isDoorbellOnline(devId, result as DoorbellList) ? '1' : '0'
        void changeFeatures(devId, { endpoint: 0, featureId: '3', attrId: '1', attrValue })
      }
    })
    TovikSDKManager.equesSdkLoginWithUserName(store.getState().gwStore.houseInfo.mainGwId ?? '')
    return () => subscription.remove()
  }, [hasLink])
}
