import { StyleSheet } from 'react-native'

import { ifStillOnTop, NavigationService } from '@/app/navigation'
import { openCameraHistory } from '@/app/notices/cameraHistories'
import {
  isLoaded,
  sevKey,
  store,
  useAppSelector,
  useService,
  waitForState,
  type RootState,
  type SvcRecord,
} from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { serviceIcon } from '@/device'
import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, memoRow, Text, today, Type, useClock } from '@/ui'

import { MessageLine } from '../list/messageLine'
import { centerText, isAlarm, nameOf, placeNames, whenText, type AlarmFlag } from '../list/messages'

import { type MessageRow } from './rows'

/** Timeout (ms) for loading the device of a message. */
const DEVICE_TIMEOUT = 5000

/**
 * Opens the message history of a device, or the list of automation messages. While the house is
 * loading, waits for the device in `runBusy`, as its type decides which page opens. Opens nothing
 * if the user has left the message center meanwhile.
 */
export function openRow(
  row: MessageRow,
  alarmFlag: AlarmFlag,
  runBusy: (work: () => Promise<void>) => unknown,
) {
  if (row.isAutomation) return NavigationService.navigate('MessageSmart', { alarmFlag })
  const { deviceId = '', epNum = '' } = row.message
  const find = (state: RootState) => {
    const record = state.devStore.sevmap[sevKey(deviceId, epNum)]
    const isOffline = state.gwStore.houseInfo.gwState === '0'
    return record?.svcId || isLoaded(state, 'devices') || isOffline ? { record } : undefined
  }
  const known = find(store.getState())
  if (known) return openHistory(row, known.record, alarmFlag)
  const ifOnTop = ifStillOnTop()
  runBusy(async () => {
    const found = await waitForState(find, DEVICE_TIMEOUT)
    ifOnTop(() => openHistory(row, found?.record, alarmFlag))
  })
}

function openHistory(row: MessageRow, record: SvcRecord | undefined, alarmFlag: AlarmFlag) {
  const { messageType, deviceId: devId, epNum, smartId } = row.message
  const isCamera = record?.svcId === SvcType.svcLeCameraDevice
  const camera = {
    devId,
    titleName: record?.svcName ?? '',
    routeName: isCamera ? 'Device' : 'Message',
  } as const
  // Some cameras and doorbells have a history page of their own, with pictures, which opens instead
  // of the message history. A camera's own page contains only alarms, so the camera's other
  // messages open the message history.
  if ((!isCamera || isAlarm(row.message)) && openCameraHistory(record?.svcId, camera)) return
  NavigationService.navigate('MessageDevDetail', {
    titleName: nameOf(row.message),
    devId,
    messageType,
    epNum,
    smartId,
    routeName: 'Message',
    alarmFlag,
    itemMessageId: row.ids.join(','),
  })
}

interface CenterRowProps extends Omit<MessageRow, 'key' | 'ids'> {
  onPress(): void
  onPin(): void
  onDelete(): void
}

/** Row of the message centre: a device, or all automation messages together. */
export const CenterRow = memoRow(function CenterRow(props: CenterRowProps) {
  const { message, isAutomation, unread, hasAlarm, isPinned, onPress, onPin, onDelete } = props
  const record = useService(message.deviceId ?? '', message.epNum ?? '')
  const device = isAutomation ? undefined : record
  const hasTwinRoom = useAppSelector(
    ({ devStore }) => devStore.roomlist.filter(({ name }) => name === message.roomName).length > 1,
  )
  const place = placeNames(hasTwinRoom ? message : { ...message, floorName: '' })
  // Renders again at midnight, when a time such as "14:05" becomes "Yesterday".
  useClock(today)

  return (
    <MessageLine
      icon={isAutomation ? ImageRegistry.message.message_icon_smart_def : serviceIcon(device)}
      place={isAutomation ? undefined : place || lan_str('device_unpartitioned')}
      name={isAutomation ? lan_str('message_smart_automation') : nameOf(message)}
      when={whenText(message, { hasUnits: true })}
      text={centerText(message)}
      unread={unread}
      hasAlarm={hasAlarm}
      isPinned={isPinned}
      isFaded={!!device && device.state !== '1'}
      note={
        device?.state === '0' && <Text style={styles.offline}>{lan_str('smartlock_offline')}</Text>
      }
      actions={[
        {
          label: lan_str(isPinned ? 'messagecenter_top_cancel' : 'messagecenter_top'),
          color: Colors.orange,
          onPress: onPin,
        },
      ]}
      onPress={onPress}
      onDelete={onDelete}
    />
  )
})

const styles = StyleSheet.create({ offline: { ...Type.small, color: Colors.red } })
