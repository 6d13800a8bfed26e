/*
 * Draws one row of a device list: a pressable part that hands the item back to the caller, and
 * beside it a status mark with an optional note. Name, icon, state and services come from the
 * item, while rooms and floors are read from the store and matched to the services on rendering.
 * The mark is picked in a fixed order: offline, then shared, then signal strength. The row height
 * is exported because the lists that show these rows need the same number.
 */
import { Image, Pressable, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { useAppSelector, useHouse } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, memoRow, Picture, PictureButton, Space, Text, Type, UI } from '@/ui'

import { RoomLine } from '../nameAndIcon/roomLine'
import { pictureOf } from '../pictureOf'
import { roomGroups } from '../rooms/roomGroups'

import { type DeviceListItem } from './devices'

/**
 * Serves both as the height style of the row and as `rowHeight` of the lists in deviceSearch.tsx.
 * Change the height here, not in the styles, or the lists would calculate with a different height
 * than the one drawn.
 */
export const ROW_HEIGHT = 68

const { deviceIcon } = ImageRegistry

/** Icon for each signal strength in dBm: the first entry whose minimum is reached applies. */
const bars: [weakest: number, picture: ImageSourcePropType][] = [
  [-65, deviceIcon.icon_lc_wifi_signal_4],
  [-75, deviceIcon.icon_lc_wifi_signal_3],
  [-80, deviceIcon.icon_lc_wifi_signal_2],
  [-110, deviceIcon.icon_lc_wifi_signal_1],
]

/**
 * An empty or non-numeric `rssi` parses to NaN, which fails `<= 0` and so gives no picture, as
 * does a positive value. "-78" misses -65 and -75 but reaches -80, which gives
 * icon_lc_wifi_signal_2; "-120" reaches no entry and gives undefined. The table must stay sorted
 * from strong to weak, or a weaker entry would match first.
 */
function signalPicture(rssi: string) {
  const strength = parseInt(rssi, 10)
  if (!(strength <= 0)) return undefined
  return bars.find(([weakest]) => strength >= weakest)?.[1]
}

/** Shows a toast with the name of the house that shares this device with us. */
async function showOwner(devOwner: string) {
  const data = await dataOrUndefined(
    HttpClient.get<{ devices?: { houseName?: string }[] }>(
      '/iot/v7/user/device/house/create/judge',
      { deviceIds: devOwner },
    ),
  )
  // If no device or house name comes back, or the name is empty, the toast falls back to the id in
  // `devOwner`.
  const name = data?.devices?.[0]?.houseName
  UI.Toast(lan_str('device_shared_by', { name: name || devOwner }), 1500, false, 'center')
}

function Mark({ item }: { item: DeviceListItem }) {
  const { mainGwId } = useHouse()
  const showsSignal = useAppSelector(({ userStore }) => userStore.isShowSignal)
  const { state, share, devOwner, rssi } = item
  // Checked first, so an offline device shows neither the share button nor a signal strength.
  if (state === '0') {
    return (
      <Image
        source={deviceIcon.icon_offline}
        aria-label={lan_str('smartlock_offline')}
        style={styles.mark}
      />
    )
  }
  // A shared device whose owner is the main gateway of the current house skips this button and can
  // still show its signal.
  if (share && devOwner !== mainGwId) {
    return (
      <PictureButton
        label={lan_str('device_share')}
        picture={deviceIcon.icon_device_share}
        onPress={() => void showOwner(devOwner)}
      />
    )
  }
  const signal = showsSignal ? signalPicture(rssi) : undefined
  return signal ? <Image source={signal} style={styles.mark} /> : null
}

interface DeviceRowProps {
  item: DeviceListItem
  /** Text below the status icon, such as the time when the device was added. */
  note?: string
  onPress(item: DeviceListItem): void
}

/** Row of a device: its icon, name and rooms, and a status icon: offline, shared or signal strength. */
export const DeviceRow = memoRow(function DeviceRow({ item, note, onPress }: DeviceRowProps) {
  // Two selectors that return store values as they are; one selector building `{ roomlist,
  // floorlist }` would return a new object on each call and defeat the comparison by reference.
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  // A state other than '0' and '1', such as an empty one, fades the texts without showing the
  // offline icon.
  const isOnline = item.state === '1'
  const rooms = roomGroups(item.services, { roomlist, floorlist })
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        aria-label={item.subName}
        style={({ pressed }) => [styles.main, pressed && styles.pressed]}
        onPress={() => onPress(item)}
      >
        <Picture source={pictureOf(item.icon)} style={styles.icon} resizeMode="contain" />
        <View style={[styles.texts, !isOnline && styles.faded]}>
          <Text style={styles.name} numberOfLines={1}>
            {item.subName}
          </Text>
          {rooms.length > 0 && (
            <RoomLine
              rooms={rooms}
              style={styles.line}
              unsetColor={isOnline ? Colors.orangeText : Colors.threeFsColor}
              selectable={false}
            />
          )}
        </View>
      </Pressable>
      <View style={styles.end}>
        <Mark item={item} />
        {!!note && <Text style={styles.note}>{note}</Text>}
      </View>
    </View>
  )
})

/**
 * The pressable part fills the full row height, while `end` lies outside it, so pressing the share
 * button doesn't open the device. The minimum width of `end` keeps names equally long in rows with
 * and without a mark.
 */
const styles = StyleSheet.create({
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.borderColor,
    backgroundColor: Colors.white,
  },
  main: {
    flex: 1,
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    paddingStart: Space.l,
  },
  pressed: { backgroundColor: Colors.grayBgColor },
  icon: { width: 38, height: 38 },
  texts: { flex: 1, alignItems: 'flex-start' },
  faded: { opacity: 0.5 },
  name: Type.row,
  line: { ...Type.small, marginTop: 3, color: Colors.threeFsColor },
  end: { minWidth: 52, alignItems: 'center', paddingEnd: Space.s },
  mark: { width: 20, height: 20 },
  note: { ...Type.tiny, marginTop: 2, color: Colors.threeFsColor },
})
