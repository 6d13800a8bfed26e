import { StyleSheet } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, RowText, Text } from '@/ui'

import { useRoomLabel } from './rooms/roomLabel'

interface ServiceLabelProps {
  /** Undefined if the device was removed from the house. */
  record: SvcRecord | undefined
  /** Second line, in smaller grey text. */
  hint?: string
  isChosen?: boolean
}

/** Label of a device in a row, with its room: "[Living room] Balcony light". Wraps to two lines. */
export function ServiceLabel({ record, hint, isChosen }: ServiceLabelProps) {
  const room = useRoomLabel(record)
  if (!record?.svcId) return <RowText hint={hint}>{lan_str('smart_device_delete')}</RowText>
  return (
    <RowText hint={hint} lines={2}>
      <Text style={isChosen ? styles.chosen : styles.room}>{`${room} `}</Text>
      <Text style={isChosen && styles.chosen}>{record.svcName}</Text>
    </RowText>
  )
}

const styles = StyleSheet.create({
  room: { color: Colors.threeFsColor },
  chosen: { color: Colors.greenText },
})
