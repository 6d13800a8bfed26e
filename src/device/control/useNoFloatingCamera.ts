/*
 * Hides the floating camera window when the screen gets focus while a camera service is shown, and
 * again if the service changes during focus.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'

import { sevKey, store, type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { FloatCameraView } from '@/camera/floating'

const cameras: string[] = [
  SvcType.svcLeCameraDevice,
  SvcType.svcYiKangCamera,
  SvcType.svcLockCamera,
  SvcType.svcXiongmaiCamera,
  SvcType.svcDoorPhone,
]

/** Hides the floating camera window when the control sheet shows a camera. */
export function useNoFloatingCamera(record: SvcRecord | undefined) {
  // Plain strings as dependencies keep the effect from running again when the same service gets a
  // new record object. Without a record, svcId matches no camera.
  const { devId = '', ep = '', svcId = '' } = record ?? {}
  useFocusEffect(
    useCallback(() => {
      if (!cameras.includes(svcId)) return
      const { userStore, devStore } = store.getState()
      FloatCameraView.getInstance(userStore.userinfo.uid, devStore.sevmap[sevKey(devId, ep)]).hide()
    }, [devId, ep, svcId]),
  )
}
