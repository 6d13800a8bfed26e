import { type ReactNode } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { languageCodeOf } from '@/app/utils/languageCode'
import { preferredLanguages } from '@/platform/language'
import { Colors } from '@/ui/colors'
import { customize } from '@/ui/pictures/customize'

/** Chinese has a line under the name. */
const pictureLanguage = () =>
  languageCodeOf(preferredLanguages()[0] ?? 'en') === 'cn' ? 'cn' : 'en'

interface SplashProps {
  onSeen?(): void
  children?: ReactNode
}

/** The first that is seen of the app, and all until it knows where to go. */
export const Splash = ({ onSeen, children }: SplashProps) => (
  <View testID="AuthLoading" style={styles.screen}>
    <Image
      source={customize[`splash_${pictureLanguage()}`]}
      style={styles.picture}
      resizeMode="cover"
      // A picture that is there is drawn with the next frame.
      onLoadEnd={() => onSeen && requestAnimationFrame(() => setTimeout(onSeen))}
    />
    {children}
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  picture: { width: '100%', height: '100%' },
})
