/*
 * Builds a confirmation sheet on `TitledModalBox`, with a warning icon, a title, a tip and two
 * buttons. The parent opens it through `ref`, as no prop controls whether it is shown. Both
 * buttons close the sheet, but only the confirming one calls back to the parent.
 */
import { useRef, useImperativeHandle, type Ref } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { Colors } from '../colors'
import { ImageRegistry } from '../pictures'
import { Pressable } from '../pressable'
import { Text } from '../text'

import { type ModalControl } from './modal'
import { TitledModalBox } from './titledModalBox'

/**
 * Shared by the tip and the confirming button's text.
 */
const WARNING = '#FF0000'

interface AlarmConfirmModalProps {
  ref?: Ref<ModalControl>
  titleText?: string
  tipText?: string
  cancelText?: string
  sureText?: string
  /**
   * Not called on cancel, which the parent isn't told about.
   */
  onSureClick?(): void
}

/** Sheet that asks for confirmation before something risky. */
export function AlarmConfirmModal({ ref, onSureClick, ...texts }: AlarmConfirmModalProps) {
  const sheet = useRef<ModalControl>(null)
  // The parent's ref gets these two functions rather than the inner sheet itself. Each looks up
  // `sheet.current` when called, so a call without a mounted sheet does nothing.
  useImperativeHandle(ref, () => ({
    open: () => sheet.current?.open(),
    close: (callback) => sheet.current?.close(callback),
  }))
  // Takes no arguments on purpose: as a press handler it would otherwise pass the press event on
  // as the sheet's `callback`.
  const close = () => sheet.current?.close()

  // The title is given to the box as `titleStr` and also drawn in the row below, next to the icon.
  return (
    <TitledModalBox ref={sheet} titleStr={texts.titleText} titleElement={<GrabBar />}>
      <View style={styles.titleRow}>
        <View style={styles.iconBox}>
          <Image source={ImageRegistry.customize.home_tile_warning} style={styles.icon} />
        </View>
        <Text style={styles.title}>{texts.titleText}</Text>
      </View>
      <Text style={styles.tip}>{texts.tipText}</Text>
      <View style={styles.buttons}>
        <Pressable role="button" style={styles.button} onPress={close}>
          <Text style={styles.cancel}>{texts.cancelText}</Text>
        </Pressable>
        <View style={styles.line} />
        <Pressable
          role="button"
          style={styles.button}
          onPress={() => {
            // Closing is only started here; `onSureClick` runs right after it, without waiting for
            // the sheet to finish.
            close()
            onSureClick?.()
          }}
        >
          <Text style={styles.sure}>{texts.sureText}</Text>
        </Pressable>
      </View>
    </TitledModalBox>
  )
}

/** Grab handle, as a hint that the sheet can be pulled down. */
export const GrabBar = () => (
  <View style={styles.head}>
    <View style={styles.bar} />
  </View>
)

/**
 * Both buttons have `flex: 1`, so they split the width beside the 1 wide line equally, whatever
 * the length of their texts.
 */
const styles = StyleSheet.create({
  head: { height: 75, alignItems: 'center', paddingTop: 12 },
  bar: { width: 50, height: 5, borderRadius: 5, backgroundColor: '#EEEEEE' },
  titleRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  iconBox: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 20, height: 20 },
  title: { color: Colors.oneFsColor, fontSize: 20, fontWeight: '600' },
  tip: { marginTop: 15, marginHorizontal: 24, color: WARNING, fontSize: 14, textAlign: 'center' },
  buttons: { height: 55, flexDirection: 'row', marginTop: 30, backgroundColor: '#FAFAFA' },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  line: { width: 1, backgroundColor: '#EFEFEF' },
  cancel: { color: Colors.threeFsColor, fontSize: 17 },
  sure: { color: WARNING, fontSize: 17 },
})
