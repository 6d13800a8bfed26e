/*
 * Checks how dialogs, top dialogs and the loading box share presses, the back key and the screen
 * below, by rendering them in an `OverlayHost`. Each test runs on fake timers and moves the clock
 * itself, so delays and fades take no real time. Back-key listeners go into a local list instead
 * of the phone's, and `pressBack` plays the key press.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { BackHandler } from 'react-native'

import { Frame, OverlayHost, Text, UI } from '@/ui'

let listeners: (() => unknown)[] = []
jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, press) => {
  const listener = press as () => unknown
  listeners.push(listener)
  return { remove: () => (listeners = listeners.filter((other) => other !== listener)) }
})
/**
 * Asks the newest listener first and stops at the first one that returns true, as Android does.
 */
const pressBack = () => void listeners.findLast((listener) => listener())

const host = (
  <Frame>
    <OverlayHost>
      <Text>Home</Text>
    </OverlayHost>
  </Frame>
)

afterEach(() => jest.useRealTimers())

test('a dialog keeps the back key from the screens below, and a repeated press runs its callback once', () => {
  jest.useFakeTimers()
  const below = jest.fn(() => true)
  BackHandler.addEventListener('hardwareBackPress', below)
  render(host)
  const confirmCallback = jest.fn()
  const dialog = new UI.Dialog({ title: 'Sure?', confirmLabelText: 'Yes', confirmCallback })
  act(() => dialog.open())
  act(pressBack)
  expect(below).not.toHaveBeenCalled()

  const yes = screen.getByText('Yes')
  fireEvent.press(yes)
  fireEvent.press(yes)
  expect(confirmCallback).toHaveBeenCalledTimes(1)
  // No timer has run since the press on "Yes", so the back key must be free as soon as the dialog
  // closes, not after its fade.
  act(pressBack)
  expect(below).toHaveBeenCalledTimes(1)
  act(() => jest.runAllTimers())
  expect(screen.queryByText('Yes')).toBeNull()
})

test('a new top dialog ignores a press that was meant for the screen below', () => {
  jest.useFakeTimers()
  render(host)
  const confirmCallback = jest.fn()
  act(() => new UI.TopDialog({ confirmLabelText: 'Agree', confirmCallback }).open())
  const press = () => fireEvent.press(screen.getByText('Agree'))
  // 300 ms lies within the dialog's ready delay of 600 ms; the later 300 + 500 = 800 ms lies past
  // it.
  act(() => jest.advanceTimersByTime(300))
  press()
  expect(confirmCallback).not.toHaveBeenCalled()
  act(() => jest.advanceTimersByTime(500))
  press()
  expect(confirmCallback).toHaveBeenCalledTimes(1)
})

test('a double tap presses only the upper one of two top dialogs', () => {
  jest.useFakeTimers()
  render(host)
  const answers: string[] = []
  const ask = (name: string) =>
    new UI.TopDialog({ confirmLabelText: name, confirmCallback: () => answers.push(name) }).open()
  act(() => ['Anna', 'Ben'].forEach(ask))
  // Brings both dialogs past their own ready delay, so that only the closing of Ben's can still
  // block Anna's button.
  act(() => jest.advanceTimersByTime(5000))
  fireEvent.press(screen.getByText('Ben'))
  act(() => jest.advanceTimersByTime(200))
  fireEvent.press(screen.getByText('Anna'))
  expect(answers).toEqual(['Ben'])
  // 200 ms after the closing was too early; 200 + 500 = 700 ms is enough.
  act(() => jest.advanceTimersByTime(500))
  fireEvent.press(screen.getByText('Anna'))
  expect(answers).toEqual(['Ben', 'Anna'])
})

test('closeAll removes every overlay, resolves open questions and makes the screen usable again', async () => {
  jest.useFakeTimers()
  render(host)
  const answers: unknown[] = []
  act(() => {
    void UI.confirm({ title: 'Sure?' }).then((answer) => answers.push(answer))
    new UI.TopDialog({ title: 'Ben wants to join' }).open()
    UI.Loading.show('Wait')
  })
  expect(screen.queryByText('Home', { includeHiddenElements: false })).toBeNull()
  expect(screen.queryByText('Sure?', { includeHiddenElements: false })).toBeNull()

  act(() => UI.closeAll())
  // The async `act` also lets the promise's `then` callback run, which timers alone wouldn't do.
  await act(async () => jest.runAllTimers())
  // One `undefined` means that the question ended without an answer; a question left open would
  // give an empty list.
  expect(answers).toEqual([undefined])
  expect(screen.queryByText(/Sure|Ben|Wait/)).toBeNull()
  expect(screen.getByText('Home', { includeHiddenElements: false })).toBeVisible()
})
