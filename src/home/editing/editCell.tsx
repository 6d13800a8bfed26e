/*
 * Draws one cell that stands for a tile or scene, with a switch over its whole card and, if asked
 * for, a delete button on its corner. It keeps no state: isShown comes from the parent and drives
 * the picture, the text, the opacity and the accessibility state together, and taps go back
 * through the callbacks.
 */
import { StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Colors,
  FittingText,
  ImageRegistry,
  Picture,
  Pressable,
  Radius,
  Text,
  Type,
  type EntryPressProps,
} from '@/ui'

const { tile_sort_hide, tile_sort_unhide, tile_icon_delete } = ImageRegistry.homeView

interface EditCellProps {
  name: string
  picture?: ImageSourcePropType
  isShown: boolean
  /**
   * Comes from the sortable list in the editor; the page for deletion passes none. It is spread
   * before onPress and style, so the cell's own values win over such props in it.
   */
  grip?: EntryPressProps
  /** Text shown while the item is hidden, in place of the default. */
  hiddenText?: string
  /**
   * The parent must flip isShown in answer, otherwise the cell looks unchanged.
   */
  onToggle(): void
  /**
   * Without it there is no delete button. The editor leaves it out for tiles that are shown or
   * exist automatically.
   */
  onRemove?(): void
}

/** Tile or scene in the editor of a room: a tap shows or hides it on the room's card. */
export function EditCell(props: EditCellProps) {
  const { name, picture, isShown, grip, hiddenText, onToggle, onRemove } = props

  // The delete button follows the card as a sibling, so it lies on top and its tap doesn't toggle
  // the cell. Its hitSlop of 11 widens the 22 of the icon to 22 + 2 * 11 = 44.
  return (
    <View style={styles.cell}>
      <Pressable
        role="switch"
        aria-checked={isShown}
        aria-label={name}
        {...grip}
        onPress={onToggle}
        style={({ pressed }) => [styles.card, !isShown && styles.hidden, pressed && styles.pressed]}
      >
        <View style={styles.top}>
          <Picture source={picture} style={styles.picture} resizeMode="contain" />
          <Picture source={isShown ? tile_sort_unhide : tile_sort_hide} style={styles.mark} />
        </View>
        <View style={styles.texts}>
          <FittingText style={styles.name} numberOfLines={2}>
            {name}
          </FittingText>
          <Text style={[styles.state, !isShown && styles.hiddenState]} numberOfLines={1}>
            {isShown ? lan_str('home_space_display') : (hiddenText ?? lan_str('home_space_hide'))}
          </Text>
        </View>
      </Pressable>
      {onRemove && (
        <Pressable
          role="button"
          aria-label={`${lan_str('home_shortcut_deleted_2')} ${name}`}
          hitSlop={11}
          style={styles.remove}
          onPress={onRemove}
        >
          <Picture source={tile_icon_delete} style={styles.removeIcon} />
        </Pressable>
      )}
    </View>
  )
}

/**
 * Sizes are tuned to the height of 88 that both pages give a cell. The padding leaves 88 - 2 * 8 =
 * 72, and the picture (26), two lines of name (28) and the state (14) take 68 of it at the default
 * text size.
 */
const styles = StyleSheet.create({
  cell: { flex: 1 },
  card: {
    flex: 1,
    justifyContent: 'space-between',
    borderRadius: Radius.tile,
    padding: 8,
    backgroundColor: Colors.white,
    boxShadow: '0 1px 4px rgba(0,0,0,0.10)',
  },
  hidden: { opacity: 0.6 },
  pressed: { backgroundColor: Colors.lightBlack },
  top: { flexDirection: 'row', justifyContent: 'space-between' },
  picture: { width: 26, height: 26 },
  mark: { width: 20, height: 20 },
  texts: { alignItems: 'flex-start' },
  name: { ...Type.small, lineHeight: 14, fontWeight: '600' },
  state: { ...Type.tiny, color: Colors.threeFsColor, lineHeight: 14 },
  hiddenState: { color: Colors.red },
  remove: { position: 'absolute', top: -8, start: -8 },
  removeIcon: { width: 22, height: 22 },
})
