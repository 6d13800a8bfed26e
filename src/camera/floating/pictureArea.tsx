/*
 * Connects the floating window to the store and the live player. It shows the store's current
 * record of the camera, and closes the window once the store no longer has one. The close button
 * hangs up before it closes the window.
 */
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { useService } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { ImageRegistry, PictureButton, shieldLastPress } from '@/ui'

import { hangUp } from '../live/hangUp'
import { LivePicture } from '../live/livePicture'

import { type FloatContentProps } from './contentProps'

const { icon_camera_close, icon_camera_detail } = ImageRegistry.common

/**
 * Content of the floating window: the live picture, with buttons to close it and to open the
 * camera's panel.
 */
export function PictureArea({ svcData, closeAction }: FloatContentProps) {
  const { devId, ep, svcId } = svcData
  const known = useService(devId, ep)
  // The fallback gives the picture a record for the render in which the camera has just
  // disappeared, before the effect below closes the window.
  const record = known ?? svcData

  // The camera was removed from the house, or the user has switched to another house.
  const isGone = !known
  // Closing removes the overlay that contains this component, so it has to wait for an effect and
  // can't happen while rendering.
  useEffect(() => {
    if (isGone) closeAction()
  }, [closeAction, isGone])

  function close() {
    shieldLastPress()
    hangUp(record)
    closeAction()
  }
  // Opens the panel at endpoint 1 for `svcYiKangCamera`, whatever the record's endpoint, and
  // doesn't close the window itself.
  const openDetail = () =>
    NavigationService.navigate('DevCtlModal', {
      viewType: 'device',
      devId,
      epNum: svcId === SvcType.svcYiKangCamera ? 1 : ep,
    })

  return (
    <LivePicture record={record} isSoundOn isFloating style={styles.area}>
      <PictureButton
        label={lan_str('app_close')}
        picture={icon_camera_close}
        size={25}
        style={[styles.control, styles.top]}
        onPress={close}
      />
      <PictureButton
        label={lan_str('home_go_look')}
        picture={icon_camera_detail}
        size={25}
        style={[styles.control, styles.bottom]}
        onPress={openDetail}
      />
    </LivePicture>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  control: { position: 'absolute', end: 0, zIndex: 1 },
  top: { top: 0 },
  bottom: { bottom: 0 },
})
