import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import {
  ActivityIndicator,
  Image,
  Pressable,
  StyleSheet,
  View,
  type ImageSourcePropType,
} from 'react-native'

import { askHouse, houseCmd } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { useAppSelector } from '@/app/store'
import { type Layout } from '@/app/utils/layout'
import { lan_str, type TextKey } from '@/i18n'
import {
  Colors,
  DirectionSlideModal,
  ImageRegistry,
  Radius,
  Shadow,
  Text,
  Type,
  UI,
  type ModalControl,
} from '@/ui'

interface Mode {
  value: string
  name: TextKey
  icon: ImageSourcePropType
}

const { icon_gw_leave_armed, icon_gw_home_armed, icon_gw_disarm } = ImageRegistry.customize

const modes: Mode[] = [
  { value: '2', name: 'home_security_go_out_armed_2', icon: icon_gw_leave_armed },
  { value: '3', name: 'home_security_at_home_armed_2', icon: icon_gw_home_armed },
  { value: '1', name: 'home_security_disarm', icon: icon_gw_disarm },
]

/** Any status that the app doesn't know is one of the armed ones. */
export const securityModeOf = (status: string) =>
  modes.find(({ value }) => value === status) ?? modes[1]!

const NOTHING_SET = -10055

export interface SecurityMenuControl {
  /** Drops down from the button that was measured. */
  open(button: Layout): void
}

/** Arms and disarms the house. The header shows the new mode once the gateway reports it. */
export function SecurityMenu({ ref }: { ref: Ref<SecurityMenuControl> }) {
  const status = useAppSelector(({ gwStore }) => gwStore.gwSecurityStatus)
  const menu = useRef<ModalControl>(null)
  const [top, setTop] = useState(0)
  const [asked, setAsked] = useState<string>()

  useImperativeHandle(ref, () => ({
    open({ pageY, height }) {
      setTop(pageY + height)
      menu.current?.open()
    },
  }))

  async function choose(value: string) {
    setAsked(value)
    const [{ status: answer }] = await askHouse(houseCmd('56', value))
    setAsked(undefined)
    if (answer === 0 || answer === NOTHING_SET) menu.current?.close()
    if (answer === NOTHING_SET) UI.Toast(lan_str('home_security_is_empty'), 2000, false, 'center')
  }

  return (
    <DirectionSlideModal
      ref={menu}
      offsetY={top}
      backdropColor={Colors.clear}
      cancelable
      containerStyle={styles.place}
    >
      <View style={styles.box}>
        {modes.map(({ value, name, icon }) => (
          <Pressable
            key={value}
            role="menuitem"
            aria-label={lan_str(name)}
            aria-current={value === status || undefined}
            disabled={!!asked}
            style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
            onPress={() => void choose(value)}
          >
            <Image source={icon} style={styles.icon} />
            <Text style={styles.name} numberOfLines={1}>
              {lan_str(name)}
            </Text>
            {asked === value ? (
              <ActivityIndicator size="small" color={Colors.green} />
            ) : (
              value === status && <View style={styles.dot} />
            )}
          </Pressable>
        ))}
        <Pressable
          role="menuitem"
          style={({ pressed }) => [styles.entry, styles.settings, pressed && styles.pressed]}
          onPress={() => {
            menu.current?.close()
            NavigationService.navigate('Security_Set', { securityType: '1' })
          }}
        >
          <Text style={[styles.name, styles.settingsText]} numberOfLines={1}>
            {lan_str('message_set')}
          </Text>
        </Pressable>
      </View>
    </DirectionSlideModal>
  )
}

const styles = StyleSheet.create({
  // As wide as the screen, so that the menu stands at its end; the room around is for its shadow.
  place: {
    width: '100%',
    alignItems: 'flex-end',
    paddingHorizontal: 10,
    paddingBottom: 24,
    pointerEvents: 'box-none',
  },
  box: {
    minWidth: 190,
    maxWidth: 280,
    paddingVertical: 6,
    borderRadius: Radius.card,
    backgroundColor: Colors.white,
    ...Shadow.menu,
  },
  entry: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
  },
  pressed: { backgroundColor: Colors.grayBgColor },
  icon: { width: 32, height: 32 },
  name: { ...Type.row, flex: 1 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: Colors.green },
  settings: {
    height: 48,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.borderColor,
  },
  settingsText: { color: Colors.greenText, textAlign: 'center' },
})
