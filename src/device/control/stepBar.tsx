/*
 * Draws a row of three buttons: back, skip menu and forward. The bar keeps no choice of its own:
 * onSkip and onStep report to the parent, and skipsPlaced comes back as a prop that sets both the
 * label of the middle button and the marked menu entry. Only the open menu is handled here,
 * through a ref.
 */
import { useRef } from 'react'
import { Image, Pressable, StyleSheet, View, type ImageSourcePropType } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { isRTL, lan_str } from '@/i18n'
import { Colors, DirectionSlideModal, ImageRegistry, Text, useFrame, type ModalControl } from '@/ui'

const { deviceIcon } = ImageRegistry
/**
 * Shared by the bar and the position of the menu, so that the menu stays right above the bar if
 * the height changes.
 */
const HEIGHT = 72

interface StepButtonProps {
  label: string
  picture: ImageSourcePropType
  /**
   * Marks a picture that points in a direction and is mirrored in right-to-left languages. The
   * menu button leaves it out, so its picture stays as it is.
   */
  isArrow?: boolean
  onPress(): void
}

const StepButton = ({ label, picture, isArrow, onPress }: StepButtonProps) => (
  <Pressable
    role="button"
    aria-label={label}
    style={({ pressed }) => pressed && styles.pressed}
    onPress={onPress}
  >
    <Image source={picture} style={[styles.icon, isArrow && isRTL && styles.mirrored]} />
  </Pressable>
)

interface StepBarProps {
  skipsPlaced: boolean
  onSkip(skipsPlaced: boolean): void
  /**
   * Gets -1 for the previous service and 1 for the next. What happens at either end is up to the
   * parent.
   */
  onStep(by: 1 | -1): void
}

/**
 * Each text is both the translation key and the React key, so it has to be unique.
 */
const choices = [
  { skips: true, text: 'device_smart_jump_over' },
  { skips: false, text: 'device_do_not_skip' },
] as const

/**
 * Buttons to step through all services of the house, with a menu to skip those that already have a
 * room.
 */
export function StepBar({ skipsPlaced, onSkip, onStep }: StepBarProps) {
  const menu = useRef<ModalControl>(null)
  const { width } = useFrame()
  // Used for the menu only: with an inset of 34 it stands 72 + 34 = 106 above the bottom. The bar
  // adds no inset itself, so its container has to keep it that far up.
  const { bottom } = useSafeAreaInsets()

  // Choosing the entry that is already marked also reports it and closes the menu.
  function choose(skips: boolean) {
    onSkip(skips)
    menu.current?.close()
  }

  return (
    <View style={styles.bar}>
      <StepButton
        isArrow
        label={lan_str('device_yk_hite_pre')}
        picture={deviceIcon.icon_floatiFrame_pre}
        onPress={() => onStep(-1)}
      />
      <StepButton
        label={lan_str(skipsPlaced ? 'device_smart_jump_over' : 'device_do_not_skip')}
        picture={deviceIcon.icon_smart_setSmart}
        onPress={() => menu.current?.open()}
      />
      <StepButton
        isArrow
        label={lan_str('device_yk_hite_next')}
        picture={deviceIcon.icon_floatiFrame_next}
        onPress={() => onStep(1)}
      />
      <DirectionSlideModal
        ref={menu}
        cancelable
        direction="up"
        backdropColor={Colors.clear}
        containerStyle={[styles.place, { width, bottom: HEIGHT + bottom }]}
      >
        <View style={styles.menu}>
          {choices.map(({ skips, text }) => (
            <Pressable
              key={text}
              role="radio"
              aria-checked={skips === skipsPlaced}
              style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
              onPress={() => choose(skips)}
            >
              <Image
                source={skips === skipsPlaced ? deviceIcon.icon_smart_sl : deviceIcon.icon_smart_ul}
                style={styles.mark}
              />
              <Text style={styles.text}>{lan_str(text)}</Text>
            </Pressable>
          ))}
        </View>
      </DirectionSlideModal>
    </View>
  )
}

/**
 * `place` sets top to 'auto' so that the bottom offset alone decides the height at which the menu
 * stands. Its width comes from the frame, which lets alignItems centre the menu.
 */
const styles = StyleSheet.create({
  bar: {
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
  pressed: { opacity: 0.6 },
  icon: { width: 48, height: 48 },
  mirrored: { transform: [{ scaleX: -1 }] },
  place: { top: 'auto', alignItems: 'center', padding: 12 },
  menu: {
    paddingVertical: 6,
    borderRadius: 12,
    backgroundColor: Colors.white,
    boxShadow: '0 2px 12px rgba(0,0,0,0.18)',
  },
  choice: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 18,
  },
  mark: { width: 18, height: 18 },
  text: { fontSize: 15 },
})
