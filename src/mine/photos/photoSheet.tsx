import { type RefObject } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Colors,
  Height,
  Pressable,
  Radius,
  Space,
  Text,
  TitledModalBox,
  Type,
  type ModalControl,
} from '@/ui'

export type PhotoSource = 'camera' | 'album'

interface PhotoSheetProps {
  ref: RefObject<ModalControl | null>
  onChoose(source: PhotoSource): void
}

const sources = [
  ['camera', 'mine_take_photo'],
  ['album', 'mine_album'],
] as const

/** Sheet to choose between the camera and the photo album. */
export function PhotoSheet({ ref, onChoose }: PhotoSheetProps) {
  const close = () => ref.current?.close()

  return (
    <TitledModalBox ref={ref} cancelable={false} onEscape={close} containerStyle={styles.sheet}>
      {sources.map(([source, label]) => (
        <Pressable
          key={source}
          role="button"
          style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
          onPress={() => {
            close()
            onChoose(source)
          }}
        >
          <Text style={styles.text}>{lan_str(label)}</Text>
        </Pressable>
      ))}
      <View style={styles.band} />
      <Pressable role="button" style={styles.choice} onPress={close}>
        <Text style={[styles.text, styles.cancel]}>{lan_str('app_cancel')}</Text>
      </Pressable>
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: Radius.sheet, borderTopRightRadius: Radius.sheet },
  choice: { minHeight: Height.row, alignItems: 'center', justifyContent: 'center' },
  pressed: { backgroundColor: Colors.grayBgColor },
  text: Type.row,
  cancel: { color: Colors.threeFsColor },
  band: { height: Space.s, backgroundColor: Colors.grayBgColor },
})
