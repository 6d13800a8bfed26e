import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { BackHandler } from 'react-native'

import { Frame, OverlayHost, UI } from '@/ui'

let listeners: (() => unknown)[] = []
jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, press) => {
  const listener = press as () => unknown
  listeners.push(listener)
  return { remove: () => (listeners = listeners.filter((other) => other !== listener)) }
})
const pressBack = () => void listeners.findLast((listener) => listener())

test('a dialog keeps the back key from the screens below, and a press counts once', () => {
  jest.useFakeTimers()
  const below = jest.fn(() => true)
  BackHandler.addEventListener('hardwareBackPress', below)
  render(
    <Frame>
      <OverlayHost>{null}</OverlayHost>
    </Frame>,
  )
  const confirmCallback = jest.fn()
  const dialog = new UI.Dialog({ title: 'Sure?', confirmLabelText: 'Yes', confirmCallback })
  act(() => dialog.open())
  act(pressBack)
  expect(below).not.toHaveBeenCalled()

  const yes = screen.getByText('Yes')
  fireEvent.press(yes)
  fireEvent.press(yes)
  expect(confirmCallback).toHaveBeenCalledTimes(1)
  act(pressBack)
  expect(below).toHaveBeenCalledTimes(1)
  act(() => jest.runAllTimers())
  expect(screen.queryByText('Yes')).toBeNull()
  jest.useRealTimers()
})
