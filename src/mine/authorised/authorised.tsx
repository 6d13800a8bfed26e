import { useCallback, useEffect, useState } from 'react'
import { FlatList, Image, StyleSheet, View } from 'react-native'

import { DateUtil } from '@/app/utils/dateUtil'
import { lan_str, measure } from '@/i18n'
import {
  closeSwipedRow,
  Colors,
  EmptyState,
  ImageRegistry,
  Page,
  Radius,
  Row,
  Space,
  SwipeRow,
  Text,
  Type,
  UI,
} from '@/ui'

import { askForName } from './nameDialog'
import { loadDevices, removeDevice, renameDevice, type OauthDevice } from './requests'

const LONGEST_NAME = 15
const ACTION_WIDTH = 76

export const shortName = (name = '') =>
  name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME)}...` : name

const momentOf = (time: number) =>
  measure(DateUtil.getyyyyMMddDate(time), ` ${DateUtil.getLocalTime(time)}`)

const askToRemove = () =>
  UI.confirm({
    title: lan_str('mine_authorized_device_cancel'),
    bodyText: lan_str('mine_authorized_device_cancel_tip'),
  })

interface DeviceRowProps {
  device: OauthDevice
  onChanged(): void
}

function DeviceRow({ device, onChanged }: DeviceRowProps) {
  const { id, name, image, deviceId, oauthTime } = device

  async function rename() {
    const wanted = await askForName()
    if (wanted && (await renameDevice(id, wanted))) onChanged()
  }
  async function remove() {
    if ((await askToRemove()) && (await removeDevice(id))) onChanged()
  }

  return (
    <SwipeRow
      name={name ?? ''}
      actions={[
        {
          label: lan_str('mine_authorized_device_name'),
          color: Colors.gray,
          width: ACTION_WIDTH,
          onPress: () => void rename(),
        },
        {
          label: lan_str('mine_authorized_device_cancel'),
          width: ACTION_WIDTH,
          onPress: () => void remove(),
        },
      ]}
    >
      <Row style={styles.row}>
        <Image
          source={image ? { uri: image } : ImageRegistry.sceneIcon.scene_icon_delete}
          style={styles.picture}
          resizeMode="contain"
        />
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={1}>
            {shortName(name)}
          </Text>
          {!!deviceId && (
            <Text style={styles.hint}>
              {lan_str('device_id')}
              {deviceId}
            </Text>
          )}
          <Text style={styles.hint}>
            {lan_str('mine_authorized_device_time')}
            {momentOf(oauthTime)}
          </Text>
        </View>
      </Row>
    </SwipeRow>
  )
}

/** The devices that may act for the user; he can rename them and send them away. */
export function AuthorisedDevicesView() {
  const [devices, setDevices] = useState<OauthDevice[]>()
  const [isOffline, setOffline] = useState(false)

  const show = useCallback((reply: Awaited<ReturnType<typeof loadDevices>>) => {
    setOffline(!reply)
    if (reply?.resultCode === 0 && reply.data) setDevices(reply.data.oauthList ?? [])
    else setDevices((before) => before ?? [])
  }, [])
  const load = () => void loadDevices().then(show)
  useEffect(() => void loadDevices().then(show), [show])

  const { deviceIcon, common } = ImageRegistry
  return (
    <Page isFixed title={lan_str('device_authorized_device')}>
      {devices && (
        <FlatList
          data={devices}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <DeviceRow device={item} onChanged={load} />}
          onScrollBeginDrag={closeSwipedRow}
          contentContainerStyle={styles.list}
          ListEmptyComponent={
            isOffline ? (
              <EmptyState picture={common.net_no_wan} text={lan_str('home_gw_status_3')} />
            ) : (
              <EmptyState
                picture={deviceIcon.icon_notDevice}
                text={lan_str('home_partition_no_device')}
              />
            )
          }
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingTop: Space.m },
  row: { paddingVertical: Space.m, backgroundColor: Colors.white },
  picture: { width: 52, height: 52, borderRadius: Radius.tile },
  texts: { flex: 1, gap: Space.xs },
  name: { ...Type.row, fontWeight: '600' },
  hint: { ...Type.small, color: Colors.threeFsColor },
})
