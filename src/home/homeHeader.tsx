import { useRef } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { NavigationService } from '@/app/navigation'
import { useAppSelector, useHouse } from '@/app/store'
import { getlayout } from '@/app/utils/layout'
import { lan_str } from '@/i18n'
import {
  Colors,
  data,
  ImageRegistry,
  PictureButton,
  Pressable,
  Text,
  Type,
  type DropMenuControl,
} from '@/ui'

import { SecurityMenu, securityModeOf } from './securityMenu'

const { home_title_icon, home_lan_tip } = ImageRegistry.homeView

/**
 * Greeting for a user without a house, with the part of the email address before the @ or the last
 * digits of the phone number.
 */
function welcomeName(user: string | undefined) {
  const suffix = !user ? '6666' : user.includes('@') ? user.split('@')[0] : user.slice(-4)
  return `${lan_str('home_welcome_message')}-${suffix}`
}

function HouseName() {
  const { mainGwId, houseName } = useHouse()
  const user = useAppSelector(({ userStore }) => userStore.userinfo.user)
  return (
    <Pressable
      role={mainGwId ? 'button' : undefined}
      disabled={!mainGwId}
      style={styles.house}
      onPress={() => NavigationService.navigate('Mine_HouseList')}
    >
      <Text role="heading" style={styles.name} numberOfLines={1}>
        {mainGwId ? houseName : welcomeName(user)}
      </Text>
      {!!mainGwId && <Image source={home_title_icon} style={styles.arrow} />}
    </Pressable>
  )
}

function SecurityButton() {
  const status = useAppSelector(({ gwStore }) => gwStore.gwSecurityStatus)
  const button = useRef<View>(null)
  const menu = useRef<DropMenuControl>(null)
  if (status === '0') return null
  const { name, icon } = securityModeOf(status)
  return (
    <>
      <Pressable
        ref={button}
        role="button"
        aria-haspopup="menu"
        style={styles.security}
        onPress={async () => menu.current?.open(await getlayout(button.current))}
      >
        <Text style={styles.mode} numberOfLines={1}>
          {lan_str(name)}
        </Text>
        <Image source={icon} style={styles.shield} />
      </Pressable>
      <SecurityMenu ref={menu} />
    </>
  )
}

/**
 * Header of the home screen: name of the house, an icon for a direct connection in the local
 * network, and the security mode.
 */
export function HomeHeader() {
  // Shows the icon only while there is a current house: the connection to the gateway of a house
  // that the user has left may still be open.
  const showLanIcon = useAppSelector(
    ({ appState, gwStore }) => appState.showLanIcon && !!gwStore.houseInfo.mainGwId,
  )
  const { top } = useSafeAreaInsets()
  return (
    <View style={[styles.header, { paddingTop: data.isIOSIsland ? 55 : top }]}>
      <HouseName />
      {showLanIcon && (
        <PictureButton
          label="LAN"
          picture={home_lan_tip}
          size={24}
          onPress={() => NavigationService.navigate('Home_LanTip')}
        />
      )}
      <SecurityButton />
    </View>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 10 },
  house: {
    flex: 1,
    minWidth: 0,
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
  },
  name: { ...Type.house, flexShrink: 1, color: Colors.dark, lineHeight: 30 },
  arrow: { width: 12, height: 12 },
  security: { height: 44, maxWidth: '45%', flexDirection: 'row', alignItems: 'center', gap: 8 },
  mode: { ...Type.body, flexShrink: 1, color: Colors.threeFsColor },
  shield: { width: 34, height: 34 },
})
