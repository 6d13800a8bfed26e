import { type BottomTabNavigationOptions } from '@react-navigation/bottom-tabs'
import { type StackNavigationOptions } from '@react-navigation/stack'
import { type TextStyle } from 'react-native'

import { lan_str } from '@/i18n'
import { BackButton, Colors, data, FittingText, Space } from '@/ui'

const LINE = '#DADADA'

const title = { fontSize: 18, color: Colors.black }
const centred = { textAlign: 'center' } as const
const bar = { backgroundColor: Colors.white, elevation: 0, shadowOpacity: 0 }
const islandBar = data.isIOSIsland && { height: 80 }

const common = {
  headerTitleAlign: 'center',
  headerTintColor: Colors.black,
  headerTitle: ({ children, style }) =>
    !!children && (
      <FittingText role="heading" numberOfLines={2} style={[style as TextStyle, centred]}>
        {children}
      </FittingText>
    ),
  // Leaves room for a text button at the header's end, in every language. A long title reaches into
  // the button's padding, but not to its text.
  headerTitleContainerStyle: { maxWidth: '56%', marginHorizontal: -Space.s },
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

/**
 * Options of the tab bar. `inset` is the padding at the bottom, which keeps the tabs above the
 * phone's home indicator or navigation buttons.
 */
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
  // Negative margins, as the tab bar adds a padding of 5 to each item, and icon and label need that
  // room.
  tabBarIconStyle: { width: 30, height: 30, marginTop: -4 },
  tabBarLabelStyle: { height: 22, marginTop: -3, fontSize: 12, lineHeight: 22 },
})
