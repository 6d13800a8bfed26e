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
 * A picture over the whole window, not only the column that the app has on tablets and computers. It lies
 * on its side where the window stands upright.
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
          // On its side the picture ends at the phone's foot, or at its head where lines run from the right.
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
