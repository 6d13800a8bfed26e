import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import {
  Colors,
  ImageRegistry,
  PictureButton,
  Pressable,
  shieldLastPress,
  Space,
  Text,
  Type,
  type EntryPressProps,
} from '@/ui'

import { useLabel } from '../labels'
import { type PanelItem } from '../records'
import { PanelItemLabel } from '../shownLabel'

interface FilledSlotProps {
  shown: PanelItem
  /** Id of the panel's own room. Items in this room are shown without the room's name. */
  zoneId?: string
  onRemove?(): void
  /** Shown before the name. */
  children?: ReactNode
}

/** Slot of a large panel with its item, and a button to remove it. */
export function FilledSlot({ shown, zoneId, onRemove, children }: FilledSlotProps) {
  const { name } = useLabel(shown)
  return (
    <View style={styles.slot}>
      {children}
      <PanelItemLabel shown={shown} zoneId={zoneId} />
      {onRemove && (
        <PictureButton
          label={`${lan_str('smart_delete_2')} ${name}`}
          picture={ImageRegistry.common.icon_lmx_del}
          size={18}
          style={styles.remove}
          onPress={() => {
            // A free slot or the next item appears at this position.
            shieldLastPress()
            onRemove()
          }}
        />
      )}
    </View>
  )
}

/** Number of the page within its category. */
export const PageNumber = ({ index }: { index: number }) => (
  <Text style={styles.number}>{index + 1}</Text>
)

interface EmptySlotProps {
  /**
   * Press props of the sortable entry that contains the slot: a long press on the slot drags that
   * entry.
   */
  grip?: EntryPressProps
  onPress?(): void
  children?: ReactNode
}

/** Free slot; without `onPress` it can't be filled. */
export const EmptySlot = ({ grip, onPress, children }: EmptySlotProps) => (
  <Pressable {...grip} role="button" style={styles.slot} disabled={!onPress} onPress={onPress}>
    {children}
    <Text style={styles.add}>
      {onPress ? `+ ${lan_str('house_add')}` : lan_str('device_details_not_set')}
    </Text>
  </Pressable>
)

const styles = StyleSheet.create({
  slot: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: Space.s },
  remove: {
    position: 'absolute',
    top: 0,
    end: 0,
    alignItems: 'flex-end',
    justifyContent: 'flex-start',
    padding: 6,
  },
  number: {
    ...Type.small,
    position: 'absolute',
    bottom: Space.xs,
    end: Space.s,
    color: Colors.white,
    opacity: 0.6,
  },
  add: { ...Type.hint, color: Colors.white, opacity: 0.8 },
})
