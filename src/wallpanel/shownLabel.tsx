import { StyleSheet } from 'react-native'

import { Colors, Text, Type } from '@/ui'

import { useLabel } from './labels'
import { type PanelItem } from './records'

interface PanelItemLabelProps {
  shown: PanelItem
  /** Id of the panel's own room. Items in this room are shown without the room's name. */
  zoneId?: string
}

/** Name of an item on a panel, with its room above in small type. */
export function PanelItemLabel({ shown, zoneId }: PanelItemLabelProps) {
  const { name, room, zone } = useLabel(shown)
  const hasRoom = !!room && zone !== zoneId
  return (
    <>
      {hasRoom && (
        <Text style={styles.room} numberOfLines={1}>
          {room}
        </Text>
      )}
      <Text style={styles.name} numberOfLines={3}>
        {name}
      </Text>
    </>
  )
}

const styles = StyleSheet.create({
  room: { ...Type.tiny, maxWidth: '100%', color: Colors.white, opacity: 0.75 },
  name: {
    ...Type.hint,
    maxWidth: '100%',
    color: Colors.white,
    fontWeight: '600',
    textAlign: 'center',
  },
})
