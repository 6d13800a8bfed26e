import { Image } from 'react-native'

import { settings } from '@/app/settings'
import { lan_str } from '@/i18n'
import { ImageRegistry, Page, useFrame } from '@/ui'

const { introduction } = ImageRegistry

/** Each page with its height for its width, and whether it may be cut at the edges. */
const pages = [
  [introduction.introduction_01, 2.062, 'contain'],
  [introduction.introduction_02, 1.957, 'cover'],
  [introduction.introduction_03, 1.946, 'contain'],
  [introduction.introduction_04, 1.754, 'cover'],
  [introduction.introduction_05, 1.611, 'contain'],
  [introduction.introduction_06, 1.76, 'cover'],
  [introduction.introduction_07, 1.76, 'contain'],
  [introduction.introduction_08, 1.803, 'cover'],
  [introduction.introduction_09, 2.108, 'cover'],
] as const

/** What the app can do, in pictures. */
export function IntroductionView() {
  const { width } = useFrame()
  return (
    <Page title={lan_str('mine_features')}>
      {settings.partnerId === 'tovik_app' &&
        pages.map(([picture, ratio, fit], index) => (
          <Image
            key={index}
            source={picture}
            resizeMode={fit}
            style={{ width, height: width * ratio }}
          />
        ))}
    </Page>
  )
}
