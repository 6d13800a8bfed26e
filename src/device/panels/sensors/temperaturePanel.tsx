/*
 * Shows the current temperature, and the humidity if there is one, above the chart of the last 24
 * hours. The badges read the live record from the store, while the chart loads its own statistics.
 * One check on the record decides about both the humidity badge and the humidity line, so the two
 * appear and disappear together.
 */
import { StyleSheet, View } from 'react-native'

import { useService } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { textOf } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { Colors, Space } from '@/ui'

import { type ControlViewProps } from '../../panelProps'

import { PanelFrame } from '../panelFrame'

import { Badge } from './badge'
import { SensorHistoryChart } from './sensorHistoryChart'

/**
 * `||` also replaces an empty text, which `??` would let through to the badge.
 */
const reading = (value: unknown) => textOf(value) || '--'

/** Panel of a temperature sensor, with the humidity if the device measures it. */
export function TemperatureSensorView({ devId, epNum }: ControlViewProps) {
  const record = useService(devId, epNum)
  // Turns null into undefined, so that both count as not measured. A humidity of 0 still counts as
  // measured and keeps its badge. While there is no record, the humidity is hidden too.
  const hasHumidity = (record?.attrId2 ?? undefined) !== undefined
  return (
    <PanelFrame record={record}>
      <View style={styles.content}>
        <View style={styles.badges}>
          <Badge
            color={Colors.teal}
            reading={reading(record?.attrId1)}
            unit="℃"
            caption={lan_str('device_temperature')}
          />
          {hasHumidity && (
            <>
              <View style={styles.divider} />
              <Badge
                color={Colors.sky}
                reading={reading(record?.attrId2)}
                unit="%"
                caption={lan_str('device_humidity')}
              />
            </>
          )}
        </View>
        <SensorHistoryChart
          devId={devId}
          svcId={SvcType.svcTemperatureSensor}
          hiddenField={hasHumidity ? undefined : 'hum'}
        />
      </View>
    </PanelFrame>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: Space.xl, paddingVertical: Space.l },
  badges: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: Space.l },
  divider: { width: 1, height: 90, backgroundColor: Colors.borderColor },
})
