import { DeviceEventEmitter } from 'react-native'

import { TovikSDKManager, type FeatureRef } from '@/platform/bridge'
import { log } from '@/platform/log'

import { HttpClient } from '../cloud/httpClient'

import { type Command } from './actionTypes'
import { sevKey } from './merge'
import { request_updatesvcAttributes } from './reportActions'
import { SvcType } from './svcType'
import { type SvcRecord } from './types'
import { isFilled, parseJson } from './values'

/* Requests the data of new services in the background, after they were added to the device map. */

const APPEARED = 'dev_request_svc_data'

/**
 * Calls `listener` for each service that is new in the house, such as a remote that the user is
 * adding.
 */
export const onServiceAppeared = (listener: (service: SvcRecord) => void) =>
  DeviceEventEmitter.addListener(APPEARED, listener)

/**
 * Loads the attributes of a new service, their allowed values, and `shortcut` (1: the sensor is
 * selected for the readings on its room's card).
 */
const requestService =
  ({ devId, ep: endpoint, svcId }: SvcRecord): Command<Promise<void>> =>
  async (dispatch, getState) => {
    const isReplaced = () => {
      const stored = getState().devStore.sevmap[sevKey(devId, endpoint)]
      return !!stored && stored.svcId !== svcId
    }
    const feature = (attrId: string): FeatureRef => ({ endpoint, featureId: '8', attrId })

    const features = await TovikSDKManager.dev_featureRequest(devId, [feature('6'), feature('9')])
    const valueOf = (id: string) =>
      features.info?.find(({ attrId }) => String(attrId) === id)?.attrValue
    const ranges = parseJson<Record<string, unknown>>(valueOf('6'))
    if (!ranges || isReplaced()) return
    const attrIds = Object.keys(ranges).sort((a, b) => Number(a) - Number(b))
    if (!attrIds.length) return

    const answer = await TovikSDKManager.dev_readAttributesRequest(
      devId,
      attrIds.map((attrId) => ({ endpoint, svcId, attrId })),
    )
    if (answer.devId !== devId || !answer.info || isReplaced()) return
    const shortcut = valueOf('9')
    const values = answer.info
      .filter(({ attrValue }) => isFilled(attrValue))
      .map((item) => ({ ...item, shortcut }))
    // An empty range only says that the attribute exists, not which values are allowed.
    const ranged = attrIds.filter((attrId) => ranges[attrId] !== '')
    const allowed = ranged.map((attrId) => ({
      endpoint,
      svcId,
      attrId: `${attrId}Range`,
      attrValue: ranges[attrId],
    }))
    const security = values.find(
      (item) => item.svcId === SvcType.svcGateway && String(item.attrId) === '28',
    )
    // Only the main gateway has the security status of the house; that of a child gateway is
    // ignored.
    if (security && devId === getState().gwStore.houseInfo.mainGwId) {
      dispatch({ type: 'GW_SECURITY_STATUS', securityStatus: String(security.attrValue) })
    }
    dispatch(request_updatesvcAttributes({ devId, attrsInfo: [...values, ...allowed] }))
  }

export const requestDevSvcData =
  (services: SvcRecord[]): Command =>
  (dispatch, getState) => {
    for (const service of services) {
      DeviceEventEmitter.emit(APPEARED, service)
      requestService(service)(dispatch, getState).catch((error) =>
        log.warn(`data of ${sevKey(service.devId, service.ep)}: ${error}`),
      )
    }
  }

const requestCameraTokens =
  (devId: string): Command =>
  (dispatch, getState) => {
    const id = encodeURIComponent(devId)
    const { uid = '' } = getState().userStore.userinfo
    const failed = () => log.warn(`no token for the camera ${devId}`)

    const keep = (name: string, token: string) => {
      const { lcCameraTokenData } = getState().appState
      dispatch({
        type: 'LC_CAMERA_TOKENDATA_CHANGE',
        lcCameraTokenData: { ...lcCameraTokenData, [`${name}_${devId}`]: token },
      })
    }

    HttpClient.get<{ playToken?: string }>(`/iot/v7/device/camera/token?deviceId=${id}`)
      .then(({ resultCode, data }) => {
        if (resultCode === 0 && data?.playToken) keep('lc_playToken', data.playToken)
      })
      .catch(failed)

    HttpClient.get<{ extData?: { token?: string } }>(`/iot/v7/user/${uid}/devices/${id}`)
      .then(({ resultCode, data }) => {
        const token = data?.extData?.token
        if (resultCode !== 0 || !token) return
        keep('lc_accessToken', token)
        const { lcCameraServer, curLanguage } = getState().appState
        if (lcCameraServer) return
        const isChina = curLanguage === 'cn'
        dispatch({ type: 'LC_CAMERA_SERVER_CHANGE', lcCameraServer: isChina ? '1' : '2' })
        TovikSDKManager.lc_SDKinit(token, isChina)
      })
      .catch(failed)
  }

/**
 * Loads the tokens that cameras of type `svcLeCameraDevice` need to show video. The first access
 * token that arrives is also used to initialise the cameras' SDK, for the region that the app's
 * language suggests.
 */
export const requestLCSvcTokenData =
  (records: SvcRecord[]): Command =>
  (dispatch, getState) => {
    for (const { devId, svcId } of records) {
      if (svcId === SvcType.svcLeCameraDevice) requestCameraTokens(devId)(dispatch, getState)
    }
  }
