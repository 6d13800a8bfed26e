import { Image, StyleSheet, View } from 'react-native'

import { config } from '@/app/config'
import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, Page, Space, Text, Type, useFrame } from '@/ui'

const { introduction } = ImageRegistry

/**
 * Each page has a title, a picture, the picture's height relative to its width, and a resize mode
 * ("cover" may crop the edges).
 */
const pages = [
  ['introduction_home', introduction.introduction_01, 2.062, 'contain'],
  ['introduction_rooms', introduction.introduction_02, 1.957, 'cover'],
  ['introduction_scenes', introduction.introduction_03, 1.946, 'contain'],
  ['introduction_routines', introduction.introduction_04, 1.754, 'cover'],
  ['introduction_panels', introduction.introduction_05, 1.611, 'contain'],
  ['introduction_security', introduction.introduction_06, 1.76, 'cover'],
  ['introduction_climate', introduction.introduction_07, 1.76, 'contain'],
  ['introduction_family', introduction.introduction_08, 1.803, 'cover'],
  ['introduction_gateway', introduction.introduction_09, 2.108, 'cover'],
] as const

/** Page with a dark picture, which needs a light title. */
const DARK = 'introduction_security'

/** Presents the features of the app in pictures. */
export function IntroductionView() {
  const { width } = useFrame()
  return (
    <Page title={lan_str('mine_features')}>
      {config.partnerId === 'tovik_app' &&
        pages.map(([title, picture, ratio, fit]) => (
          <View key={title}>
            <Image source={picture} resizeMode={fit} style={{ width, height: width * ratio }} />
            <Text
              role="heading"
              style={[styles.title, { top: width / 5 }, title === DARK && styles.onDark]}
            >
              {lan_str(title)}
            </Text>
          </View>
        ))}
    </Page>
  )
}

const styles = StyleSheet.create({
  title: {
    ...Type.room,
    position: 'absolute',
    left: Space.xl,
    right: Space.xl,
    fontSize: 28,
    lineHeight: 36,
    textAlign: 'center',
  },
  onDark: { color: Colors.white },
})
