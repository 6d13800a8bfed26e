/*
 * Draws one unit of the strip: its places, filled or free, over an optional picture, with a column
 * of tools at the end. The kind of the unit decides how many places there are and which tools
 * appear. The card keeps no state: it computes a changed unit and hands it to `onChange`, or
 * reports a tap, and the editor then passes the new unit back in.
 */
import { ImageBackground, StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, PictureButton, Radius, Space, Text, Type } from '@/ui'

import { FilledPlace, FreePlace } from '../x/place'

import { kindOf } from './kinds'
import { shownIn, withoutSlot, withSwappedSlots, type Unit } from './units'

/**
 * Also the row height that the editor gives to its sortable list, so that rows and cards agree.
 */
export const UNIT_HEIGHT = 96

interface UnitCardProps {
  unit: Unit
  onChange(unit: Unit): void
  /**
   * `place` is the slot within this unit, 0 or 1, not the unit's position in the strip.
   */
  onFill(place: number): void
  onPicture(): void
  onRemove(): void
}

/** One unit of the strip, with its places side by side. */
export function UnitCard({ unit, onChange, onFill, onPicture, onRemove }: UnitCardProps) {
  // `undefined` for an unknown type. The card then has no places and neither swap nor picture
  // button, but it can still be deleted.
  const kind = kindOf(unit)
  const { common } = ImageRegistry
  return (
    <ImageBackground source={unit.bg ? { uri: unit.bg } : undefined} style={styles.unit}>
      <View style={[styles.places, !!unit.bg && styles.veil]}>
        {Array.from({ length: kind?.slots ?? 0 }, (_, place) => {
          const shown = shownIn(unit, place)
          // Kinds with a wide picture are the curtains with two slots. Place 0 gets the word for
          // cloth and place 1 the one for gauze, whether the place is filled or free.
          const word = kind?.picture === 'wide' && (
            <Text style={styles.word}>
              {lan_str(place ? 'zuzezi_curtain_gauze' : 'zuzezi_curtain_cloth')}
            </Text>
          )
          // In a fixed unit, a filled place can't be emptied, but a free one can still be filled.
          return shown ? (
            <FilledPlace
              key={place}
              shown={shown}
              onRemove={kind?.isFixed ? undefined : () => onChange(withoutSlot(unit, place))}
            >
              {word}
            </FilledPlace>
          ) : (
            <FreePlace key={place} onPress={() => onFill(place)}>
              {word}
            </FreePlace>
          )
        })}
        <View style={styles.tools}>
          {kind?.slots === 2 && (
            <PictureButton
              label={lan_str('panel_swap')}
              picture={common.icon_zuzezI_change}
              size={20}
              onPress={() => onChange(withSwappedSlots(unit))}
            />
          )}
          {kind?.picture && (
            <PictureButton
              label={lan_str('zuzezi_choose_image')}
              picture={common.icon_zuzezI_image}
              size={20}
              onPress={onPicture}
            />
          )}
          {!kind?.isFixed && (
            <PictureButton
              label={lan_str('message_delete')}
              picture={common.icon_zuzezI_delete}
              size={20}
              onPress={onRemove}
            />
          )}
        </View>
      </View>
    </ImageBackground>
  )
}

const styles = StyleSheet.create({
  unit: {
    height: UNIT_HEIGHT,
    borderRadius: Radius.tile,
    overflow: 'hidden',
    backgroundColor: 'rgba(255, 255, 255, 0.14)',
  },
  places: { flex: 1, flexDirection: 'row' },
  veil: { backgroundColor: Colors.black70 },
  word: { ...Type.tiny, color: Colors.white, opacity: 0.75 },
  tools: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    marginStart: 'auto',
    width: 96,
    paddingHorizontal: Space.xs,
  },
})
