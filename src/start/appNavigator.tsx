import {
  createBottomTabNavigator,
  type BottomTabNavigationOptions,
} from '@react-navigation/bottom-tabs'
import { DefaultTheme, NavigationContainer } from '@react-navigation/native'
import {
  CardStyleInterpolators,
  createStackNavigator,
  type StackCardStyleInterpolator,
  type StackNavigationOptions,
} from '@react-navigation/stack'
import { type ComponentType } from 'react'
import { Image } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { isRTL, lan_str, type TextKey } from '@/i18n'
import { Colors, ImageRegistry, Screen as EmptyScreen } from '@/ui'

import { AuthLoadingView } from './authLoading'

import { accountHeader, mainHeader, tabBar, tabHeader } from './headers'
import { NavigationService } from '@/app/navigation/navigationService'
import { routes as known, tabs, type Tab } from '@/app/navigation/routeNames'
import { type Route } from '@/app/navigation/screens'
import { screens } from './screens'
import { useBrowserBack } from './useBrowserBack'

const Root = createStackNavigator()
const AccountStack = createStackNavigator()
const MainStack = createStackNavigator()
const Tabs = createBottomTabNavigator()

const isTab = ({ name }: Route) => (tabs as readonly string[]).includes(name)
const isAccount = ({ name }: Route) =>
  name !== 'Mine_Disclaimer' && (known.account as readonly string[]).includes(name)

NavigationService.setOpenable([...screens.map(({ name }) => name), ...tabs])

const tabLooks: Record<Tab, { label: TextKey; icon: 'home' | 'device' | 'smart' | 'mine' }> = {
  HomeView: { label: 'bottom_home', icon: 'home' },
  Device_Main: { label: 'bottom_device', icon: 'device' },
  Smart_Main: { label: 'bottom_smart', icon: 'smart' },
  Mine: { label: 'bottom_mine', icon: 'mine' },
}

/** A tab whose area has no screen yet shows its header alone. */
const HeaderOnly = () => <EmptyScreen />

function MainTab() {
  const { bottom } = useSafeAreaInsets()
  return (
    <Tabs.Navigator backBehavior="none" screenOptions={{ ...tabHeader, ...tabBar(bottom) }}>
      {tabs.map((name) => {
        const { label, icon } = tabLooks[name]
        const screen = screens.find((one) => one.name === name)
        return (
          <Tabs.Screen
            key={name}
            name={name}
            getComponent={(screen?.getComponent ?? (() => HeaderOnly)) as () => ComponentType}
            options={{
              title: lan_str(label),
              tabBarButtonTestID: `tab_${icon}`,
              tabBarIcon: ({ focused }) => (
                <Image
                  source={ImageRegistry.customize[focused ? (`${icon}_sl` as const) : icon]}
                  style={{ width: 30, height: 30 }}
                />
              ),
              ...(screen?.options as BottomTabNavigationOptions | undefined),
            }}
          />
        )
      })}
    </Tabs.Navigator>
  )
}

const fade: StackCardStyleInterpolator = ({ current }) => ({
  cardStyle: { opacity: current.progress },
})

/** Cards without a background of their own: the screen below shows through them, darkened. */
const seeThrough = ['DevCtlModal', 'Home_RoomTileEdit', 'Member_Picture_Show']

const fadesIn = (name: string, params?: { viewType?: string }) =>
  seeThrough.includes(name) && (name !== 'DevCtlModal' || params?.viewType === 'home')

/** A card is as high as its stack in a browser too, so that what doesn't fit in it scrolls. */
const card = { flex: 1 }

interface Card {
  route: { name: string; params?: object }
}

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

const registered = (stack: typeof MainStack, list: Route[]) =>
  list.map(({ name, getComponent, options }) => (
    <stack.Screen
      key={name}
      name={name}
      getComponent={getComponent as () => ComponentType}
      options={options}
    />
  ))

const Main = () => (
  <MainStack.Navigator screenOptions={mainCards}>
    <MainStack.Screen name="MainTab" component={MainTab} options={{ headerShown: false }} />
    {registered(
      MainStack,
      screens.filter((screen) => !isAccount(screen) && !isTab(screen)),
    )}
  </MainStack.Navigator>
)

const Login = () => (
  <AccountStack.Navigator
    screenOptions={{
      ...accountHeader,
      animation: 'slide_from_right',
      gestureEnabled: false,
      cardStyle: card,
    }}
  >
    {registered(AccountStack, screens.filter(isAccount))}
  </AccountStack.Navigator>
)

const font = (fontWeight: '400' | '500' | '600' | '700') => ({ fontFamily: 'System', fontWeight })

const theme = {
  ...DefaultTheme,
  fonts: { regular: font('400'), medium: font('500'), bold: font('600'), heavy: font('700') },
  colors: { ...DefaultTheme.colors, primary: Colors.green, background: Colors.white },
}

const setContainer = NavigationService.setTopLevelNavigator

/** Three branches, one shown at a time: the start, the account screens and the home. */
export function AppNavigator() {
  useBrowserBack()
  return (
    <NavigationContainer
      ref={setContainer}
      theme={theme}
      direction={isRTL ? 'rtl' : 'ltr'}
      documentTitle={{ formatter: () => lan_str('app_name') }}
    >
      <Root.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
        <Root.Screen name="AuthLoading" component={AuthLoadingView} />
        <Root.Screen name="Main" component={Main} />
        <Root.Screen name="Login" component={Login} />
      </Root.Navigator>
    </NavigationContainer>
  )
}
