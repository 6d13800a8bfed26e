import { StyleSheet } from 'react-native'

import { useService } from '@/app/store'
import { serviceIcon, ServiceLabel } from '@/device'
import { lan_str } from '@/i18n'
import { Colors, Row, RowCheck, RowIcon, SwipeRow } from '@/ui'

import { type Sensor } from './modes'

interface SensorRowProps {
  sensor: Sensor
  /** Switches the sensor on or off. Undefined in modes where sensors are added and deleted instead. */
  onToggle?(): void
  onDelete?(): void
}

/** Row for a sensor of a security mode. */
export function SensorRow({ sensor, onToggle, onDelete }: SensorRowProps) {
  const record = useService(sensor.devId, sensor.ep)
  const name = record?.svcName ?? lan_str('smart_device_delete')
  const actions = onDelete ? [{ label: lan_str('message_delete'), onPress: onDelete }] : []
  return (
    <SwipeRow name={name} actions={actions}>
      <Row style={styles.row} isChosen={onToggle && sensor.cmdValue === '1'} onPress={onToggle}>
        <RowIcon source={serviceIcon(record)} />
        <ServiceLabel record={record} />
        {onToggle && <RowCheck />}
      </Row>
    </SwipeRow>
  )
}

const styles = StyleSheet.create({ row: { backgroundColor: Colors.white } })
