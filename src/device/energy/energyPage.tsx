import { useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { monthText, lan_str, withUnit } from '@/i18n'
import {
  Colors,
  Height,
  LoadError,
  Page,
  Pressable,
  Radius,
  Segments,
  Space,
  Text,
  Type,
  useQuery,
  type ModalControl,
} from '@/ui'
import { Chart, type ChartSeries } from '@/ui/chart'

import { clockOf, useChartTime, useHouseClock } from '../houseClock'
import { loadStatistics } from '../statistics'

import { MonthSheet, type Month } from './monthSheet'
import { lastDays, lastMonths, oneMonth, today, valuesOf } from './periods'

const HEIGHT = 300
/**
 * Space above the highest bar, in units of the y-axis, for the value of the bar and the labels at
 * the top of the chart.
 */
const roomAbove = (highest: number) => Math.max(70, highest * 0.15)
const UNIT = 'W·h'

const views = [today, lastDays, lastMonths]
const CUSTOM_TAB = views.length

const monthOf = (localTime: number): Month => {
  const date = new Date(localTime)
  return { year: date.getUTCFullYear(), month: date.getUTCMonth() + 1 }
}

/** Page with the energy consumption of a device, per hour, day or month. */
export function EnergyPage({ route }: ScreenProps<'Device_SetCharts'>) {
  const { devId, svcId } = route.params
  const now = useChartTime()
  const clock = useHouseClock()
  const [tab, setTab] = useState(0)
  const latest = monthOf((clock ?? clockOf()).toLocalTime(now))
  const [picked, setPicked] = useState<Month>()
  const month = picked ?? latest
  const months = useRef<ModalControl>(null)

  const { year, month: number } = month
  const period = clock && (views[tab]?.(now, clock) ?? oneMonth(year, number, now, clock))
  const { data, hasFailed, refetch } = useQuery(
    period && { devId, svcId, per: period.per, from: period.from, to: period.to },
    loadStatistics<number>,
  )
  const series: ChartSeries[] =
    period && data
      ? [
          {
            kind: 'bars',
            color: Colors.green,
            values: valuesOf(period, data),
            text: (value) => withUnit(value, UNIT),
          },
        ]
      : []

  function choose(next: number) {
    setTab(next)
    if (next === CUSTOM_TAB) months.current?.open()
  }

  return (
    <Page title={lan_str('device_statistics')}>
      <Segments
        labels={[
          lan_str('device_statistics_hour'),
          lan_str('device_statistics_day'),
          lan_str('smart_month'),
          lan_str('scene_customize'),
        ]}
        chosen={tab}
        onChoose={choose}
      />
      <View style={styles.line}>
        {tab === CUSTOM_TAB && (
          <Pressable role="button" style={styles.month} onPress={() => months.current?.open()}>
            <Text style={styles.monthText}>{monthText(month.year, month.month)}</Text>
          </Pressable>
        )}
      </View>
      <View style={styles.card}>
        {period && !hasFailed && (
          <Chart
            key={`${tab}_${year}_${number}`}
            label={lan_str('device_statistics')}
            labels={period.slots.map(({ label }) => label)}
            series={series}
            height={HEIGHT}
            bounds={(_, highest) => [0, Math.max(0, highest) + roomAbove(highest)]}
          />
        )}
        {!data && !hasFailed && <ActivityIndicator color={Colors.green} style={styles.waiting} />}
        {hasFailed && <LoadError onRetry={refetch} />}
      </View>
      <Text style={styles.unit}>{`${lan_str('device_unit')} ${UNIT}`}</Text>
      <MonthSheet ref={months} chosen={month} latest={latest} onChoose={setPicked} />
    </Page>
  )
}

const styles = StyleSheet.create({
  line: { height: Height.touch, alignItems: 'center', justifyContent: 'center' },
  month: { minHeight: Height.touch, justifyContent: 'center', paddingHorizontal: Space.l },
  monthText: { ...Type.row, color: Colors.greenText },
  card: {
    minHeight: HEIGHT,
    marginHorizontal: Space.l,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
    overflow: 'hidden',
  },
  waiting: { ...StyleSheet.absoluteFill },
  unit: { ...Type.hint, margin: Space.l, color: Colors.threeFsColor, textAlign: 'center' },
})
