import { ActivityIndicator, Image, Pressable, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, Text } from '@/ui'

import { type FloatContentProps } from './contentProps'

const { icon_camera_close, icon_camera_detail } = ImageRegistry.common

/** Where the camera's picture appears: its name until then, the way out and the way to its controls. */
export function PictureArea({ svcData, closeAction }: FloatContentProps) {
  const { devId, ep, svcId, svcName, devName } = svcData
  const openDetail = () =>
    NavigationService.navigate('DevCtlModal', {
      viewType: 'device',
      devId,
      epNum: svcId === SvcType.svcYiKangCamera ? 1 : ep,
    })

  return (
    <View style={styles.area}>
      <ActivityIndicator color={Colors.white} aria-label={lan_str('device_camera_connecting')} />
      <Text style={styles.name} numberOfLines={1}>
        {svcName || devName}
      </Text>
      <Pressable
        role="button"
        aria-label={lan_str('app_close')}
        style={[styles.control, styles.top]}
        onPress={closeAction}
      >
        <Image source={icon_camera_close} style={styles.icon} />
      </Pressable>
      <Pressable
        role="button"
        aria-label={lan_str('home_go_look')}
        style={[styles.control, styles.bottom]}
        onPress={openDetail}
      >
        <Image source={icon_camera_detail} style={styles.icon} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  area: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    backgroundColor: Colors.dark,
  },
  name: { maxWidth: 150, color: Colors.white, fontSize: 13 },
  control: { position: 'absolute', end: 0, width: 44, height: 44, padding: 5 },
  top: { top: 0, alignItems: 'flex-end' },
  bottom: { bottom: 0, alignItems: 'flex-end', justifyContent: 'flex-end' },
  icon: { width: 25, height: 25 },
})
