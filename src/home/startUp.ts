import { useEffect } from 'react'

import { tryRequest, HttpClient } from '@/app/cloud'
import { config } from '@/app/config'
import { store } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { hasConsent } from '@/app/utils/consent'
import { TovikSDKManager } from '@/platform/bridge'
import { data } from '@/ui'

const CAMERA_DELAY = 7500

/** What the native library is told when the home opens; a build without it has none of these. */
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

/** Has the cloud look after cameras that seem to be away. */
async function recheckCameras() {
  const cameras = Object.values(store.getState().devStore.sevmap).filter(
    ({ svcId, state }) => svcId === SvcType.svcLeCameraDevice && state === '0',
  )
  if (!cameras.length) return
  const deviceIds = cameras.map(({ devId }) => devId).join(',')
  await tryRequest(HttpClient.get('/iot/v7/device/status/batch', { deviceIds }))
}

/** What is to be done once, when the home opens, and shows nothing. */
export function useStartUp() {
  useEffect(() => {
    void prepareLibrary()
    const timer = setTimeout(recheckCameras, CAMERA_DELAY)
    return () => clearTimeout(timer)
  }, [])
}
