/*
 * Draws one cell of a small panel's page, either with its content or as a button that adds some.
 * Both forms share the `cell` style, so that a cell keeps its size when it is filled or cleared.
 * They hold no state: the caller decides which one to show and handles the presses.
 */
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, PictureButton, Pressable, Radius, Space, Text, Type } from '@/ui'

import { useLabel } from '../labels'
import { type ScreenCell } from '../records'
import { PanelItemLabel } from '../shownLabel'

interface CellProps {
  content: ScreenCell
  onRemove?(): void
}

/** Content of a cell; in the editor with a button to clear it. */
export function Cell({ content, onRemove }: CellProps) {
  // The name is needed here only for the remove button's accessible label, which tells the buttons
  // of several cells apart. `PanelItemLabel` looks up the visible text itself.
  const { name } = useLabel(content)
  return (
    <View style={[styles.cell, styles.filled]}>
      <PanelItemLabel shown={content} />
      {onRemove && (
        <PictureButton
          label={`${lan_str('smart_delete_2')} ${name}`}
          picture={ImageRegistry.deviceIcon.icon_lumeo_delete}
          size={18}
          style={styles.remove}
          onPress={onRemove}
        />
      )}
    </View>
  )
}

export const EmptyCell = ({ cell, onPress }: { cell: number; onPress(): void }) => (
  <Pressable
    role="button"
    aria-label={`${lan_str('house_add')} ${cell}`}
    style={styles.cell}
    onPress={onPress}
  >
    <Text style={styles.plus}>+</Text>
    <Text style={styles.add}>{lan_str('house_add')}</Text>
  </Pressable>
)

/**
 * `filled` makes the border transparent instead of removing it, so the content doesn't shift by a
 * pixel. `remove` is positioned absolutely, so the button doesn't push the centred label aside.
 */
const styles = StyleSheet.create({
  cell: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: Space.xs,
    borderRadius: Radius.tile,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.25)',
  },
  filled: { borderColor: Colors.clear, backgroundColor: 'rgba(255, 255, 255, 0.16)' },
  remove: {
    position: 'absolute',
    top: 0,
    end: 0,
    alignItems: 'flex-end',
    justifyContent: 'flex-start',
    padding: 6,
  },
  plus: { ...Type.room, color: Colors.white },
  add: { ...Type.small, color: Colors.white },
})
