import { StyleSheet, View } from 'react-native'

import { tryRequest, HttpClient } from '@/app/cloud'
import { sendToDevice } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { store, type SvcRecord } from '@/app/store'
import { attribute } from '@/app/store/record'
import { captioned, lan_str } from '@/i18n'
import { Colors, Space, Text, Type, UI } from '@/ui'

import { deleteDevice } from '../settings/removal'

import { type DeviceListItem } from './devices'

const NO_FACTORY_DATA = '98'
const UNSUPPORTED = '99'
/**
 * Device type whose state in the cloud is only refreshed on request. The app sends this request
 * when such a device is opened.
 */
const SYNCED = 'YK01'

async function askToDelete(devId: string) {
  const isSure = await UI.confirm({
    title: lan_str('house_hint'),
    bodyText: lan_str('device_is_delete_really'),
    cancelLabelText: lan_str('device_delete_no'),
    confirmLabelText: lan_str('device_delete_ok'),
  })
  if (isSure) await UI.Loading.during(() => deleteDevice(devId))
}

/** Dialog with details of a device that can't be used, and a button to delete it. */
function explain(title: string, lines: string[], devId: string, onConfirm?: () => void) {
  new UI.Dialog({
    title,
    body: (
      <View style={styles.lines}>
        {lines.map((line) => (
          <Text key={line} selectable style={styles.line}>
            {line}
          </Text>
        ))}
      </View>
    ),
    operations: [
      {
        type: 'cancel',
        labelText: lan_str('message_delete'),
        labelTextStyle: styles.delete,
        onPress: () => void askToDelete(devId),
      },
      { labelText: lan_str('app_determine'), onPress: onConfirm },
    ],
  }).open()
}

const idLine = (devId: string) =>
  `${captioned('device_id', devId)} (${lan_str('device_long_press_copy')})`

function firstRecord(devId: string): SvcRecord | undefined {
  const records = Object.values(store.getState().devStore.sevmap).filter(
    (record) => record.devId === devId,
  )
  return records.sort((a, b) => Number(a.ep) - Number(b.ep))[0]
}

const show = (devId: string, record: SvcRecord | undefined) =>
  NavigationService.navigate('DevCtlModal', {
    viewType: 'device',
    devId,
    epNum: Number(record?.ep ?? 1),
  })

/** Opens the control sheet of a device, without the checks of `openDevice`. */
export const showDevice = ({ subDevId }: DeviceListItem) => show(subDevId, firstRecord(subDevId))

/**
 * Opens a device of the list. If it isn't ready or not supported, shows a dialog with the reason
 * instead.
 */
export function openDevice({ subDevId: devId, state, subType }: DeviceListItem) {
  if (state === '3') {
    const confirmLabelText = lan_str('house_i_konw')
    return void UI.alert(lan_str('house_hint'), lan_str('device_initialization_hint'), {
      confirmLabelText,
    })
  }
  const record = firstRecord(devId)
  if (record?.svcId === NO_FACTORY_DATA) {
    const name = captioned('device_unknown_device_name', attribute(record, 2))
    return explain(
      lan_str('device_unknown_not_out_of_stock'),
      [name, idLine(devId)],
      devId,
      () =>
        void sendToDevice(devId, {
          endpoint: Number(record.ep),
          svcId: NO_FACTORY_DATA,
          cmdId: '1',
          cmdValue: '',
        }),
    )
  }
  if (record?.svcId === UNSUPPORTED) {
    const type = captioned('device_unknown_device_type', attribute(record, 1))
    return explain(lan_str('device_unknown_device_hint'), [idLine(devId), type], devId)
  }
  if (subType === SYNCED) {
    void tryRequest(HttpClient.post('/iot/v7/device/status/sync', { deviceIds: devId }))
  }
  show(devId, record)
}

const styles = StyleSheet.create({
  lines: { gap: Space.s, padding: Space.l },
  line: { ...Type.body, textAlign: 'center' },
  delete: { color: Colors.red },
})
