import { Image } from 'react-native'

import { useAppSelector } from '@/app/store'
import { lan_str } from '@/i18n'
import { ImageRegistry, Page, useFrame } from '@/ui'

/** Shows what groups of conditions are good for. */
export function ProgrammeExampleView() {
  const { width } = useFrame()
  const isChinese = useAppSelector(({ appState }) => appState.curLanguage === 'cn')
  const { bg_programmer_example, bg_programmer_example_en } = ImageRegistry.smart
  return (
    <Page title={lan_str('smart_add_programmer_examples')}>
      <Image
        source={isChinese ? bg_programmer_example : bg_programmer_example_en}
        style={{ width, height: (width * 870) / 375 }}
        resizeMode="contain"
      />
    </Page>
  )
}
