/*
 * Builds a modal card with a title, a text or custom body, and a row or column of buttons, and
 * shows it in a fading overlay. The constructor settles the list of buttons and creates the
 * overlay, but nothing is visible until `open`. A button press, and Escape if it stands for a
 * button, runs that button's callback first and then starts the closing animation. `onClosed`
 * follows when that animation has finished, so callers can tell an answer from a mere closing by
 * which callback comes first.
 */
import { Fragment, useId } from 'react'
import { KeyboardAvoidingView, Pressable, ScrollView, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'

import { Colors } from '../colors'
import { Radius, Space } from '../sizes'
import { Text } from '../text'

import { type DialogOperation, type DialogProps } from './dialogProps'
import { createFadingOverlay } from './fading'

/**
 * An empty `operations` array counts as none and gives the two standard buttons.
 */
function operationsOf(props: DialogProps): DialogOperation[] {
  if (props.operations?.length) return props.operations
  // The defaults replace only undefined, so an empty text stays empty and can remove its button
  // below.
  const { cancelLabelText = lan_str('app_cancel'), confirmLabelText = lan_str('app_determine') } =
    props
  const cancel: DialogOperation = {
    type: 'cancel',
    label: props.cancelLabel,
    labelText: cancelLabelText,
    labelTextStyle: props.cancelLabelTextStyle,
    onPress: props.cancelCallback,
  }
  const confirm: DialogOperation = {
    type: 'confirm',
    label: props.confirmLabel,
    labelText: confirmLabelText,
    labelTextStyle: props.confirmLabelTextStyle,
    onPress: props.confirmCallback,
  }
  // A button stays if it has a label, a text or a callback. With `cancelLabelText: ''` and nothing
  // else for "cancel", only the confirm button is left; with a `cancelCallback` as well, an empty
  // cancel button would remain.
  return [cancel, confirm].filter(({ label, labelText, onPress }) => label || labelText || onPress)
}

interface CardProps extends DialogProps {
  operations: DialogOperation[]
  press(index: number): void
}

/**
 * The title, or else the body text, names the dialog for screen readers. The body text is linked
 * as its description only if there is a title and no custom body: without a title it is already
 * the name, and with a custom body it isn't rendered.
 */
function Card({ operations, press, ...props }: CardProps) {
  const { title, header, body, operationsLayout = 'row' } = props
  const isColumn = operationsLayout === 'column'
  // Unique for each card, as stacked dialogs would otherwise share the id that `aria-describedby`
  // points to.
  const text = useId()

  return (
    <View
      style={styles.card}
      role="dialog"
      aria-modal
      aria-label={title || props.bodyText}
      {...(!!title && !body && { 'aria-describedby': text })}
    >
      {/* The text may come from other users, at any length: it scrolls, so that the buttons stay
          in view. */}
      <ScrollView bounces={false} style={styles.words}>
        {header ?? (!!title && <Text style={[styles.title, props.titleStyle]}>{title}</Text>)}
        {!body && (
          <Text id={text} style={[styles.bodyText, !title && styles.alone, props.bodyTextStyle]}>
            {props.bodyText}
          </Text>
        )}
      </ScrollView>
      {body}
      {operations.length > 0 && (
        <View style={[styles.footer, isColumn && styles.column]}>
          {operations.map((item, index) => (
            <Fragment key={index}>
              {index > 0 && <View style={isColumn ? styles.lineAcross : styles.lineDown} />}
              <Pressable
                role="button"
                style={({ pressed }) => [
                  styles.button,
                  !isColumn && styles.equal,
                  pressed && styles.pressed,
                ]}
                onPress={() => press(index)}
              >
                {item.label ?? (
                  <Text
                    style={[
                      item.type === 'cancel' ? styles.cancel : styles.confirm,
                      item.labelTextStyle,
                    ]}
                  >
                    {item.labelText}
                  </Text>
                )}
              </Pressable>
            </Fragment>
          ))}
        </View>
      )}
    </View>
  )
}

/**
 * Centred dialog. Opening the same instance again replaces its dialog; dialogs of different
 * instances are stacked.
 */
export class ZMDialog {
  private readonly overlay

  constructor(props: DialogProps) {
    const operations = operationsOf(props)
    // The callback runs before `close`, so a promise that it resolves is settled before `onClosed`
    // can resolve it differently.
    const press = (index: number) => {
      const item = operations[index]
      item?.onPress?.(item, index)
      this.close()
    }
    // The Escape key presses the cancel button, or the only button. In custom `operations`,
    // "cancel" is just a style, which a risky button may have too: there Escape presses the button
    // without `onPress`, or only closes the dialog if each button has one.
    const isEscapeButton = ({ type, onPress }: DialogOperation) =>
      props.operations ? !onPress : type === 'cancel'
    // With the standard buttons this is 0, the cancel button. For custom buttons "Delete" with
    // `onPress` and "Keep" without, it is 1. If both have `onPress`, it is -1.
    const escapeIndex = operations.length > 1 ? operations.findIndex(isEscapeButton) : 0
    // Index -1 finds no button, so Escape then closes the dialog without running a button's
    // callback.
    const pressEscapeButton = () => (operations[escapeIndex] ? press(escapeIndex) : this.close())

    this.overlay = createFadingOverlay({
      isModal: true,
      onEscape: operations.length ? pressEscapeButton : undefined,
      content: (
        <KeyboardAvoidingView behavior="padding" style={styles.container}>
          <Card {...props} operations={operations} press={press} />
        </KeyboardAvoidingView>
      ),
      style: [styles.backdrop, !!props.backdropColor && { backgroundColor: props.backdropColor }],
      onOpened: props.onOpened,
      onClosed: props.onClosed,
    })
  }

  /**
   * If the dialog is still open, the earlier overlay is removed at once, without its `onClosed`.
   */
  open() {
    this.overlay.open()
  }

  /**
   * Does nothing if the dialog isn't open or is already closing, so `onClosed` doesn't run a
   * second time.
   */
  close() {
    this.overlay.close()
  }
}

/**
 * `words` takes only the height of its text but may shrink. Once the card reaches 85% of the
 * height, the text scrolls while the footer keeps its size. `alone` comes after `bodyText` in the
 * style list, so its margins of 34 win when there is no title.
 */
const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.55)' },
  container: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  card: {
    width: 300,
    maxHeight: '85%',
    borderRadius: Radius.dialog,
    backgroundColor: Colors.white,
    overflow: 'hidden',
  },
  words: { flexGrow: 0, flexShrink: 1 },
  title: {
    marginTop: 22,
    marginHorizontal: 20,
    color: Colors.black,
    fontSize: 18,
    fontWeight: 'bold',
    textAlign: 'center',
  },
  bodyText: {
    marginTop: 14,
    marginBottom: 22,
    marginHorizontal: 20,
    color: Colors.twoFsColor,
    fontSize: 14,
    lineHeight: 19,
    textAlign: 'center',
  },
  alone: { marginTop: 34, marginBottom: 34 },
  footer: {
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: '#DDDDDD',
  },
  column: { flexDirection: 'column' },
  lineDown: { width: StyleSheet.hairlineWidth, backgroundColor: '#e5e5e5' },
  lineAcross: { height: StyleSheet.hairlineWidth, backgroundColor: '#e5e5e5' },
  button: {
    minHeight: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.s,
    paddingVertical: Space.s,
  },
  equal: { flex: 1 },
  pressed: { backgroundColor: Colors.grayBgColor },
  cancel: { color: Colors.fourFsColor, fontSize: 18, textAlign: 'center' },
  confirm: { color: Colors.green, fontSize: 18, fontWeight: 'bold', textAlign: 'center' },
})
