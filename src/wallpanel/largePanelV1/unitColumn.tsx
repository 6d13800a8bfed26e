/*
 * Draws one unit of the panel as a column, and the column with the "Add" button. `kindOf` decides
 * how many slots there are and which buttons appear. The unit is never changed in place: removing
 * or swapping items passes a changed copy to `onChange`, and filling a slot, choosing a picture or
 * deleting the unit is left to the parent through the other callbacks.
 */
import { ImageBackground, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Colors,
  Height,
  ImageRegistry,
  Picture,
  PictureButton,
  Pressable,
  Radius,
  shieldLastPress,
  Text,
  Type,
  type EntryPressProps,
} from '@/ui'

import { FilledSlot, EmptySlot } from '../largePanel/slot'

import { kindOf } from './kinds'
import { shownIn, withoutSlot, withSwappedSlots, type Unit } from './units'

const { common } = ImageRegistry

interface UnitColumnProps {
  unit: Unit
  /**
   * Press props that the sortable list gives to its entry. They are spread before a button's own
   * props, so that the button's `onPress` wins over one in `grip`.
   */
  grip: EntryPressProps
  onChange(unit: Unit): void
  onFill(slot: number): void
  /**
   * Offered only for kinds with a `picture`, and only once the first slot is filled.
   */
  onPicture(): void
  onRemove(): void
}

/**
 * Unit as it looks on the panel, with its slots one below the other and a delete button at the
 * bottom.
 */
export function UnitColumn({ unit, grip, onChange, onFill, onPicture, onRemove }: UnitColumnProps) {
  // A unit of an unknown type gets no slots and no picture button, just an empty block that can be
  // moved and deleted. A fixed unit has no delete button.
  const { slots = 0, picture, isFixed } = kindOf(unit) ?? {}
  // The swap button is there even if one or both slots are free. Swapping pads the data to two
  // entries first, so a lone item moves to the second slot and leaves `{}` in the first.
  const isPair = slots === 2
  return (
    <View style={styles.column}>
      <ImageBackground source={unit.bg ? { uri: unit.bg } : undefined} style={styles.unit}>
        <View style={[styles.places, !!unit.bg && styles.veil]}>
          {Array.from({ length: slots }, (_, slot) => {
            // `undefined` both for a missing entry and for an empty object, so either one is drawn
            // as a free slot.
            const shown = shownIn(unit, slot)
            // Only units with two curtains have a wide picture. There the position decides the
            // role: slot 0 is labelled as the cloth and slot 1 as the gauze, so swapping the items
            // also swaps their roles.
            const word = picture === 'wide' && (
              <Text style={styles.word}>
                {lan_str(slot ? 'zuzezi_curtain_gauze' : 'zuzezi_curtain_cloth')}
              </Text>
            )
            // In a fixed unit the item can't be removed, but a free slot can still be filled.
            return shown ? (
              <FilledSlot
                key={slot}
                shown={shown}
                onRemove={isFixed ? undefined : () => onChange(withoutSlot(unit, slot))}
              >
                {word}
              </FilledSlot>
            ) : (
              <EmptySlot key={slot} grip={grip} onPress={() => onFill(slot)}>
                {word}
              </EmptySlot>
            )
          })}
          {isPair && (
            <View style={styles.middle}>
              <View style={styles.line} />
              <PictureButton
                {...grip}
                label={lan_str('panel_swap')}
                picture={common.icon_zuzezI_change}
                size={24}
                onPress={() => onChange(withSwappedSlots(unit))}
              />
            </View>
          )}
          {picture && !!shownIn(unit, 0) && (
            <PictureButton
              {...grip}
              label={lan_str('zuzezi_choose_image')}
              picture={common.icon_zuzezI_image}
              size={20}
              style={styles.picture}
              onPress={onPicture}
            />
          )}
        </View>
      </ImageBackground>
      <View style={styles.foot}>
        {!isFixed && (
          <PictureButton
            {...grip}
            label={lan_str('message_delete')}
            picture={common.icon_zuzezI_delete}
            size={22}
            onPress={() => {
              // The next unit moves to this one's position.
              shieldLastPress()
              onRemove()
            }}
          />
        )}
      </View>
    </View>
  )
}

/** Column with the button that adds units. */
export const AddColumn = ({ grip, onPress }: { grip: EntryPressProps; onPress(): void }) => (
  <View style={styles.column}>
    <Pressable {...grip} role="button" style={[styles.unit, styles.add]} onPress={onPress}>
      <Picture source={common.icon_zuzezI_add} style={styles.plus} />
      <Text style={styles.addWord}>{lan_str('house_add')}</Text>
    </Pressable>
    <View style={styles.foot} />
  </View>
)

/**
 * `AddColumn` also ends with an empty `foot`, which keeps its block as high as the units beside
 * it. `veil` darkens the background picture under the white text.
 */
const styles = StyleSheet.create({
  column: { flex: 1 },
  unit: {
    flex: 1,
    borderRadius: Radius.tile,
    overflow: 'hidden',
    // Opaque, as a dragged unit lies over others.
    backgroundColor: '#242424',
  },
  places: { flex: 1 },
  veil: { backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  word: { ...Type.tiny, color: Colors.white, opacity: 0.75 },
  // Swap button, over the line between the two slots.
  middle: {
    position: 'absolute',
    top: '50%',
    start: 0,
    end: 0,
    alignItems: 'center',
    marginTop: -Height.touch / 2,
    pointerEvents: 'box-none',
  },
  line: {
    position: 'absolute',
    top: Height.touch / 2 - 1,
    start: 0,
    end: 0,
    height: 2,
    backgroundColor: Colors.black50,
  },
  picture: { position: 'absolute', top: 0, start: 0 },
  foot: { height: Height.touch, alignItems: 'center' },
  add: { alignItems: 'center', justifyContent: 'center', gap: 8 },
  plus: { width: 32, height: 32 },
  addWord: { ...Type.hint, color: Colors.white },
})
