import { type ReactNode, type Ref } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'

import { ImageRegistry } from '../pictures'
import { TitledModalBox, type ModalControl } from '../sheets'
import { Text } from '../text'

interface PickerSheetProps {
  ref: React.RefObject<ModalControl | null>
  title: string
  /** The sheet stays open when this gives false. */
  onConfirm(): boolean | void
  cancelable?: boolean
  children: ReactNode
}

interface HeaderButtonProps {
  label: string
  picture: (typeof ImageRegistry)['smart']['smart_modal_cancel_icon']
  onPress(): void
}

const HeaderButton = ({ label, picture, onPress }: HeaderButtonProps) => (
  <Pressable role="button" aria-label={label} style={styles.button} onPress={onPress}>
    <Image source={picture} style={styles.icon} resizeMode="contain" />
  </Pressable>
)

/** A sheet in which something is chosen and then confirmed or given up. */
export function PickerSheet({ ref, title, onConfirm, cancelable, children }: PickerSheetProps) {
  const close = () => ref.current?.close()
  const { smart_modal_cancel_icon, smart_modal_select_icon } = ImageRegistry.smart
  return (
    <TitledModalBox
      ref={ref as Ref<ModalControl>}
      cancelable={cancelable}
      titleElement={
        <View style={styles.header}>
          <HeaderButton
            label={lan_str('app_cancel')}
            picture={smart_modal_cancel_icon}
            onPress={close}
          />
          <Text role="heading" style={styles.title} numberOfLines={1}>
            {title}
          </Text>
          <HeaderButton
            label={lan_str('app_determine')}
            picture={smart_modal_select_icon}
            onPress={() => {
              if (onConfirm() !== false) close()
            }}
          />
        </View>
      }
    >
      {children}
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({
  header: { height: 60, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
  title: { flex: 1, fontSize: 18, fontWeight: '600', textAlign: 'center' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 20, height: 20 },
})
