import { type BottomTabNavigationOptions } from '@react-navigation/bottom-tabs'
import { type StackNavigationOptions } from '@react-navigation/stack'
import { Image, Pressable, StyleSheet } from 'react-native'

import { isRTL, lan_str } from '@/i18n'
import { Colors, data, ImageRegistry } from '@/ui'

const LINE = '#DADADA'

/** Closes the screen that it stands on. */
export const BackButton = ({ onPress }: { onPress?(): void }) => (
  <Pressable
    role="button"
    aria-label={lan_str('device_return')}
    style={styles.back}
    onPress={onPress}
  >
    <Image
      source={ImageRegistry.common.common_nav_back_black}
      style={[styles.arrow, isRTL && styles.mirrored]}
      resizeMode="contain"
    />
  </Pressable>
)

const title = { fontSize: 18, color: Colors.black }
const bar = { backgroundColor: Colors.white, elevation: 0, shadowOpacity: 0 }
const islandBar = data.isIOSIsland && { height: 80 }

const common = {
  headerTitleAlign: 'center',
  headerTintColor: Colors.black,
  headerTitleAllowFontScaling: false,
  ...(data.isIOSIsland && { headerStatusBarHeight: 55 }),
} satisfies StackNavigationOptions

const withBack: StackNavigationOptions = {
  ...common,
  headerLeft: ({ canGoBack, onPress }) => (canGoBack ? <BackButton onPress={onPress} /> : null),
}

export const accountHeader: StackNavigationOptions = {
  ...withBack,
  title: '',
  headerStyle: [bar, islandBar, { borderBottomWidth: 0 }],
  headerTitleStyle: { ...title, fontWeight: '500' },
}

export const mainHeader: StackNavigationOptions = {
  ...withBack,
  title: lan_str('bottom_mine'),
  headerStyle: [bar, islandBar, { borderBottomWidth: 0.5, borderBottomColor: LINE }],
  headerTitleStyle: { ...title, fontWeight: 'bold' },
}

export const tabHeader: BottomTabNavigationOptions = {
  headerTitleAlign: 'center',
  headerTitleAllowFontScaling: false,
  headerStyle: { ...bar, borderBottomWidth: 0 },
  headerTitleStyle: { ...title, fontWeight: '500' },
}

/** Keeps its items above the phone's home indicator or its buttons. */
export const tabBar = (inset: number): BottomTabNavigationOptions => ({
  tabBarActiveTintColor: Colors.green,
  tabBarInactiveTintColor: '#4A4A4A',
  tabBarAllowFontScaling: false,
  tabBarLabelPosition: 'below-icon',
  tabBarStyle: {
    height: 55 + (data.isIOSIsland ? 30 : inset),
    paddingBottom: data.isIOSIsland ? 30 : inset,
    backgroundColor: Colors.white,
    borderTopWidth: 0.5,
    borderTopColor: LINE,
    elevation: 0,
  },
  // The toolkit keeps 5 free around an item, which the icon and the label need.
  tabBarIconStyle: { width: 30, height: 30, marginTop: -4 },
  tabBarLabelStyle: { height: 22, marginTop: -3, fontSize: 12, lineHeight: 22 },
})

const styles = StyleSheet.create({
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 13, height: 18 },
  mirrored: { transform: [{ scaleX: -1 }] },
})
