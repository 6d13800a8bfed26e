/*
 * Draws a house as a card: a head that acts as a radio button, a row for each gateway and a foot
 * with the creation date. The card holds no state and changes nothing itself. A press on the head
 * calls `onSwitch`, and the link in the foot, present only for the current house, calls `onSee`.
 * The new state comes back through `house` and `isCurrent`.
 */
import { Image, StyleSheet, View } from 'react-native'

import { type CloudHouse } from '@/app/sign-in/loginProcess'
import { DateUtil } from '@/app/utils/dateUtil'
import { captioned, dayText, lan_str } from '@/i18n'
import { Colors, Height, ImageRegistry, Pressable, Radius, Space, Text, Type } from '@/ui'

import { GatewayRow } from './gatewayRow'

interface HouseCardProps {
  house: CloudHouse
  /**
   * Taken from the house id in the store, while the radio mark follows `houseStatus` of the loaded
   * entry. The list rewrites `houseStatus` when the id in the store changes, to keep the two in
   * step.
   */
  isCurrent: boolean
  onSwitch(): void
  /** Opens the sheet with details and actions for the current house. */
  onSee(): void
}

/** Card for a house with its gateways. */
export function HouseCard({ house, isCurrent, onSwitch, onSee }: HouseCardProps) {
  // The default replaces only undefined, not null. The house list drops entries without `devices`
  // before it renders any cards.
  const { houseName, houseRole, houseStatus, createTime, devices = [] } = house
  // `createTime` is in seconds: 1700000000 becomes 1700000000000 ms. Without it the date stays
  // empty, instead of showing a day in 1970.
  const created = createTime ? dayText(DateUtil.getyyyyMMddDate(Number(createTime) * 1000)) : ''
  // The status may be a number or text, so 1 and '1' both count. A house in use can't be pressed,
  // so it is never switched to again.
  const isInUse = Number(houseStatus) === 1
  // Looks at the first gateway only. Without gateways this compares 'undefined' with '1' and gives
  // false. It only greys the link in the foot, which can still be pressed.
  const isOnline = String(devices[0]?.deviceState) === '1'
  const { common_list_selected, common_list_unselected } = ImageRegistry.common
  return (
    <View style={styles.card}>
      <Pressable
        role="radio"
        aria-checked={isInUse}
        aria-label={houseName}
        disabled={isInUse}
        style={({ pressed }) => [styles.head, pressed && styles.pressed]}
        onPress={onSwitch}
      >
        <Text style={styles.name} numberOfLines={1}>
          {houseName}
        </Text>
        {String(houseRole) === '0' && (
          <Text style={styles.role}>{lan_str('house_administrator')}</Text>
        )}
        <View style={styles.rest} />
        <Image
          source={isInUse ? common_list_selected : common_list_unselected}
          style={styles.mark}
        />
      </Pressable>
      {devices.map(({ deviceId, deviceName, subType, deviceState }) => (
        <GatewayRow
          key={deviceId}
          deviceId={deviceId}
          name={deviceName}
          devType={subType}
          isOnline={String(deviceState) === '1'}
        />
      ))}
      <View style={styles.foot}>
        <Text style={styles.date}>{captioned('house_creation_date', created)}</Text>
        {isCurrent && (
          <Pressable role="button" style={styles.see} onPress={onSee}>
            <Text style={[styles.seeText, !isOnline && styles.offline]}>
              {lan_str('room_manage_see')}
            </Text>
          </Pressable>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: Space.m,
    marginBottom: Space.m,
    borderRadius: Radius.card,
    backgroundColor: Colors.white,
    overflow: 'hidden',
  },
  head: {
    minHeight: Height.row,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    paddingHorizontal: Space.l,
  },
  pressed: { backgroundColor: Colors.grayBgColor },
  name: { ...Type.section, flexShrink: 1 },
  role: {
    ...Type.tiny,
    borderRadius: Space.xs,
    paddingHorizontal: Space.xs + 2,
    paddingVertical: 2,
    color: Colors.greenText,
    backgroundColor: '#DDF6EC',
  },
  rest: { flex: 1 },
  mark: { width: 22, height: 22 },
  foot: {
    minHeight: Height.touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Space.l,
  },
  date: { ...Type.small, color: Colors.threeFsColor },
  see: { minWidth: Height.touch, minHeight: Height.touch, justifyContent: 'center' },
  seeText: { ...Type.body, color: Colors.greenText, textAlign: 'right' },
  offline: { color: Colors.threeFsColor },
})
