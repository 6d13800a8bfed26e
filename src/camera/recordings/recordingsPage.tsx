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

const linesOf = (recordings: Recording[], columns: number): ListRow[] =>
  byHour(recordings).flatMap(({ hour, recordings: own }) => [
    { hour },
    ...chunk(own, columns).map((line) => ({ recordings: line })),
  ])

/** Recordings of a camera, one day at a time. */
export function RecordingsPage({ route }: ScreenProps<'LC_HistoryRecord' | 'XMai_History_Record'>) {
  const { deviceId, channelId = '0', svcName } = route.params
  const { loadersFor, playRoute } = playbackAdapters[route.name]
  // Recordings use the local time of the house, which may already have another day than the phone.
  const today = useHouseDay()
  const [chosenDay, setDay] = useState<string>()
  const day = chosenDay ?? today
  const [alarmFlag, setAlarmFlag] = useState<AlarmFlag>('0')
  const isAlarmOnly = alarmFlag === '1'
  const pages = useRecordings(loadersFor, { deviceId, channelId, day, isAlarmOnly })

  const columns = useFrame().width > 400 ? 5 : 4
  const lines = useMemo(() => linesOf(pages.items, columns), [pages.items, columns])
  const headings = useMemo(
    () => lines.flatMap(({ hour }, place) => (hour === undefined ? [] : [place])),
    [lines],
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
          pages={{ ...pages, items: lines }}
          keyExtractor={(line) => line.hour ?? idOf(line.recordings[0]!)}
          stickyHeaderIndices={headings}
          renderItem={({ item: line }) =>
            line.hour === undefined ? (
              <View style={styles.line}>
                {line.recordings.map((recording) => (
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
              <Text role="heading" style={styles.hour}>{`${line.hour}:00`}</Text>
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

const styles = StyleSheet.create({
  line: { flexDirection: 'row', paddingHorizontal: Space.s, backgroundColor: Colors.white },
  hour: {
    ...Type.hint,
    paddingHorizontal: Space.l,
    paddingVertical: Space.s,
    color: Colors.threeFsColor,
    backgroundColor: Colors.grayBgColor,
  },
})
