/*
 * Lists the alarm clocks that the gateway's service record holds in attribute 2, and lets the user
 * switch, delete, open or add them. The page parses the clocks from the store on each render and
 * keeps no copy of its own. Each row sends its own changes: the switch goes through an entry
 * saver, deletion through a direct command. Opening and adding both lead to the editor screen,
 * with or without a clock in the route parameters.
 */
import { StyleSheet, View } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { createEntrySaver } from '@/app/saving/saveEntry'
import { useService, type SvcRecord } from '@/app/store'
import { parseList } from '@/app/store/values'
import { lan_str, listText } from '@/i18n'
import {
  Colors,
  EmptyState,
  HeaderButton,
  ImageRegistry,
  Page,
  Row,
  Section,
  Space,
  SwipeRow,
  Switch,
  Text,
  Type,
  UI,
  useOptimisticValue,
} from '@/ui'

import { showRequestFailed } from '../commands'
import { useChange } from '../settings/useChange'

import { alarmClocksOf, repeatText, type AlarmClock } from './clocks'

const { deviceIcon } = ImageRegistry

interface ClockRowProps {
  clock: AlarmClock
  record: SvcRecord
  onOpen(): void
}

function ClockRow({ clock, record, onOpen }: ClockRowProps) {
  const { isBusy, change } = useChange(record, JSON.stringify(clock))
  // Compared as text, so 0 and "0" both mean off. Any other value, even a missing one, counts as
  // on.
  const isOn = String(clock.enable) !== '0'
  const list = alarmClocksOf({ ...record, epNum: Number(record.ep) })
  // Only enable is passed as a change to the stored clock. The saver's result 0 means success, and
  // the comparison turns it into the boolean that the hook's callback returns.
  const [, toggle, isToggling] = useOptimisticValue(
    isOn,
    async (on) => (await createEntrySaver(clock)(list, { enable: on ? '1' : '0' })) === 0,
    showRequestFailed,
  )
  const { time } = clock

  async function remove() {
    const isSure = await UI.confirm({
      title: lan_str('house_hint'),
      bodyText: lan_str('device_gwq47_delete_lock'),
      cancelLabelText: lan_str('app_cancel'),
      confirmLabelText: lan_str('app_determine'),
    })
    // Deleting needs only the clock's id. Command 4 belongs to the same service as commands 2 and
    // 3, with which alarmClocksOf makes and changes clocks.
    if (isSure) await change({ command: { cmdId: '4', cmdValue: clock.id } })
  }

  return (
    <SwipeRow
      name={time}
      closesAfter={1000}
      actions={[{ label: lan_str('message_delete'), onPress: () => void remove() }]}
    >
      <View style={styles.row}>
        <Row label={listText([time, repeatText(clock)])} style={styles.clock} onPress={onOpen}>
          <View>
            <Text style={[styles.time, !isOn && styles.off]}>{time}</Text>
            <Text style={styles.days}>{repeatText(clock)}</Text>
          </View>
        </Row>
        <Switch label={time} value={isOn} disabled={isBusy || isToggling} onValueChange={toggle} />
      </View>
    </SwipeRow>
  )
}

/** Page with the alarm clocks of a mini gateway, which stores them and rings by itself. */
export function AlarmClockList({ route }: ScreenProps<'Device_Mini_Clock'>) {
  const { devId, epNum, svcId } = route.params
  const record = useService(devId, epNum)
  const clocks = parseList<AlarmClock>(record?.attrId2)
  // Without a clock this opens the editor to add one. The buttons call it inside arrow functions
  // so that no press event is taken for curClock.
  const edit = (curClock?: AlarmClock) =>
    NavigationService.navigate('Device_Mini_ClockAdd', {
      devId,
      epNum,
      svcId,
      ...(curClock ? { viewType: 'edit', curClock } : { viewType: 'add' }),
    })

  // The empty state also appears while the store has no record of the service, since ClockRow
  // can't work without one.
  return (
    <Page
      title={lan_str('doorbell_gateway_alarmclock_set')}
      contentStyle={!clocks.length && styles.empty}
      headerEnd={
        <HeaderButton
          label={lan_str('device_add_lock')}
          picture={ImageRegistry.common.common_icon_add}
          onPress={() => edit()}
        />
      }
    >
      {record && clocks.length ? (
        <Section>
          {clocks.map((clock) => (
            <ClockRow key={clock.id} clock={clock} record={record} onOpen={() => edit(clock)} />
          ))}
        </Section>
      ) : (
        <EmptyState
          picture={deviceIcon.icon_mini_clock}
          text={lan_str('device_no_lock')}
          action={{ label: lan_str('device_add_lock'), onPress: () => edit() }}
        />
      )}
    </Page>
  )
}

/**
 * The outer row draws the bottom line below both the clock and its switch, so the inner one sets
 * its own border to 0. Digits of equal width keep the times aligned from row to row.
 */
const styles = StyleSheet.create({
  empty: { flexGrow: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingEnd: Space.l,
    backgroundColor: Colors.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.borderColor,
  },
  clock: { flex: 1, minHeight: 76, borderBottomWidth: 0 },
  time: { fontSize: 30, fontWeight: '300', fontVariant: ['tabular-nums'] },
  off: { color: Colors.gray },
  days: { ...Type.hint, color: Colors.threeFsColor },
})
