import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, LandscapeOverlay, PictureButton, Radius } from '@/ui'

interface FullScreenProps {
  onClose(): void
  children: ReactNode
}

/**
 * Full-screen view over the whole window, also on tablets and computers, where the app only fills a
 * column. Rotates the picture if the window is in portrait.
 */
export function FullScreen({ onClose, children }: FullScreenProps) {
  const { top, bottom } = useSafeAreaInsets()
  return (
    <LandscapeOverlay onEscape={onClose} onBack={onClose} close={onClose}>
      <View style={styles.ground}>
        {children}
        <PictureButton
          label={lan_str('app_close')}
          picture={ImageRegistry.deviceStateImg.aiCamera_exit_fullScreen}
          // Keep the button inside the safe area. The view is rotated, so its end edge is at the
          // bottom of the phone, or at the top in RTL languages.
          style={[styles.exit, { marginEnd: Math.max(top, bottom) }]}
          onPress={onClose}
        />
      </View>
    </LandscapeOverlay>
  )
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: '#000' },
  exit: {
    position: 'absolute',
    end: 12,
    bottom: 12,
    borderRadius: Radius.tile,
    backgroundColor: Colors.black50,
  },
})
