import { type ReactNode, type Ref } from 'react'
import {
  ScrollView,
  StyleSheet,
  View,
  type ScrollViewProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native'

import { isRTL } from '@/i18n'

import { Gradient } from './gradient'

/** Colours of a gradient between transparent and `colour`, from left to right; reversed in RTL. */
const fading = (colour: string, isClearAtStart: boolean) =>
  isClearAtStart === isRTL ? ([colour, `${colour}00`] as const) : ([`${colour}00`, colour] as const)

interface FadingStripProps extends Omit<ScrollViewProps, 'style' | 'horizontal'> {
  ref?: Ref<ScrollView>
  /**
   * Background colour behind the strip (#rrggbb), into which the end of the strip fades. If it is
   * `undefined`, nothing fades.
   */
  colour: string | undefined
  /**
   * The start of the strip fades as well as the end. The content then needs a padding of 12 at its
   * start.
   */
  fadesAtStart?: boolean
  children: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Horizontal scroll view whose end fades out, as a hint that it scrolls. */
export const FadingStrip = ({ colour, fadesAtStart, style, ...scroller }: FadingStripProps) => (
  <View style={style}>
    <ScrollView horizontal showsHorizontalScrollIndicator={false} {...scroller} />
    {!!colour && <Gradient colours={fading(colour, true)} style={styles.fade} />}
    {!!colour && fadesAtStart && <Gradient colours={fading(colour, false)} style={styles.fadeIn} />}
  </View>
)

const styles = StyleSheet.create({
  fade: { position: 'absolute', end: 0, top: 0, bottom: 0, width: 20, pointerEvents: 'none' },
  fadeIn: { position: 'absolute', start: 0, top: 0, bottom: 0, width: 12, pointerEvents: 'none' },
})
