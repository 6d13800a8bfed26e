import { useEffect } from 'react'

import { tryRequest, HttpClient } from '@/app/cloud'
import { config } from '@/app/config'
import { store } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { hasConsent } from '@/app/utils/consent'
import { TovikSDKManager } from '@/platform/bridge'
import { data } from '@/ui'

const CAMERA_DELAY = 7500

/**
 * Functions of the native library to call when the home screen opens. Optional, as not every build
 * has them.
 */
type HomeOperations = Partial<{
  yaokan_registApp(): void
  setCanInitNetInfo(): void
  app_checkVersion(language: string, terminal: string, token: string, address: string): void
}>

async function prepareLibrary() {
  const library = TovikSDKManager as HomeOperations
  if (data.isIOS) library.yaokan_registApp?.()
  if (!data.isAndroid) return
  if (await hasConsent()) library.setCanInitNetInfo?.()
  const { ZM_TID, USER_TOKEN } = HttpClient.session
  const language = store.getState().appState.curLanguage.toUpperCase()
  const address = `${config.cloudHost}/iot/v7/app/getAppInfo`
  library.app_checkVersion?.(language, ZM_TID, USER_TOKEN, address)
}

/** Makes the cloud re-check cameras that are reported offline. */
async function recheckCameras() {
  const cameras = Object.values(store.getState().devStore.sevmap).filter(
    ({ svcId, state }) => svcId === SvcType.svcLeCameraDevice && state === '0',
  )
  if (!cameras.length) return
  const deviceIds = cameras.map(({ devId }) => devId).join(',')
  // The ids are part of the path, as the cloud expects this query unsigned.
  await tryRequest(HttpClient.get(`/iot/v7/device/status/batch?deviceIds=${deviceIds}`))
}

/** Start-up tasks that run once, in the background, when the home screen opens. */
export function useStartUp() {
  useEffect(() => {
    void prepareLibrary()
    const timer = setTimeout(recheckCameras, CAMERA_DELAY)
    return () => clearTimeout(timer)
  }, [])
}
