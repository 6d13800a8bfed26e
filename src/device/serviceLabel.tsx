import { StyleSheet } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, RowText, Text } from '@/ui'

import { useRoomLabel } from './rooms/roomLabel'

interface ServiceLabelProps {
  /** None where it has left the home. */
  record: SvcRecord | undefined
  /** A second, quieter line. */
  hint?: string
  isChosen?: boolean
}

/** A device in a row: "[Living room] Balcony light", on two lines where one is too short. */
export function ServiceLabel({ record, hint, isChosen }: ServiceLabelProps) {
  const place = useRoomLabel(record)
  if (!record?.svcId) return <RowText hint={hint}>{lan_str('smart_device_delete')}</RowText>
  return (
    <RowText hint={hint} lines={2}>
      <Text style={isChosen ? styles.chosen : styles.place}>{`${place} `}</Text>
      <Text style={isChosen && styles.chosen}>{record.svcName}</Text>
    </RowText>
  )
}

const styles = StyleSheet.create({
  place: { color: Colors.threeFsColor },
  chosen: { color: Colors.greenText },
})
