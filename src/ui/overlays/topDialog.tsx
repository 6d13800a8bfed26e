/*
 * Shows a card with a text and up to two buttons in a fading overlay at the top edge. The class
 * owns the overlay and passes its own `close` to the card, whose buttons run their callback and
 * then close the dialog. Two guards hold back hasty presses: one counts from the card's
 * appearance, the other from the last closing of any top dialog, a time that all instances share.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { lan_str } from '@/i18n'

import { Colors } from '../colors'
import { shieldLastPress } from '../doubleTapShield'
import { useFrame } from '../frame'
import { BackgroundPicture } from '../backgroundPicture'
import { common } from '../pictures/common'
import { Pressable } from '../pressable'
import { Text } from '../text'
import { useReadyForTaps } from '../useReadyForTaps'

import { type TopDialogProps } from './dialogProps'
import { createFadingOverlay } from './fading'

/** Time (ms) during which a new dialog ignores presses, as the user meant them for the screen below. */
const READY_DELAY = 600

/**
 * Time at which a top dialog was last closed. For `READY_DELAY` after that, the dialog that it
 * covered ignores presses, as the user hasn't read that dialog yet.
 */
let lastClosedAt = 0

function Card({ close, ...props }: TopDialogProps & { close(): void }) {
  const { title, bodyText } = props
  // The defaults apply only to a label that is `undefined`. An empty label stays empty and removes
  // its button.
  const { cancelLabelText = lan_str('app_cancel'), confirmLabelText = lan_str('app_determine') } =
    props
  const hasBoth = !!cancelLabelText && !!confirmLabelText
  // The padding clears the status bar but is at least 40: an inset of 47 gives 55, an inset of 20
  // gives 40 rather than 28.
  const { top } = useSafeAreaInsets()
  const { height } = useFrame()
  const isReady = useReadyForTaps(READY_DELAY)
  // Makes the press handler of a button. `close` comes after the callback, so the dialog stays
  // open if the callback throws. Closing sets `lastClosedAt`, so a second press on the same card
  // within 600 ms returns early and can't run the callback twice.
  const press = (callback?: () => void) => () => {
    // `Math.abs` matters if the clock is set back: after a jump of one hour the difference is
    // about -3,600,000, which would otherwise count as "just closed" for the whole hour.
    if (Math.abs(Date.now() - lastClosedAt) < READY_DELAY) return
    shieldLastPress()
    callback?.()
    close()
  }

  return (
    <View
      role="dialog"
      aria-label={title || bodyText}
      style={[
        styles.card,
        { paddingTop: Math.max(40, top + 8) },
        props.containerStyle,
        !isReady && styles.unseen,
      ]}
    >
      <BackgroundPicture
        source={common.commom_top_dialog_bg}
        resizeMode="stretch"
        style={styles.picture}
      />
      {/* The text may come from other users, at any length: it scrolls, so that the buttons and
          the screen stay reachable. */}
      <ScrollView bounces={false} style={[styles.words, { maxHeight: height / 4 }]}>
        {!!title && <Text style={[styles.title, props.titleStyle]}>{title}</Text>}
        <Text style={[styles.bodyText, !title && styles.alone, props.bodyTextStyle]}>
          {bodyText}
        </Text>
      </ScrollView>
      <View style={[styles.footer, hasBoth ? styles.both : styles.single]}>
        {!!cancelLabelText && (
          <Pressable
            role="button"
            style={[styles.pill, styles.cancel, props.cancelLabelStyle]}
            onPress={press(props.cancelCallback)}
            hitSlop={7}
          >
            <Text style={[styles.cancelText, props.cancelLabelTextStyle]}>{cancelLabelText}</Text>
          </Pressable>
        )}
        {!!confirmLabelText && (
          <Pressable
            role="button"
            style={[styles.pill, styles.confirm, props.confirmLabelStyle]}
            onPress={press(props.confirmCallback)}
            hitSlop={7}
          >
            <Text style={[styles.confirmText, props.confirmLabelTextStyle]}>
              {confirmLabelText}
            </Text>
          </Pressable>
        )}
      </View>
    </View>
  )
}

/** Dialog that slides in from the top edge. It isn't modal: the screen below stays usable. */
export class ZMTopDialog {
  private readonly overlay

  /**
   * The card gets `this.close`, not the overlay's own `close`, as only the former records the
   * closing time. The arrow function reads `this.overlay` when a button is pressed, by which time
   * it is assigned.
   */
  constructor(props: TopDialogProps) {
    this.overlay = createFadingOverlay({
      content: <Card {...props} close={() => this.close()} />,
      travel: 100,
      style: [styles.strip, { backgroundColor: props.backdropColor }],
    })
  }

  open() {
    this.overlay.open()
  }

  isOpen() {
    return this.overlay.isOpen()
  }

  /**
   * Also blocks the buttons of every other top dialog for `READY_DELAY`, even if code rather than
   * a press closes this one. Another call starts that delay again.
   */
  close() {
    lastClosedAt = Date.now()
    this.overlay.close()
  }
}

/**
 * `box-none` on the strip lets touches beside the card through, while the card still takes its
 * own. `alone` must follow `bodyText` in the style list, as it replaces that style's vertical
 * margins when there is no title.
 */
const styles = StyleSheet.create({
  strip: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  unseen: { pointerEvents: 'none' },
  card: {
    minHeight: 100,
    paddingBottom: 24,
    borderRadius: 10,
    boxShadow: '0 4px 16px rgba(0,0,0,0.12)',
  },
  picture: { borderRadius: 10 },
  title: { marginHorizontal: 24, color: Colors.greenText, fontSize: 18, fontWeight: 'bold' },
  words: { marginBottom: 10 },
  bodyText: {
    marginHorizontal: 24,
    marginTop: 8,
    marginBottom: 6,
    color: Colors.twoFsColor,
    fontSize: 14,
    lineHeight: 19,
  },
  alone: { marginTop: 34, marginBottom: 34 },
  footer: { flexDirection: 'row' },
  both: { justifyContent: 'space-between', paddingHorizontal: 36 },
  single: { justifyContent: 'flex-end', paddingEnd: 15 },
  pill: {
    width: 115,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cancel: { borderWidth: StyleSheet.hairlineWidth, borderColor: '#BBBBBB' },
  cancelText: { color: Colors.twoFsColor, fontSize: 14 },
  confirm: { backgroundColor: Colors.greenGround },
  confirmText: { color: Colors.white, fontSize: 14 },
})
