/*
 * Shows one row per endpoint with a switch for its push flag, either for alarms or for reminders,
 * as the route parameter says. The endpoints come from the store, their flags from the cloud, and
 * the two are joined again in the row, which looks up name and room by device id and endpoint
 * number. A flipped switch passes through the row's optimistic value to the screen, which queues
 * the save and then patches the loaded list or reloads it.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { store, useAppSelector, useHouse, useService } from '@/app/store'
import { createQueue } from '@/app/utils/async'
import { serviceIcon } from '@/device'
import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  ImageRegistry,
  ListPage,
  Row,
  Switch,
  Text,
  Type,
  usePages,
  useOptimisticValue,
} from '@/ui'

import { useOnDevicesLoaded } from '../useOnDevicesLoaded'

import {
  endpointList,
  fullPlace,
  readDeviceSwitches,
  saveDeviceSwitch,
  type DevicePushInfo,
} from './deviceSwitches'

interface DeviceRowProps {
  info: DevicePushInfo
  onChange(info: DevicePushInfo): Promise<boolean>
}

function DeviceRow({ info, onChange }: DeviceRowProps) {
  const record = useService(info.deviceId, info.epNum)
  // Without a record the zone is undefined, so the place normally falls back to the text for an
  // unassigned room.
  const place = useAppSelector(({ devStore }) => fullPlace(record?.zone, devStore))
  const name = record?.svcName || lan_str('device_unknown')
  // The promise of onChange tells the optimistic value whether the save succeeded. The service id
  // sent is that of the store's record, or empty if there is none, so it can differ from the one
  // in the list entry.
  const [pushFlag, setPushFlag] = useOptimisticValue(info.pushFlag, (wanted) =>
    onChange({ ...info, serviceId: record?.svcId ?? '', pushFlag: wanted }),
  )
  return (
    <Row style={styles.row}>
      <Image source={record && serviceIcon(record)} style={styles.icon} resizeMode="contain" />
      <View style={styles.texts}>
        <Text style={styles.place} numberOfLines={1}>
          {`[${place}]`}
        </Text>
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
      </View>
      <Switch
        label={name}
        value={pushFlag === '1'}
        onValueChange={(isOn) => setPushFlag(isOn ? '1' : '0')}
      />
    </Row>
  )
}

const idOf = ({ deviceId, epNum, serviceId }: DevicePushInfo) => `${deviceId}-${epNum}-${serviceId}`

/**
 * Leaves out the service id, because the row may have replaced it before saving. The endpoint
 * number can be a number or a text, so 1 and "1" must match.
 */
const isSameEndpoint = (a: DevicePushInfo, b: DevicePushInfo) =>
  a.deviceId === b.deviceId && String(a.epNum) === String(b.epNum)

/** Screen to turn push notifications on or off for each device, either for alarms or for reminders. */
export function MessageDevSetView({ route: { params } }: ScreenProps<'MessageDevSet'>) {
  const { setType: alarmType } = params
  const { mainGwId: houseId = '' } = useHouse()
  const query = { houseId, alarmType }
  // The store is read when the request is made, not when the screen renders, so a later refresh
  // includes devices that have been loaded meanwhile.
  const pages = usePages(
    () => readDeviceSwitches(endpointList(Object.values(store.getState().devStore.sevmap)), query),
    { idOf, size: Infinity, query: JSON.stringify(query) },
  )
  useOnDevicesLoaded(pages.refresh)

  // React calls the initializer once, so saves from different rows share one queue across renders.
  const [enqueue] = useState(createQueue)

  async function change(info: DevicePushInfo) {
    const { pushFlag } = info
    const isDone = await enqueue(() => saveDeviceSwitch(info, query))
    // Copying just the flag leaves the entry's service id alone, and with it the list key from
    // idOf.
    if (isDone)
      pages.change((all) =>
        all.map((other) => (isSameEndpoint(other, info) ? { ...other, pushFlag } : other)),
      )
    else pages.refreshInBackground()
    return isDone
  }

  return (
    <ListPage
      title={lan_str(alarmType === '1' ? 'message_center_alarm' : 'message_center_remind')}
      pages={pages}
      canRefresh={false}
      keyExtractor={idOf}
      renderItem={({ item }) => <DeviceRow info={item} onChange={change} />}
      empty={
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('home_partition_no_device')}
        />
      }
    />
  )
}

const styles = StyleSheet.create({
  row: { height: 64, backgroundColor: Colors.white },
  icon: { width: 40, height: 40 },
  texts: { flex: 1, gap: 3 },
  place: { ...Type.small, color: Colors.greenText },
  name: Type.row,
})
