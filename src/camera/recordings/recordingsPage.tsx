/*
 * Shows the recordings of one camera for a chosen day as a grid under hour headings. The route
 * name selects the loaders and the playback route; day and alarm filter form the query for
 * `useRecordings`, whose items are turned into rows for the list. Pressing a cell opens the
 * playback route with the fields of that recording.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { useHouseDay } from '@/device'
import { lan_str } from '@/i18n'
import { MessagePane, type AlarmFlag } from '@/message'
import {
  Colors,
  EmptyState,
  ImageRegistry,
  Page,
  PagedList,
  Space,
  Text,
  Type,
  useFrame,
} from '@/ui'
import { chunk } from '@/ui/chunk'

import { playbackAdapters } from './playbackAdapters'
import { byHour, idOf, type Recording } from './recording'
import { RecordingCell } from './recordingCell'
import { useRecordings } from './useRecordings'

/** Row of the list: an hour as a heading, or several recordings side by side. */
type ListRow = { hour: string } | { hour?: undefined; recordings: Recording[] }

/**
 * Each hour is split by itself, so a row never mixes hours, and the last row of an hour may hold
 * fewer recordings than there are columns.
 */
const rowsOf = (recordings: Recording[], columns: number): ListRow[] =>
  byHour(recordings).flatMap(({ hour, recordings: own }) => [
    { hour },
    ...chunk(own, columns).map((row) => ({ recordings: row })),
  ])

/** Recordings of a camera, one day at a time. */
export function RecordingsPage({ route }: ScreenProps<'LC_HistoryRecord' | 'XMai_History_Record'>) {
  const { deviceId, channelId = '0', svcName } = route.params
  // `loadersFor` is a dependency of the loading effect in `useRecordings`, so it must stay the
  // same function between renders; a new one each time would restart the loading.
  const { loadersFor, playRoute } = playbackAdapters[route.name]
  // Recordings use the local time of the house, where the date may differ from the date on the
  // phone.
  const today = useHouseDay()
  // Undefined means that the page follows the day of the house. Choosing today stores undefined
  // again instead of fixing the date.
  const [chosenDay, setDay] = useState<string>()
  const day = chosenDay ?? today
  // '0' lists all recordings, '1' only those with an alarm. Choosing the active flag again reloads
  // the list.
  const [alarmFlag, setAlarmFlag] = useState<AlarmFlag>('0')
  const isAlarmOnly = alarmFlag === '1'
  // The query object is new on each render, but the hook compares it as JSON, so only a changed
  // value loads again.
  const pages = useRecordings(loadersFor, { deviceId, channelId, day, isAlarmOnly })

  // A width of exactly 400 still gives four columns. The cells take their share from this number:
  // 25% each for four, 20% for five.
  const columns = useFrame().width > 400 ? 5 : 4
  const rows = useMemo(() => rowsOf(pages.items, columns), [pages.items, columns])
  // These are positions among the rows, not among the recordings: a heading, two rows of
  // recordings and another heading give [0, 3].
  const headings = useMemo(
    () => rows.flatMap(({ hour }, index) => (hour === undefined ? [] : [index])),
    [rows],
  )

  return (
    <Page noScrollView title={lan_str('ai_camera_video_playback')}>
      <MessagePane
        day={day}
        defaultDay={today}
        onDay={(chosen) => setDay(chosen === today ? undefined : chosen)}
        alarmFlag={alarmFlag}
        flags={['0', '1']}
        onFlag={(flag) => (flag === alarmFlag ? pages.refresh() : setAlarmFlag(flag))}
      >
        <PagedList
          // Remount for another day or filter, so that the list starts at the top.
          key={`${day} ${alarmFlag}`}
          pages={{ ...pages, items: rows }}
          keyExtractor={(row) => row.hour ?? idOf(row.recordings[0]!)}
          stickyHeaderIndices={headings}
          renderItem={({ item: row }) =>
            row.hour === undefined ? (
              <View style={styles.row}>
                {row.recordings.map((recording) => (
                  <RecordingCell
                    key={idOf(recording)}
                    recording={recording}
                    width={`${100 / columns}%`}
                    marksAlarm={!isAlarmOnly}
                    onPress={() =>
                      NavigationService.navigate(playRoute, { deviceId, svcName, ...recording })
                    }
                  />
                ))}
              </View>
            ) : (
              <Text role="heading" style={styles.hour}>{`${row.hour}:00`}</Text>
            )
          }
          empty={
            <EmptyState
              picture={ImageRegistry.deviceStateImg.camera_no_record_bg}
              text={lan_str('ai_camera_no_video')}
            />
          }
        />
      </MessagePane>
    </Page>
  )
}

/**
 * Headings stick while the rows scroll beneath them, so they need a background of their own, or
 * the pictures would show through.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: Space.s, backgroundColor: Colors.white },
  hour: {
    ...Type.hint,
    paddingHorizontal: Space.l,
    paddingVertical: Space.s,
    color: Colors.threeFsColor,
    backgroundColor: Colors.grayBgColor,
  },
})
