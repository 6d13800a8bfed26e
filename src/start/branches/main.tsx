/*
 * Builds the navigation of a signed-in user from the shared list of screens. Screens named in
 * `tabs` go into a tab navigator, which is itself one card of the root stack, `MainTab`. The
 * others become cards of that stack, so they cover the tab bar. Look and animation of a card
 * follow from its route's name and params.
 */
import {
  createBottomTabNavigator,
  type BottomTabNavigationOptions,
} from '@react-navigation/bottom-tabs'
import {
  CardStyleInterpolators,
  createStackNavigator,
  type StackCardStyleInterpolator,
  type StackNavigationOptions,
} from '@react-navigation/stack'
import { type ComponentType } from 'react'
import { Image } from 'react-native'
import { useReducedMotion } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { tabs, type Tab } from '@/app/navigation/routeNames'
import { type Route } from '@/app/navigation/screens'
import { startPasscodeCleanup } from '@/device'
import { lan_str, type TextKey } from '@/i18n'
import { ImageRegistry } from '@/ui'

import { card, cardsOf } from './cards'
import { mainHeader, tabBar, tabHeader } from './headers'
import { screens } from './screens'

const Stack = createStackNavigator()
const Tabs = createBottomTabNavigator()

const isTab = ({ name }: Route) => (tabs as readonly string[]).includes(name)

const tabLooks: Record<Tab, { label: TextKey; icon: 'home' | 'device' | 'smart' | 'mine' }> = {
  HomeView: { label: 'bottom_home', icon: 'home' },
  Device_Main: { label: 'bottom_device', icon: 'device' },
  Smart_Main: { label: 'bottom_smart', icon: 'smart' },
  Mine: { label: 'bottom_mine', icon: 'mine' },
}

function MainTab() {
  const { bottom } = useSafeAreaInsets()
  return (
    <Tabs.Navigator backBehavior="none" screenOptions={{ ...tabHeader, ...tabBar(bottom) }}>
      {tabs.map((name) => {
        const { label, icon } = tabLooks[name]
        // Throws for a tab that has no route in `screens`, as `find` then returns undefined.
        const { getComponent, options } = screens.find((one) => one.name === name)!
        return (
          <Tabs.Screen
            key={name}
            name={name}
            getComponent={getComponent as () => ComponentType}
            options={{
              title: lan_str(label),
              tabBarButtonTestID: `tab_${icon}`,
              // A focused `home` tab takes the picture `home_sl`. The route's own options follow
              // and can replace this icon.
              tabBarIcon: ({ focused }) => (
                <Image
                  source={ImageRegistry.customize[focused ? (`${icon}_sl` as const) : icon]}
                  style={{ width: 30, height: 30 }}
                />
              ),
              ...(options as BottomTabNavigationOptions | undefined),
            }}
          />
        )
      })}
    </Tabs.Navigator>
  )
}

/**
 * Progress runs from 0 to 1 as a card opens, so the dark background fades in together with the
 * content.
 */
const fade: StackCardStyleInterpolator = ({ current }) => ({
  cardStyle: { opacity: current.progress },
})

/** Screens on transparent cards: the screen below stays visible, but darkened. */
const seeThrough = ['DevCtlModal', 'Home_RoomTileEdit', 'Member_Picture_Show']

/**
 * `DevCtlModal` slides in unless its `viewType` is 'home', though its card is see-through either
 * way.
 */
const fadesIn = (name: string, params?: { viewType?: string }) =>
  seeThrough.includes(name) && (name !== 'DevCtlModal' || params?.viewType === 'home')

interface Card {
  route: { name: string; params?: object }
}

/**
 * The see-through options must follow the defaults, so that their `cardStyle` replaces the plain
 * one.
 */
const mainCards = ({ route }: Card): StackNavigationOptions => ({
  ...mainHeader,
  animation: 'slide_from_right',
  cardOverlayEnabled: true,
  cardStyle: card,
  ...(seeThrough.includes(route.name) && {
    headerShown: false,
    presentation: 'transparentModal',
    cardStyle: [card, { backgroundColor: 'rgba(0,0,0,0.55)' }],
  }),
  cardStyleInterpolator: fadesIn(route.name, route.params)
    ? fade
    : CardStyleInterpolators.forHorizontalIOS,
})

// Runs once, when this module loads, not on each render.
startPasscodeCleanup()

/** Root stack of a signed-in user: the tabs, and all screens on top of them. */
export function Branch() {
  const isStill = useReducedMotion()
  // 'none' is spread last, so that it replaces the slide set by `mainCards`.
  return (
    <Stack.Navigator
      screenOptions={(shown) => ({ ...mainCards(shown), ...(isStill && { animation: 'none' }) })}
    >
      <Stack.Screen name="MainTab" component={MainTab} options={{ headerShown: false }} />
      {cardsOf(
        Stack,
        screens.filter((screen) => !isTab(screen)),
      )}
    </Stack.Navigator>
  )
}
