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
const onResult = jest.fn()
const whenOnTop = jest.fn()
const replace = jest.fn()

function Editor({ route }: { route: { params?: { picked?: string } } }) {
  useLeaveGuard(true)
  whenOnTop.mockImplementation(useWhenOnTop())
  replace.mockImplementation(useReplacing())
  useResult(route, 'picked', onResult)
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

test('asks before a page with unsaved edits is closed', async () => {
  act(() => container.goBack())
  settle()
  await choose('smart_continue_editing')
  expect(top()).toBe('Editor')

  act(() => container.goBack())
  settle()
  await choose('smart_give_up_saving')
  expect(top()).toBe('List')
})

test('`confirmDiscardEdits` asks only while there are unsaved edits', async () => {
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

test('a save that ends while the prompt is open closes only the page and the prompt', () => {
  act(() => container.dispatch(StackActions.push('Picker')))
  act(() => container.dispatch(StackActions.push('Editor')))
  act(() => container.goBack())
  settle()
  act(() => leaveWithoutPrompt(() => container.goBack()))
  settle()
  expect(top()).toBe('Picker')
  expect(screen.queryByText(lan_str('smart_give_up_saving'))).toBeNull()
})

test('a covered page closes after its save as soon as it is on top again', () => {
  act(() => container.navigate('Picker'))
  act(() => whenOnTop(() => leaveWithoutPrompt(() => container.goBack())))
  expect(top()).toBe('Picker')
  act(() => container.goBack())
  expect(top()).toBe('List')
})

test('a page replaces itself, not the page on top of it', () => {
  act(() => container.navigate('Picker'))
  act(() => leaveWithoutPrompt(() => replace('List')))
  expect(container.getRootState()!.routes.map(({ name }) => name)).toEqual([
    'List',
    'List',
    'Picker',
  ])
})

test('no prompt after a save, nor when the navigation is reset', () => {
  act(() => container.dispatch(StackActions.push('Editor')))
  act(() => leaveWithoutPrompt(() => container.dispatch(StackActions.popToTop())))
  expect(top()).toBe('List')

  act(() => container.navigate('Editor'))
  act(() => container.dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'List' }] })))
  expect(top()).toBe('List')
})

test('each result of a page is handled once, also if the same one is returned again', () => {
  for (const times of [1, 2]) {
    act(() => container.navigate('Picker'))
    act(() => container.navigate('Editor', { picked: 'lamp' }, { pop: true, merge: true }))
    expect(onResult.mock.calls).toEqual(Array(times).fill(['lamp']))
  }
})
