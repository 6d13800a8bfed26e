/*
 * Shows the readings of air quality and gas sensors, each as a coloured badge above a history
 * chart. A panel reads its record from the store by device and endpoint. The number in the badge
 * is attrId1, while colour and caption come from a separate attribute that holds the rating.
 * PanelFrame handles offline and missing records, so the panels also render while the record is
 * undefined.
 */
import { StyleSheet, View } from 'react-native'

import { useService } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { textOf } from '@/app/store/values'
import { lan_str } from '@/i18n'
import { Colors, Space, Text, Type } from '@/ui'

import { type ControlViewProps } from '../../panelProps'

import { PanelFrame } from '../panelFrame'

import { Badge } from './badge'
import { gases, gasLevel, getAQILevelColor } from './levels'
import { SensorHistoryChart } from './sensorHistoryChart'

/** Attribute ids and names of the pollutants, in the order in which they are shown. */
const pollutants = [
  [4, 'SO2'],
  [6, 'O3'],
  [7, 'CO'],
  [5, 'NO2'],
  [8, 'PM1.0'],
  [2, 'PM2.5'],
  [3, 'PM10'],
] as const

/** Panel of an air quality sensor: index, pollutants and history. */
export function AirQualityView({ devId, epNum }: ControlViewProps) {
  const record = useService(devId, epNum)
  const { color, text } = getAQILevelColor(record?.attrId9)
  // Pollutants without a reading are left out, and so is the heading if none remains. The table
  // decides the order, not the ids: with readings in attrId2 and attrId4 only, SO2 comes before
  // PM2.5.
  const found = pollutants.filter(([attribute]) => textOf(record?.[`attrId${attribute}`]))
  return (
    <PanelFrame record={record}>
      <View style={styles.content}>
        <Badge
          name="AQI"
          color={color}
          reading={textOf(record?.attrId1)}
          caption={text && lan_str(text)}
        />
        {!!found.length && (
          <View style={styles.pollutants}>
            <Text style={styles.heading}>{`${lan_str('device_major_pollutant')}:`}</Text>
            <View style={styles.cells}>
              {found.map(([attribute, name]) => (
                <View key={name} style={styles.cell}>
                  <Text style={styles.value}>{textOf(record?.[`attrId${attribute}`])}</Text>
                  <Text style={styles.name}>{name}</Text>
                </View>
              ))}
            </View>
          </View>
        )}
        <SensorHistoryChart devId={devId} svcId={SvcType.svcHumiditySensor} />
      </View>
    </PanelFrame>
  )
}

/**
 * Builds the panel component for one gas. Call it at module level only: a call during rendering
 * would create a new component type each time, and React would remount the panel and lose its
 * state.
 */
const gasPanel = (gas: (typeof gases)[keyof typeof gases]) =>
  function GasPanel({ devId, epNum }: ControlViewProps) {
    const record = useService(devId, epNum)
    // The rating is read from attrId2 and not computed from the reading, so the two can be present
    // independently of each other.
    const { color, text } = gasLevel(gas, record?.attrId2)
    return (
      <PanelFrame record={record}>
        <View style={styles.content}>
          <Badge
            name={gas.name}
            color={color}
            reading={textOf(record?.attrId1) || '--'}
            caption={text && lan_str(text)}
          />
          <SensorHistoryChart devId={devId} svcId={gas.svcId} />
        </View>
      </PanelFrame>
    )
  }

export const Co2SensorView = gasPanel(gases.co2)
export const VocSensorView = gasPanel(gases.voc)
export const FormaldehydeSensorView = gasPanel(gases.hcho)
export const Nh3SensorView = gasPanel(gases.nh3)
export const H2sSensorView = gasPanel(gases.h2s)

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: Space.xl, paddingVertical: Space.l },
  pollutants: { alignItems: 'center', gap: Space.s },
  heading: { ...Type.body, color: Colors.threeFsColor },
  cells: { flexDirection: 'row', justifyContent: 'center', gap: Space.m },
  cell: { alignItems: 'center' },
  value: { ...Type.row, color: Colors.red, fontWeight: '600' },
  name: { ...Type.tiny, color: Colors.threeFsColor },
})
