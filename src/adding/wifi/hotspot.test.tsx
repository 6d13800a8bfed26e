/*
 * Plays a user who presses the automatic connection, joins the hotspot and goes on while the
 * library's reply is still pending. The mocked `useWifiName` and `autoConnectWifi` let the test
 * decide when the phone joins and when the reply comes. Both replies must then be ignored: the
 * user can go back to the hotspot page, and no failure is shown.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'

import { lan_str } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import { UI } from '@/ui'

import { HotspotView } from './hotspot'

/**
 * The name has to begin with "mock", as Jest lets a hoisted mock factory use only such outer
 * variables.
 */
let mockJoin: (wifi: string) => void
jest.mock('./useWifiName', () => ({
  useWifiName: (onName: typeof mockJoin) => void (mockJoin = onName),
}))

const container = createNavigationContainerRef<Record<string, undefined>>()
const Stack = createStackNavigator()
const camera = { deviceId: 'KX1', deviceType: 'KX63', deviceName: 'Camera' }

test.each(['succes', 'error'])(
  'a user who goes on before the connection is confirmed can come back (late status: %s)',
  async (status) => {
    // Set once the page calls `autoConnectWifi`, so the reply stays pending until the test calls
    // it.
    let confirm = () => {}
    jest
      .spyOn(TovikSDKManager, 'autoConnectWifi')
      .mockImplementation((_, __, callback) => (confirm = () => callback(null, { status })))
    const toast = jest.spyOn(UI, 'Toast').mockImplementation(() => undefined)
    render(
      <NavigationContainer ref={container}>
        <Stack.Navigator screenOptions={{ animation: 'none' }}>
          <Stack.Screen
            name="LC_Device_Add_SoftApView"
            component={HotspotView as never}
            initialParams={camera}
          />
          <Stack.Screen name="LC_Device_Wifi_Selected">{() => null}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>,
    )
    const page = () => container.getCurrentRoute()?.name
    fireEvent.press(screen.getByText(lan_str('kx63_auto_connect')))
    act(() => mockJoin('DAP-KX1'))
    fireEvent.press(screen.getByText(lan_str('device_add_gwq47_connected')))
    expect(page()).toBe('LC_Device_Wifi_Selected')
    // The async `act` also lets the code after the `await` in `connect` run before the checks.
    await act(async () => confirm())
    act(() => container.goBack())
    expect(page()).toBe('LC_Device_Add_SoftApView')
    expect(toast).not.toHaveBeenCalled()
  },
)
