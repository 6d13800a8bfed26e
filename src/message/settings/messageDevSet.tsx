import { useEffect, useState } from 'react'
import { ActivityIndicator, FlatList, Image, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { store, useAppSelector, useHouse, useService } from '@/app/store'
import { pictureOf } from '@/device'
import { lan_str } from '@/i18n'
import { Colors, EmptyState, ImageRegistry, Page, Row, Switch, Text, Type } from '@/ui'

import {
  endpointList,
  fullPlace,
  readDeviceSwitches,
  saveDeviceSwitch,
  type DevicePushInfo,
} from './deviceSwitches'

interface DeviceRowProps {
  info: DevicePushInfo
  onChange(info: DevicePushInfo): void
}

function DeviceRow({ info, onChange }: DeviceRowProps) {
  const record = useService(info.deviceId, info.epNum)
  const place = useAppSelector(({ devStore }) => fullPlace(record?.zone, devStore))
  const name = record?.svcName || lan_str('device_unknown')
  return (
    <Row style={styles.row}>
      <Image source={pictureOf(record?.svcIcon)} style={styles.icon} resizeMode="contain" />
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
        value={info.pushFlag === '1'}
        onValueChange={(isOn) =>
          onChange({ ...info, serviceId: record?.svcId ?? '', pushFlag: isOn ? '1' : '0' })
        }
      />
    </Row>
  )
}

const isSameEndpoint = (a: DevicePushInfo, b: DevicePushInfo) =>
  a.deviceId === b.deviceId && String(a.epNum) === String(b.epNum)

/** Which devices may call their people with alarms, or with reminders. */
export function MessageDevSetView({ route: { params } }: ScreenProps<'MessageDevSet'>) {
  const { setType: alarmType } = params
  const { mainGwId: houseId = '' } = useHouse()
  const [infos, setInfos] = useState<DevicePushInfo[]>()

  useEffect(() => {
    const endpoints = endpointList(Object.values(store.getState().devStore.sevmap))
    void readDeviceSwitches(endpoints, { houseId, alarmType }).then((read = []) => setInfos(read))
  }, [alarmType, houseId])

  async function change(info: DevicePushInfo) {
    if (!(await saveDeviceSwitch(info, { houseId, alarmType }))) return
    const { pushFlag } = info
    setInfos((all) =>
      all?.map((other) => (isSameEndpoint(other, info) ? { ...other, pushFlag } : other)),
    )
  }

  return (
    <Page
      isFixed
      title={lan_str(alarmType === '1' ? 'message_center_alarm' : 'message_center_remind')}
    >
      {infos ? (
        <FlatList
          data={infos}
          contentContainerStyle={styles.content}
          keyExtractor={({ deviceId, epNum, serviceId }) => `${deviceId}-${epNum}-${serviceId}`}
          renderItem={({ item }) => (
            <DeviceRow info={item} onChange={(info) => void change(info)} />
          )}
          ListEmptyComponent={
            <EmptyState
              picture={ImageRegistry.deviceIcon.icon_notDevice}
              text={lan_str('home_partition_no_device')}
            />
          }
        />
      ) : (
        <ActivityIndicator
          aria-label={lan_str('smart_loading')}
          size="large"
          color={Colors.green}
          style={styles.wait}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  row: { height: 64, backgroundColor: Colors.white },
  icon: { width: 40, height: 40 },
  texts: { flex: 1, gap: 3 },
  place: { ...Type.small, color: Colors.greenText },
  name: Type.row,
  wait: { flex: 1 },
})
