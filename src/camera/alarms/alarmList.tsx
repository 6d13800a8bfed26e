/*
 * Shows the alarms and rings of one camera or doorbell, with a day picker, filters and, where the
 * archive can delete, a button to clear them. The route's name chooses the archive, and the rest
 * of the page works only through that interface. The selected day and filter form the query for
 * the paged list; each row then loads its own thumbnail through its record.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { DateUtil } from '@/app/utils/dateUtil'
import { type ScreenProps } from '@/app/navigation'
import { awaitSleep } from '@/app/utils/async'
import { lan_str } from '@/i18n'
import {
  DayList,
  dayRange,
  DayRow,
  confirmClearHistory,
  latestEndTime,
  MessagePane,
  NoMessages,
  useAutoRefresh,
  type AlarmFlag,
} from '@/message'
import {
  Colors,
  HeaderButton,
  ImageRegistry,
  Page,
  Pressable,
  Radius,
  useQuery,
  useBusy,
  usePages,
} from '@/ui'

import { cloudArchive } from './cloudArchive'
import { doorbellArchive } from './doorbellArchive'
import { type Archive, type Camera, type AlarmRecord } from './alarmRecord'

/** Start of the time range if no day is selected: earlier than any record. */
const EARLIEST = 946_656_000_000
/** The service doesn't confirm a deletion: wait this long before the list is reloaded (ms). */
const RELOAD_DELAY = 500

/**
 * Keys are route names, and AlarmListProps takes its routes from them, so a new entry here also
 * becomes a route that the page accepts.
 */
const archives = {
  // Both cloud variants read the same list; hasTokens decides whether pictures are requested with
  // a token of the camera or with an empty one.
  LCMessageDetail: (camera: Camera) => cloudArchive(camera, { hasTokens: true }),
  XMai_Message_Detail: (camera: Camera) => cloudArchive(camera, { hasTokens: false }),
  Eques_Message_Detail: doorbellArchive,
} satisfies Record<string, (camera: Camera) => Archive>

type AlarmListProps = ScreenProps<keyof typeof archives>

const idOf = ({ id }: AlarmRecord) => id
const timeOf = ({ time }: AlarmRecord) => time

/** First picture of a record. A tap opens the full-size pictures or the video clip. */
function Preview({ record }: { record: AlarmRecord }) {
  // The record's id is the key of the query, so it has to stay the same when the list is reloaded.
  const { data: pictures = [] } = useQuery(record.id, record.preview)
  // Nothing is drawn while the pictures load, or if there are none; the row keeps its time and
  // text.
  if (!pictures.length) return null
  return (
    <Pressable
      role="button"
      aria-label={`${lan_str(record.text)} ${DateUtil.getLocalTime(record.time)}`}
      hitSlop={4}
      style={styles.preview}
      onPress={() => record.open(pictures)}
    >
      <Image source={{ uri: pictures[0] }} style={styles.picture} />
      {record.hasClip && (
        <View style={styles.over}>
          <Image source={ImageRegistry.common.icon_mess_palyVideo} style={styles.mark} />
        </View>
      )}
    </Pressable>
  )
}

/** Alarms and rings of a camera or doorbell, by day and with pictures. */
export const AlarmListPage = (props: AlarmListProps) => (
  // Remount for another camera: a notification may change the parameters of the open page, and the
  // selected day and filter belong to the old camera.
  <AlarmList key={JSON.stringify(props.route.params)} {...props} />
)

function AlarmList({ route: { name, params } }: AlarmListProps) {
  const { titleName, devId = '', epNum = '1', routeName } = params
  // Created once per mount, so all reads and deletions of this page go to the same archive. New
  // parameters take effect because AlarmListPage remounts this component.
  const [archive] = useState<Archive>(() => archives[name]({ devId, epNum, titleName, routeName }))
  const [alarmFlag, setAlarmFlag] = useState<AlarmFlag>('1')
  const [day, setDay] = useState('')
  const range = dayRange(day)
  // The last record of the previous page is handed to the archive, which continues from there; the
  // first page has none. The query names the filter and the day, such as "1," while no day is
  // selected, so that each selection has a list of its own.
  const pages = usePages<AlarmRecord>(
    (_, last) => {
      // A bound that is empty or zero becomes 0 here and falls through to the default. The default
      // end is worked out at each read, not once per render.
      const startTime = Number(range.startTime) || EARLIEST
      const endTime = Number(range.endTime) || latestEndTime()
      return archive.read({ alarmFlag, startTime, endTime }, last)
    },
    { idOf, query: [alarmFlag, day].join() },
  )
  useAutoRefresh(pages.refreshInBackground)
  const [isClearing, run] = useBusy()

  // Deletes the records of the selected filter only, after the user has confirmed. The order
  // matters: a reload without the pause could still show records that are about to go.
  async function clear() {
    if (!(await confirmClearHistory())) return
    archive.clear?.(alarmFlag)
    await awaitSleep(RELOAD_DELAY)
    pages.refresh()
  }

  // An archive without a clear method, such as the cloud archive, gets no button. The button is
  // disabled while a deletion runs, which includes the pause before the reload.
  return (
    <Page
      noScrollView
      title={titleName}
      headerEnd={
        archive.clear && (
          <HeaderButton
            label={lan_str('message_clear_record')}
            disabled={isClearing}
            onPress={() => void run(clear)}
          />
        )
      }
    >
      <MessagePane
        day={day}
        alarmFlag={alarmFlag}
        flags={archive.flags}
        onDay={setDay}
        onFlag={setAlarmFlag}
      >
        <DayList
          pages={pages}
          timeOf={timeOf}
          idOf={idOf}
          draw={(record, place) => (
            <DayRow
              time={record.time}
              text={lan_str(record.text)}
              isAlarm={record.isAlarm}
              place={place}
            >
              <Preview record={record} />
            </DayRow>
          )}
          empty={<NoMessages />}
          endText={lan_str('smart_no_more')}
        />
      </MessagePane>
    </Page>
  )
}

const SIZE = 40

/**
 * The preview hides its overflow so that the square picture gets the rounded corners; the play
 * mark lies centred over the picture.
 */
const styles = StyleSheet.create({
  preview: { width: SIZE, height: SIZE, borderRadius: Radius.dialog, overflow: 'hidden' },
  picture: { width: SIZE, height: SIZE, backgroundColor: Colors.grayBgColor },
  over: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  mark: { width: 20, height: 20 },
})
