import { ImageBackground, StyleSheet, View } from 'react-native'

import { isRTL, lan_str, withUnit, timeWindowText } from '@/i18n'
import { Colors, ImageRegistry, Page, Text, Type, useFrame } from '@/ui'

/** Original size of the picture, and the heights at which its two cards begin. */
const WIDTH = 375
const HEIGHT = 870
const cards = [20, 440]

type Line = [middle: number, kind: 'heading' | 'step' | 'between', text: string]

/**
 * Lines of text in one example. Each number is the distance from the top of the card to the middle
 * of the line.
 */
const example = (first: string, second: string, action: string, other: string): Line[] => [
  [40, 'heading', lan_str('smart_add_programmer_if')],
  [92, 'step', first],
  [129, 'between', lan_str('smart_add_programmer_and')],
  [166, 'step', second],
  [238, 'heading', lan_str('smart_performing_tasks')],
  [286, 'step', action],
  [350, 'step', other],
]

const examples = () => [
  example(
    lan_str('smart_lock_people'),
    timeWindowText({ startTime: '18:00', deadTime: '06:00' }),
    lan_str('smart_public_area_light'),
    lan_str('scene_curtain_closed'),
  ),
  example(
    `${lan_str('device_temperature')} > ${withUnit(28, '℃')}`,
    lan_str('device_dx_have_one'),
    `${lan_str('device_details_ac')} ${withUnit(26, '℃')}`,
    lan_str('scene_curtain_closed'),
  ),
]

/** Page with two examples of grouped conditions. */
export function ProgrammeExampleView() {
  const { width } = useFrame()
  const scale = width / WIDTH
  return (
    <Page title={lan_str('smart_add_programmer_examples')}>
      <ImageBackground
        source={ImageRegistry.smart.bg_programmer_example}
        imageStyle={isRTL && styles.mirrored}
        style={{ width, height: HEIGHT * scale }}
      >
        {examples().map((lines, index) =>
          lines.map(([middle, kind, text]) => (
            <View
              key={`${index} ${middle}`}
              style={[
                styles.line,
                kind !== 'heading' && styles.besideSymbol,
                { top: (cards[index]! + middle) * scale - LINE / 2 },
              ]}
            >
              <Text role={kind === 'heading' ? kind : undefined} style={styles[kind]}>
                {text}
              </Text>
            </View>
          )),
        )}
      </ImageBackground>
    </Page>
  )
}

/** Height of a text in the picture: enough for two lines. */
const LINE = 44

const styles = StyleSheet.create({
  mirrored: { transform: [{ scaleX: -1 }] },
  line: { position: 'absolute', start: 36, end: 32, height: LINE, justifyContent: 'center' },
  besideSymbol: { start: 96 },
  heading: { ...Type.row, fontWeight: '600' },
  step: { ...Type.row, lineHeight: 21 },
  between: { ...Type.hint, color: Colors.threeFsColor },
})
