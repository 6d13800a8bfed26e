import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Colors, Space, Text, Type } from '@/ui'
import { Chart } from '@/ui/chart'

import { clockOf, useHouseClock } from '../../houseClock'
import { loadStatistics, type Statistics } from '../../statistics'

import { histories, lastDay, linesOf, type HourlyRecord } from './history'

const HEIGHT = 160

interface SensorHistoryChartProps {
  devId: string
  svcId: string
  /** Quantities that this sensor can't measure. */
  without?: string
}

/** What a sensor measured in the 24 hours until its panel was opened. */
export function SensorHistoryChart({ devId, svcId, without }: SensorHistoryChartProps) {
  const [openedAt] = useState(() => Date.now())
  const clock = useHouseClock()
  const [statistics, setStatistics] = useState<Statistics<HourlyRecord>>()

  useEffect(() => {
    if (!clock) return
    let isOpen = true
    const { from, to } = lastDay(openedAt, clock)
    const query = { devId, svcId, per: 'hour', from, to } as const
    void loadStatistics<HourlyRecord>(query).then((loaded) => {
      if (isOpen) setStatistics(loaded ?? {})
    })
    return () => {
      isOpen = false
    }
  }, [clock, devId, svcId, openedAt])

  const history = histories[svcId]
  if (!history) return null
  const shown = { ...history, lines: history.lines.filter(({ field }) => field !== without) }
  const { hours } = lastDay(openedAt, clock ?? clockOf())
  return (
    <View style={styles.history}>
      <Text role="heading" style={styles.title}>
        {lan_str('device_last_24_hours')}
      </Text>
      <Chart
        label={lan_str('device_last_24_hours')}
        labels={hours}
        series={statistics ? linesOf(shown, hours, statistics) : []}
        height={HEIGHT}
        bounds={history.bounds}
      />
      <View style={styles.legend}>
        {shown.lines.map(
          ({ field, color, legend }) =>
            legend && (
              <View key={field} style={styles.entry}>
                <View style={[styles.mark, { backgroundColor: color }]} />
                <Text style={styles.name}>{legend()}</Text>
              </View>
            ),
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  history: { alignSelf: 'stretch', gap: Space.s, paddingHorizontal: 15 },
  title: { ...Type.row, textAlign: 'center' },
  legend: { minHeight: 16, flexDirection: 'row-reverse', justifyContent: 'center', gap: Space.l },
  entry: { flexDirection: 'row', alignItems: 'center', gap: Space.xs },
  mark: { width: 10, height: 10, borderRadius: 2 },
  name: { ...Type.small, color: Colors.threeFsColor },
})
