/*
 * Runs the ringing page in a stack navigator with the app's store and checks which pages stay open
 * as doors ring, calls are answered and time passes. The native bridge is mocked: its ringing
 * function records its calls, and its listeners are kept so that a test can report a call answered
 * elsewhere. Fake timers drive both the timeouts and the clock. Most checks read the navigation
 * state, because several ringing pages can be open at once.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { AppState, Platform, type AppStateStatus } from 'react-native'
import { Provider } from 'react-redux'

import { sevKey, store } from '@/app/store'
import { lan_str } from '@/i18n'
import { TovikSDKManager, type MessageRecord } from '@/platform/bridge'
import { Frame, OverlayHost, UI } from '@/ui'

import { routes } from '../routes'

import { RingingPage } from './ringingPage'

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with "mock".
 */
const mockListeners = new Set<(call: { result: string }) => void>()
jest.mock('@/platform/bridge', () => ({
  TovikSDKManager: { useTelphoneRing: jest.fn(), dev_svcCmdsRequest: async () => ({ info: [] }) },
  TovikSDKEmitter: {
    addListener(event: string, listener: never) {
      if (event === 'cameraVideoCall') mockListeners.add(listener)
      return { remove: () => mockListeners.delete(listener) }
    },
  },
}))

type Params = { data: MessageRecord; svcId: string }
const Stack = createStackNavigator<Record<string, object | undefined>>()
const container = createNavigationContainerRef<Record<string, object | undefined>>()
/**
 * Uses the `getId` of the app's route table, as it decides whether a ring opens a new page or
 * returns to the one of that device.
 */
const getId = routes.find(({ name }) => name === 'Device_CameraDoorBellView')!.getId as never

const doors = ['Gate', 'Bell', 'Barn']

/**
 * Each call creates a new `data` object, which is what restarts the timeout if the page of that
 * device is already open.
 */
const ring = (deviceId: string) => {
  const params: Params = { data: { deviceId, epNum: '1' } as MessageRecord, svcId: '88' }
  act(() => container.navigate('Device_CameraDoorBellView', params))
}
const wait = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000))
/**
 * Pages behind the front one render their buttons too, so the last match is the one on top.
 * Waiting zero seconds runs the timers that are already due.
 */
const press = (key: 'device_lock_answer' | 'device_lock_hang_up') => {
  fireEvent.press(screen.getAllByRole('button', { name: lan_str(key) }).at(-1)!)
  wait(0)
}
const answerElsewhere = (result: string) =>
  act(() => [...mockListeners].forEach((listener) => listener({ result })))

/**
 * Pages that are open above the home screen: "Gate" is the page for a ring at that door, "call
 * Gate" the page for a call with it.
 */
const openPages = () =>
  container
    .getRootState()!
    .routes.slice(1)
    .map(({ params }) => {
      // A ringing page carries its device in `data`, a call page in `devId`.
      const { data, devId } = params as Partial<Params> & { devId?: string }
      return data?.deviceId ?? `call ${devId}`
    })

// The fake timers must be installed before a page starts its timeout, or `wait` wouldn't move it.
beforeEach(() => {
  jest.useFakeTimers()
  // The doors must be in the store: a page tells by it whether an answered call belongs to another
  // door, and closes when its own device disappears from it.
  const sevlist = Object.fromEntries(
    doors.map((devId) => [sevKey(devId, 1), { devId, ep: 1, svcId: '88', devName: devId }]),
  )
  store.dispatch({ type: 'REQ_DEVLIST', sevlist } as never)
  render(
    <Provider store={store}>
      <Frame>
        <OverlayHost>
          <NavigationContainer ref={container}>
            <Stack.Navigator screenOptions={{ animation: 'none', headerShown: false }}>
              <Stack.Screen name="Home">{() => null}</Stack.Screen>
              <Stack.Screen name="DevCtlModal">{() => null}</Stack.Screen>
              <Stack.Screen
                name="Device_CameraDoorBellView"
                component={RingingPage as never}
                getId={getId}
              />
            </Stack.Navigator>
          </NavigationContainer>
        </OverlayHost>
      </Frame>
    </Provider>,
  )
})
afterEach(() => jest.useRealTimers())

