/*
 * Shows a bottom list of choices from which one is picked and then confirmed. The parent opens it
 * through the ref with the current code; taps only move the mark, which is kept in local state.
 * The parent hears of a choice through onConfirm, when the confirm button is pressed.
 */
import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Image, Pressable, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, Text, TitledModalBox, type ModalControl } from '@/ui'

interface Choice {
  code: string
  name: string
  icon?: ImageSourcePropType
}

export interface ChoiceSheetControl {
  /** Opens with what the device does at present. */
  open(current: string): void
}

interface ChoiceSheetProps {
  ref?: Ref<ChoiceSheetControl>
  title: string
  choices: Choice[]
  onConfirm(code: string): void
}

/** A list of modes or speeds, of which one is marked and then confirmed. */
export function ChoiceSheet({ ref, title, choices, onConfirm }: ChoiceSheetProps) {
  const sheet = useRef<ModalControl>(null)
  // Code of the marked row; it differs from the device's own setting until the choice is
  // confirmed.
  const [chosen, setChosen] = useState('')
  useImperativeHandle(ref, () => ({
    open(current) {
      // Marking the current code on each opening discards a choice that was left unconfirmed the
      // last time.
      setChosen(current)
      sheet.current?.open()
    },
  }))

  function confirm() {
    // A code that isn't among the choices, such as the initial '' or a mode that isn't offered, is
    // never passed on; the sheet then just closes. Confirming the code that was already marked
    // still calls onConfirm.
    if (choices.some(({ code }) => code === chosen)) onConfirm(chosen)
    sheet.current?.close()
  }

  return (
    <TitledModalBox ref={sheet} needTitle titleStr={title} needScroll containerStyle={styles.sheet}>
      <View role="radiogroup" aria-label={title}>
        {choices.map(({ code, name, icon }) => {
          // The code identifies a row both here and as its key, so codes must be unique within the
          // choices.
          const isChosen = code === chosen
          return (
            <Pressable
              key={code}
              role="radio"
              aria-checked={isChosen}
              style={styles.row}
              onPress={() => setChosen(code)}
            >
              {!!icon && (
                <Image
                  source={icon}
                  style={styles.icon}
                  tintColor={isChosen ? Colors.green : Colors.twoFsColor}
                />
              )}
              <Text style={[styles.name, isChosen && styles.chosen]}>{name}</Text>
              {isChosen && (
                <Image source={ImageRegistry.common.icon_svc_room_selected} style={styles.tick} />
              )}
            </Pressable>
          )
        })}
      </View>
      <View style={styles.band} />
      <Pressable role="button" style={styles.confirm} onPress={confirm}>
        <Text style={styles.confirmText}>{lan_str('app_determine')}</Text>
      </Pressable>
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  row: {
    height: 55,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 20,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.borderColor,
  },
  icon: { width: 18, height: 18 },
  name: { flex: 1, fontSize: 16 },
  chosen: { color: Colors.green },
  tick: { width: 20, height: 20 },
  band: { height: 8, backgroundColor: Colors.grayBgColor },
  confirm: { height: 55, alignItems: 'center', justifyContent: 'center' },
  confirmText: { color: Colors.green, fontSize: 17, fontWeight: '500' },
})
