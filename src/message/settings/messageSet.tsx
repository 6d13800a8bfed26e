/*
 * Lets the user choose which message types send push notifications, set quiet hours, and clear the
 * messages. The push part gets its values from usePushSettings and hands changes back to its save
 * function; quiet hours are one more entry there, under the type QUIET. Their times are edited
 * with a single time picker that serves both ends. Clearing is separate: it asks first, sends its
 * own request and announces that the unread state has changed.
 */
import { useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { HttpClient, withErrorToast } from '@/app/cloud'
import { NavigationService } from '@/app/navigation'
import { useHouse } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import {
  Colors,
  LoadError,
  Page,
  Radius,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  Space,
  Switch,
  Text,
  TimeSelectModal,
  Type,
  UI,
  useBusy,
  type TimeSelectControl,
} from '@/ui'

import { confirmClearAll } from '../list/confirmations'
import { emitUnreadChanged } from '../list/useMessages'

import { getTimeZone, QUIET, quietHours, usualHours } from './pushInfo'
import { usePushSettings } from './usePushSettings'

/**
 * Message type that can also be set device by device: while it is on, its row is followed by links
 * to the alarm and reminder screens.
 */
const DEVICES = 1

const kinds: { type: number; label: TextKey }[] = [
  { type: DEVICES, label: 'message_device_push' },
  { type: 3, label: 'message_scenes_push' },
  { type: 4, label: 'message_timing_push' },
  { type: 5, label: 'message_Linkage_push' },
]

type End = 'start' | 'end'

/**
 * The order matters beyond the display: setTime joins the times in this order, and quietHours
 * reads the first as the start.
 */
const ends: { end: End; label: TextKey }[] = [
  { end: 'start', label: 'message_starting_time' },
  { end: 'end', label: 'message_end_time' },
]

const Link = ({ label, setType }: { label: TextKey; setType: '1' | '2' }) => (
  <Row
    style={styles.under}
    onPress={() => NavigationService.navigate('MessageDevSet', { setType })}
  >
    <RowText>{lan_str(label)}</RowText>
    <RowArrow />
  </Row>
)

function PushSettings({ houseId }: { houseId: string }) {
  const { settings, hasFailed, retry, save } = usePushSettings(houseId)
  // While the settings are loading this gets undefined and yields isSet false with two empty
  // times, so it can run before the checks below.
  const quiet = quietHours(settings?.[QUIET])
  // Turning quiet hours on or off isn't optimistic, so the switch and the time rows are disabled
  // until the save ends. Off is stored as empty times, with the push flag still "1".
  const [isTurning, run] = useBusy()
  const wheels = useRef<TimeSelectControl>(null)
  const [edited, setEdited] = useState<End>('start')

  // One picker serves both ends, so the end being edited has to be remembered for its title and
  // for setTime.
  function openWheels(end: End) {
    setEdited(end)
    wheels.current?.pickOpen(quiet[end])
  }
  function setTime(time: string) {
    // Both times are sent, since the cloud stores them as one text. The untouched one is already
    // converted to the phone's time zone, so that zone must go with them. For example,
    // "23:00,07:00" stored at GMT+0700 is shown as 00:00 and 08:00 on a phone at GMT+0800; moving
    // the end to 09:00 sends "00:00,09:00" with GMT+0800.
    const times = ends.map(({ end }) => (end === edited ? time : quiet[end]))
    void save(QUIET, '1', times.join(','), getTimeZone())
  }

  // A failure replaces the page only while there is nothing to show; settings that are already
  // loaded stay visible.
  if (!settings && hasFailed) {
    return <LoadError onRetry={retry} />
  }
  if (!settings) {
    return (
      <ActivityIndicator
        aria-label={lan_str('smart_loading')}
        size="large"
        color={Colors.green}
        style={styles.wait}
      />
    )
  }

  return (
    <>
      <Section>
        {kinds.map(({ type, label }) => {
          // A type without an entry in the cloud's answer counts as off.
          const isOn = settings[type]?.pushFlag === '1'
          return (
            <View key={type}>
              <Row>
                <RowText>{lan_str(label)}</RowText>
                <Switch
                  label={lan_str(label)}
                  value={isOn}
                  onValueChange={(wanted) => void save(type, wanted ? '1' : '0')}
                />
              </Row>
              {type === DEVICES && isOn && (
                <>
                  <Link label="message_center_alarm" setType="1" />
                  <Link label="message_center_remind" setType="2" />
                </>
              )}
            </View>
          )
        })}
      </Section>
      <Section>
        <Row>
          <RowText hint={lan_str('message_avoidance_hint')}>{lan_str('message_avoidance')}</RowText>
          <Switch
            label={lan_str('message_avoidance')}
            value={quiet.isSet}
            disabled={isTurning}
            onValueChange={(wanted) =>
              void run(() =>
                wanted ? save(QUIET, '1', usualHours, getTimeZone()) : save(QUIET, '1'),
              )
            }
          />
        </Row>
        {quiet.isSet &&
          ends.map(({ end, label }) => (
            <Row key={end} disabled={isTurning} onPress={() => openWheels(end)}>
              <RowText>{lan_str(label)}</RowText>
              <RowValue>{quiet[end]}</RowValue>
              {end === 'end' && quiet.endsNextDay && <Text style={styles.nextDay}>+1</Text>}
              <RowArrow />
            </Row>
          ))}
      </Section>
      <TimeSelectModal
        ref={wheels}
        titleText={lan_str(edited === 'start' ? 'message_starting_time' : 'message_end_time')}
        selectDateFun={({ startTime }) => setTime(startTime)}
      />
    </>
  )
}

/** Settings for push notifications, by message type, with quiet hours. Can also clear all messages. */
export function MessageSetView() {
  // Two ids are in use: messages are cleared under the house id, while push settings belong to the
  // main gateway. The latter is also the key of PushSettings, so a change of gateway remounts it
  // and drops the state kept for the former one.
  const { houseId = '', mainGwId = '' } = useHouse()
  const [isClearing, run] = useBusy()

  async function clear() {
    if (!(await confirmClearAll())) return
    const path = '/iot/v7/user/device/messages/clear'
    const isDone = await withErrorToast(HttpClient.delete(path, { houseId }))
    // Sent after a failed request too; just the success toast depends on the result.
    emitUnreadChanged()
    if (isDone) UI.Toast(lan_str('smart_delete_scene_success'), 1000, true, 'bottom')
  }

  return (
    <Page title={lan_str('message_set')}>
      <PushSettings key={mainGwId} houseId={mainGwId} />
      <Section>
        <Row disabled={isClearing} onPress={() => void run(clear)}>
          <RowText>{lan_str('message_clear')}</RowText>
          <RowArrow />
        </Row>
      </Section>
    </Page>
  )
}

const styles = StyleSheet.create({
  under: { paddingStart: Space.xxl },
  wait: { height: 200 },
  nextDay: {
    ...Type.tiny,
    overflow: 'hidden',
    borderRadius: Radius.pill,
    paddingHorizontal: Space.xs,
    backgroundColor: Colors.red,
    color: Colors.white,
  },
})