// The rings start at 0, 10 and 20 seconds. The loop ends at 30 seconds, when Gate times out; Bell
// follows at 40 and Barn at 50.
test('each ring ends after its own timeout', () => {
  for (const door of doors) {
    ring(door)
    wait(10)
  }
  expect(openPages()).toEqual(['Bell', 'Barn'])
  wait(10)
  expect(openPages()).toEqual(['Barn'])
  wait(10)
  expect(openPages()).toEqual([])
})

test('Android doesn’t ring in the background, where timers are suspended', () => {
  const system = jest.replaceProperty(Platform, 'OS', 'android')
  const rings = jest.mocked(TovikSDKManager.useTelphoneRing)
  // Sets the state before calling the listeners, because the hook reads `AppState.currentState`
  // when it is notified.
  const setAppState = (state: AppStateStatus) => {
    AppState.currentState = state
    const { calls } = jest.mocked(AppState.addEventListener).mock
    act(() => calls.forEach(([, listener]) => listener(state)))
  }
  ring('Gate')
  setAppState('background')
  expect(rings).toHaveBeenLastCalledWith(false)
  ring('Bell')
  expect(rings).toHaveBeenLastCalledWith(false)
  setAppState('active')
  expect(rings).toHaveBeenLastCalledWith(true)

  setAppState('background')
  // Moves the clock by an hour without running any timers, as if they had been suspended. On
  // return, the page compares the clock with its end time and closes.
  jest.setSystemTime(Date.now() + 3_600_000)
  setAppState('active')
  expect(rings).toHaveBeenLastCalledWith(false)
  expect(openPages()).toEqual([])
  system.restore()
})

test('a call continues while other doors ring, are answered on another phone or time out', () => {
  doors.forEach(ring)
  press('device_lock_answer')
  expect(openPages()).toEqual(['Gate', 'Bell', 'call Barn'])
  // The event names Gate, which is a listed device, so the page for Bell knows that the call isn't
  // its own and stays open.
  answerElsewhere('Gate')
  expect(openPages()).toEqual(['Bell', 'call Barn'])
  wait(31)
  expect(openPages()).toEqual(['call Barn'])
})

test('a dialog that opens during a ring lies below it, and is cancelled when the call is accepted', async () => {
  ring('Gate')
  const answered = jest.fn()
  act(() => {
    new UI.TopDialog({ title: 'Ben wants to join' }).open()
    void UI.confirm({ title: 'Is it right?' }).then(answered)
  })
  press('device_lock_answer')
  expect(openPages()).toEqual(['call Gate'])
  // `closeModals` cancels the confirmation, whose promise then resolves with undefined, whereas
  // the `TopDialog` survives it.
  await act(async () => jest.advanceTimersByTime(2000))
  expect(answered).toHaveBeenCalledWith(undefined)
  expect(screen.queryByText('Is it right?')).toBeNull()
  screen.getByText('Ben wants to join')
})

test('a ring ends when its device is removed from the house', () => {
  ring('Gate')
  ring('Bell')
  // Copies the device list without Gate, so only the page for Gate sees its device disappear.
  const { [sevKey('Gate', 1)]: _, ...sevlist } = store.getState().devStore.sevmap
  act(() => void store.dispatch({ type: 'REQ_DEVLIST', sevlist }))
  expect(openPages()).toEqual(['Bell'])
})

// Gate's second ring, at 20 seconds, brings its page forward instead of adding another. Bell still
// counts from its own start, so it ends at 30 seconds, within the last wait of 11.
test('declining a call leaves earlier rings open, and a door that rings again comes to the front', () => {
  ring('Gate')
  ring('Bell')
  wait(20)
  ring('Gate')
  expect(openPages()).toEqual(['Bell', 'Gate'])
  press('device_lock_hang_up')
  expect(openPages()).toEqual(['Bell'])
  wait(11)
  expect(openPages()).toEqual([])
})
