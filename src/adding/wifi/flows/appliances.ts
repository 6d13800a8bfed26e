import { TovikSDKManager, type ApplianceProduct } from '@/platform/bridge'

import { callWithRetry, type Flow, type Wifi } from '../flow'

export interface NewAppliance {
  /** Device type that the cloud and the gateway use. The appliance platform has different types. */
  zmType: string
  title: string
  devData: ApplianceProduct
}

interface Answer {
  status: number
  info?: Record<string, unknown>
}

/**
 * Status codes of the appliance platform: one more request is needed, the appliance is ready, or it
 * is bound to another user.
 */
const [MORE, DONE, TAKEN] = [0, 1, 2]

export const appliances: Flow<NewAppliance & Wifi> = {
  waitingText: 'device_lock_wait',
  limit: 210_000,
  async provision({ devData, wifiName, wifiPwd, zmType }, scope) {
    const { product_uuid, config_type } = devData
    let answer = await callWithRetry<Answer>(scope, (callback) =>
      TovikSDKManager.jd_configNetworkStart(
        product_uuid,
        wifiName,
        wifiPwd,
        config_type,
        '',
        callback,
      ),
    )
    TovikSDKManager.jd_configNetworkStop(config_type)
    if (answer?.status === MORE) {
      const { info = {} } = answer
      answer = await callWithRetry<Answer>(scope, (callback) =>
        TovikSDKManager.jd_activateAndBindDevice(info, callback),
      )
      if (answer?.status === TAKEN)
        return { open: 'Device_Add_JD_AddFail', params: { otherUserBind: true } }
    }
    const feedId = answer?.info?.feedId
    if (answer?.status !== DONE || !feedId) return undefined
    return { bind: { deviceId: String(feedId), deviceType: zmType } }
  },
  stop: ({ devData }) => TovikSDKManager.jd_configNetworkStop(devData.config_type),
  failure: 'Device_Add_JD_AddFail',
}
