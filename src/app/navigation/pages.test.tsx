import {
  CommonActions,
  createNavigationContainerRef,
  NavigationContainer,
  StackActions,
} from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'

import { lan_str } from '@/i18n'
import { OverlayHost } from '@/ui'

import { confirmDiscardEdits, leaveWithoutPrompt, useLeaveGuard } from './leaveGuard'
import { useResult } from './result'
import { useWhenOnTop } from './useIfOnTop'
import { useReplacing } from './useReplacing'

const container = createNavigationContainerRef<Record<string, object | undefined>>()
const Stack = createStackNavigator()
const taken = jest.fn()
const whenOnTop = jest.fn()
const replace = jest.fn()

function Editor({ route }: { route: { params?: { picked?: string } } }) {
  useLeaveGuard(true)
  whenOnTop.mockImplementation(useWhenOnTop())
  replace.mockImplementation(useReplacing())
  useResult(route, 'picked', taken)
  return null
}

const top = () => container.getCurrentRoute()?.name
const settle = () => act(() => jest.runAllTimers())
async function choose(key: 'smart_give_up_saving' | 'smart_continue_editing') {
  fireEvent.press(screen.getByText(lan_str(key)))
  settle()
}

beforeEach(() => {
  jest.useFakeTimers()
  render(
    <OverlayHost>
      <NavigationContainer ref={container}>
        <Stack.Navigator screenOptions={{ animation: 'none' }}>
          <Stack.Screen name="List">{() => <Text>list</Text>}</Stack.Screen>
          <Stack.Screen name="Editor" component={Editor as () => null} />
          <Stack.Screen name="Picker">{() => null}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </OverlayHost>,
  )
  act(() => container.navigate('Editor'))
})
afterEach(() => jest.useRealTimers())

test('a page with unsaved edits is left only as the user says', async () => {
  act(() => container.goBack())
  settle()
  await choose('smart_continue_editing')
  expect(top()).toBe('Editor')

  act(() => container.goBack())
  settle()
  await choose('smart_give_up_saving')
  expect(top()).toBe('List')
})

test('what no edit outlives waits for the user’s word while there are edits', async () => {
  const enterOtherHouse = jest.fn()
  act(() => container.navigate('Picker'))
  for (const choice of ['smart_continue_editing', 'smart_give_up_saving'] as const) {
    expect(enterOtherHouse).not.toHaveBeenCalled()
    act(() => confirmDiscardEdits(enterOtherHouse))
    settle()
    await choose(choice)
  }
  expect(enterOtherHouse).toHaveBeenCalledTimes(1)

  act(() => leaveWithoutPrompt(() => container.dispatch(StackActions.popToTop())))
  confirmDiscardEdits(enterOtherHouse)
  expect(enterOtherHouse).toHaveBeenCalledTimes(2)
})

test('a save that ends while the question stands closes the page alone, and the question', () => {
  act(() => container.dispatch(StackActions.push('Picker')))
  act(() => container.dispatch(StackActions.push('Editor')))
  act(() => container.goBack())
  settle()
  act(() => leaveWithoutPrompt(() => container.goBack()))
  settle()
  expect(top()).toBe('Picker')
  expect(screen.queryByText(lan_str('smart_give_up_saving'))).toBeNull()
})

test('a page that was covered while it saved leaves once it is in front again', () => {
  act(() => container.navigate('Picker'))
  act(() => whenOnTop(() => leaveWithoutPrompt(() => container.goBack())))
  expect(top()).toBe('Picker')
  act(() => container.goBack())
  expect(top()).toBe('List')
})

test('a page replaces itself, and not what covers it', () => {
  act(() => container.navigate('Picker'))
  act(() => leaveWithoutPrompt(() => replace('List')))
  expect(container.getRootState()!.routes.map(({ name }) => name)).toEqual([
    'List',
    'List',
    'Picker',
  ])
})

test('nobody is asked after a save, nor when the app begins anew', () => {
  act(() => container.dispatch(StackActions.push('Editor')))
  act(() => leaveWithoutPrompt(() => container.dispatch(StackActions.popToTop())))
  expect(top()).toBe('List')

  act(() => container.navigate('Editor'))
  act(() => container.dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'List' }] })))
  expect(top()).toBe('List')
})

test('each result of a page is taken once, also the same one again', () => {
  for (const times of [1, 2]) {
    act(() => container.navigate('Picker'))
    act(() => container.navigate('Editor', { picked: 'lamp' }, { pop: true, merge: true }))
    expect(taken.mock.calls).toEqual(Array(times).fill(['lamp']))
  }
})
