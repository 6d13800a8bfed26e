import { type ReactNode } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { languageCodeOf } from '@/app/utils/languageCode'
import { preferredLanguages } from '@/platform/language'
import { Colors } from '@/ui/colors'
import { customize } from '@/ui/pictures/customize'

/** Language of the splash picture: the Chinese one has an extra line under the app's name. */
const pictureLanguage = () =>
  languageCodeOf(preferredLanguages()[0] ?? 'en') === 'cn' ? 'cn' : 'en'

interface SplashProps {
  onSeen?(): void
  children?: ReactNode
}

/** Splash screen, shown until the app knows which screen comes first. */
export const Splash = ({ onSeen, children }: SplashProps) => (
  <View testID="AuthLoading" style={styles.screen}>
    <Image
      source={customize[`splash_${pictureLanguage()}`]}
      style={styles.picture}
      resizeMode="cover"
      // Waits for the next frame, in which the loaded picture is drawn.
      onLoadEnd={() => onSeen && requestAnimationFrame(() => setTimeout(onSeen))}
    />
    {children}
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  picture: { width: '100%', height: '100%' },
})
