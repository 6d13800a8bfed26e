/*
 * Loads a day of hourly statistics for a sensor and draws them as a line chart with a legend.
 * `lastDay` supplies both the time span of the query and the hour labels, and `linesOf` later
 * matches the loaded records to those same labels. The entry in `histories` for the service type
 * decides the lines and the bounds of the axis.
 */
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Button, Colors, Space, Text, Type, useQuery } from '@/ui'
import { Chart } from '@/ui/chart'

import { clockOf, useChartTime, useHouseClock } from '../../houseClock'
import { loadStatistics } from '../../statistics'

import { histories, lastDay, linesOf, type HourlyRecord } from './history'

/**
 * Shared by the chart and the failure message, so the legend below doesn't move when one replaces
 * the other.
 */
const HEIGHT = 160

interface SensorHistoryChartProps {
  devId: string
  svcId: string
  /** Field to leave out of the chart, as this sensor doesn't measure it. */
  hiddenField?: string
}

/** Chart of the values that a sensor has measured in the last 24 hours. */
export function SensorHistoryChart({ devId, svcId, hiddenField }: SensorHistoryChartProps) {
  const now = useChartTime()
  const clock = useHouseClock()
  // `clockOf()` stands in until the house clock is known, so that there are labels to draw from
  // the first render.
  const { hours, ...span } = lastDay(now, clock ?? clockOf())
  const query = { devId, svcId, per: 'hour', ...span } as const
  const { data, hasFailed, refetch } = useQuery(clock && query, loadStatistics<HourlyRecord>)

  const history = histories[svcId]
  // This return has to stay below the hooks, because React needs the same hooks to run in every
  // render.
  if (!history) return null
  // Builds a new object, as `histories` is shared between charts. Series and legend both use the
  // filtered lines, so a hidden field disappears from both.
  const shown = { ...history, lines: history.lines.filter(({ field }) => field !== hiddenField) }
  return (
    <View style={styles.history}>
      <Text role="heading" style={styles.title}>
        {lan_str('device_last_24_hours')}
      </Text>
      {hasFailed && !data ? (
        <View style={styles.failure}>
          <Text style={styles.trouble}>{lan_str('camera_file_failed')}</Text>
          <Button outlined label={lan_str('house_retry')} onPress={refetch} />
        </View>
      ) : (
        <Chart
          label={lan_str('device_last_24_hours')}
          labels={hours}
          series={data ? linesOf(shown, hours, data) : []}
          height={HEIGHT}
          bounds={history.bounds}
        />
      )}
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
  failure: { height: HEIGHT, justifyContent: 'center', gap: Space.m },
  trouble: { ...Type.body, color: Colors.threeFsColor, textAlign: 'center' },
  legend: { minHeight: 16, flexDirection: 'row-reverse', justifyContent: 'center', gap: Space.l },
  entry: { flexDirection: 'row', alignItems: 'center', gap: Space.xs },
  mark: { width: 10, height: 10, borderRadius: 2 },
  name: { ...Type.small, color: Colors.threeFsColor },
})
