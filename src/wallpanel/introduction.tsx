import { Image, StyleSheet } from 'react-native'

import { gatewayModel } from '@/house'
import { lan_str, type TextKey } from '@/i18n'
import { Text, Type } from '@/ui'

/** Paragraphs of the introduction, each made up of several texts. */
const paragraphs = (isSmall: boolean): TextKey[][] => [
  [
    'vudavo_welcome_2_1',
    'vudavo_welcome_2_2',
    'vudavo_welcome_2_3',
    'vudavo_welcome_2_4',
    'vudavo_welcome_2_5',
  ],
  ['vudavo_welcome_3_1', 'vudavo_welcome_2_2', isSmall ? 'vudavo_welcome_3_2' : 'zuzezi_welcome_1'],
  ['vudavo_welcome_2_4', isSmall ? 'vudavo_welcome_4' : 'zuzezi_welcome_2'],
]
const ownWords: TextKey[] = ['vudavo_welcome_2_2', 'vudavo_welcome_2_4']

/** Introduction to a wall panel, with picture and text. The parent sets the spacing. */
export function PanelIntroduction({ devType }: { devType: string }) {
  const isSmall = devType === 'gwq48'
  return (
    <>
      <Image source={gatewayModel(devType).picture} style={styles.picture} resizeMode="contain" />
      <Text role="heading" style={styles.title}>
        {lan_str(isSmall ? 'vudavo_welcome_1' : 'zuzezi_add')}
      </Text>
      {paragraphs(isSmall).map((pieces) => (
        <Text key={pieces[0]} style={styles.text}>
          {pieces.map((key) => (
            <Text key={key} style={ownWords.includes(key) && styles.own}>
              {lan_str(key)}
            </Text>
          ))}
        </Text>
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', width: 160, height: 160 },
  title: { ...Type.title, textAlign: 'center' },
  text: { ...Type.body, lineHeight: 22 },
  own: { fontWeight: '700' },
})
