/*
 * Shows a banner with a title and a short text in a fading overlay at the top edge. The class
 * wraps the caller's `onPress` in a handler that closes the banner first, and gives this handler
 * to the card. No timeout is set here: the banner stays until it is pressed or its owner calls
 * `close`.
 */
import { Image, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { isRTL, lan_str } from '@/i18n'

import { Colors } from '../colors'
import { BackgroundPicture } from '../backgroundPicture'
import { common } from '../pictures/common'
import { Pressable } from '../pressable'
import { Text } from '../text'

import { type TopTipProps } from './dialogProps'
import { createFadingOverlay } from './fading'

/**
 * Only the row with the text and the arrow reacts to presses, not the header. Long texts are cut,
 * the title after one line and the body after four, so the banner's height stays bounded.
 * `titleStyle` also applies to the label beside the title.
 */
function Tip({ title, titleStyle, bodyText, bodyTextStyle, containerStyle, onPress }: TopTipProps) {
  const { top } = useSafeAreaInsets()
  return (
    <View role="alert" style={[styles.card, { paddingTop: Math.max(30, top) }, containerStyle]}>
      <BackgroundPicture source={common.commom_top_dialog_bg} resizeMode="stretch" />
      <View style={styles.header}>
        <Text style={[styles.title, titleStyle]} numberOfLines={1}>
          {title}
        </Text>
        <Text style={[styles.time, titleStyle]}>{lan_str('message_new')}</Text>
      </View>
      <Pressable role="button" style={styles.row} onPress={onPress}>
        <Text style={[styles.bodyText, bodyTextStyle]} numberOfLines={4}>
          {bodyText}
        </Text>
        <Image
          source={common.common_list_arrow}
          style={[styles.arrow, isRTL && styles.mirrored]}
          resizeMode="contain"
        />
      </Pressable>
    </View>
  )
}

/** Banner at the top edge for a new alarm. */
export class ZMTopTipView {
  private readonly overlay

  constructor({ onPress, backdropColor, ...props }: TopTipProps) {
    // Press handler, not to be confused with the method `open`. It closes before it calls
    // `onPress`, so the banner goes away even if the callback throws, and doesn't cover what the
    // callback opens.
    const open = () => {
      this.close()
      onPress?.()
    }
    // `onPress` and `backdropColor` were taken out of `props` above, so the card can't get the
    // caller's handler, which wouldn't close the banner.
    this.overlay = createFadingOverlay({
      travel: 100,
      style: [styles.strip, { backgroundColor: backdropColor }],
      content: <Tip {...props} onPress={open} />,
    })
  }

  open() {
    this.overlay.open()
  }

  close() {
    this.overlay.close()
  }
}

/**
 * `mirrored` flips the arrow for right-to-left languages, so that it points to the end of the row.
 */
const styles = StyleSheet.create({
  strip: { position: 'absolute', top: 10, left: 0, right: 0 },
  card: {
    minHeight: 100,
    paddingHorizontal: 24,
    paddingBottom: 16,
    boxShadow: '0 4px 16px rgba(0,0,0,0.12)',
  },
  header: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, color: Colors.greenText, fontSize: 18, fontWeight: 'bold' },
  time: { color: Colors.greenText, fontSize: 15 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  bodyText: { flex: 1, color: Colors.twoFsColor, fontSize: 14, lineHeight: 19 },
  arrow: { width: 13, height: 18 },
  mirrored: { transform: [{ scaleX: -1 }] },
})
