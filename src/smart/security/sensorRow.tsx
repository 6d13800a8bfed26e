import { StyleSheet } from 'react-native'

import { useService } from '@/app/store'
import { pictureOf } from '@/device'
import { useRoomLabel } from '@/device/picker'
import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, Row, RowCheck, RowIcon, RowText, SwipeRow } from '@/ui'

import { type Sensor } from './modes'

interface SensorRowProps {
  sensor: Sensor
  /** Where sensors are ticked, not added and deleted. */
  onToggle?(): void
  onDelete?(): void
}

/** A sensor that a mode guards with, or leaves alone. */
export function SensorRow({ sensor, onToggle, onDelete }: SensorRowProps) {
  const record = useService(sensor.devId, sensor.ep)
  const place = useRoomLabel(record)
  const name = record?.svcId ? `${place} ${record.svcName}` : lan_str('smart_device_delete')
  const actions = onDelete ? [{ label: lan_str('message_delete'), onPress: onDelete }] : []
  return (
    <SwipeRow name={name} actions={actions}>
      <Row style={styles.row} isChosen={onToggle && sensor.cmdValue === '1'} onPress={onToggle}>
        <RowIcon
          source={
            record?.svcId ? pictureOf(record.svcIcon) : ImageRegistry.message.icon_mess_default
          }
        />
        <RowText>{name}</RowText>
        {onToggle && <RowCheck />}
      </Row>
    </SwipeRow>
  )
}

const styles = StyleSheet.create({ row: { backgroundColor: Colors.white } })
