/*
 * Runs the secret store against a real stack navigator, since clearing depends on the navigator's
 * state events.
 */
import {
  createNavigationContainerRef,
  NavigationContainer,
  StackActions,
} from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act, render } from '@testing-library/react-native'

import { NavigationService } from '@/app/navigation'

import { heldSecrets } from './heldSecrets'

const container = createNavigationContainerRef<Record<string, undefined>>()
const Stack = createStackNavigator()

test('passwords are kept while a page of their flow is open, even below other pages', () => {
  const pages = ['MainTab', 'Ai_CameraInputWifi', 'Ai_CameraConfigWifi', 'Device_Add_Success']
  render(
    <NavigationContainer ref={container}>
      <Stack.Navigator screenOptions={{ animation: 'none' }}>
        {pages.map((name) => (
          <Stack.Screen key={name} name={name}>
            {() => null}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  )
  // Has to follow the render, which sets the ref. Without a navigator, `add` registers no listener
  // and the secrets would never be cleared.
  NavigationService.setTopLevelNavigator(container.current as never)
  const open = (name: string) => act(() => container.dispatch(StackActions.push(name)))

  // Both actions leave only MainTab of the three open pages. The second round also proves that
  // `add` starts watching again after a clear.
  for (const leave of [StackActions.popToTop(), StackActions.pop(2)]) {
    heldSecrets.add({ devicePwd: 'safe' })
    open('Ai_CameraInputWifi')
    heldSecrets.add({ wifiPwd: 'secret' })
    open('Ai_CameraConfigWifi')
    // The input page stays open below the new top page, so the secrets must survive.
    act(() => container.dispatch(StackActions.replace('Device_Add_Success')))
    expect(heldSecrets.get()).toEqual({ devicePwd: 'safe', wifiPwd: 'secret' })
    act(() => container.dispatch(leave))
    expect(heldSecrets.get()).toEqual({})
  }
})
