import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { store, type SevMap, type SvcRecord } from '@/app/store'
import { AppRunTime } from '@/app/utils/appRunTime'

import { DeviceListView } from './deviceMain'

const Stack = createStackNavigator()

test('the list is loading while the gateway has only reported the attributes of its devices', async () => {
  const report = (lamp: Partial<SvcRecord>) =>
    store.dispatch({ type: 'REQ_DEVLIST', sevlist: { lamp_1: lamp } as SevMap })
  const lamp = { devId: 'lamp', ep: 1, attrId1: '1' }
  AppRunTime.loadedGwId = 'G'
  report(lamp)
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Device_Main" component={DeviceListView as never} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  )
  expect(await screen.findByText('Loading...')).toBeTruthy()
  act(() => void report({ ...lamp, svcId: '1', devName: 'Lamp', category: 3 }))
  expect(await screen.findByText('1 devices in total')).toBeTruthy()
  expect(screen.queryByText('Loading...')).toBeNull()
})
