/*
 * Tests the floating window with the real store and overlay host, while a mocked player records
 * the commands that it receives. Each test starts in a house with two cameras and ends by closing
 * the window, which lives in module state and would otherwise stay open for the next test.
 * Dragging is tested through touch events and through the position arithmetic alone.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useEffect } from 'react'
import { Provider } from 'react-redux'

import { sevKey, store, type SvcRecord } from '@/app/store'
import { type PlayerProps } from '@/platform/players'
import { Frame, OverlayHost } from '@/ui'

import { contents } from './contents'
import { positionOf } from './place'

import { FloatCameraView } from '.'

/**
 * The prefix `mock` is required: Jest moves `jest.mock` above the imports and lets its factory
 * refer only to outside variables named this way.
 */
const mockSend = jest.fn()
jest.mock('@/platform/players', () => ({
  Player({ ref }: PlayerProps) {
    // The factory can't use the file's imports, so it gets React through `requireActual`.
    jest.requireActual('react').useImperativeHandle(ref, () => ({ send: mockSend }))
    return null
  },
}))

const camera = (devId: string, svcId = '84') =>
  ({ devId, ep: 1, svcId, devType: 'XM01' }) as SvcRecord

const enterHouse = (...records: SvcRecord[]) => {
  const sevlist = Object.fromEntries(records.map((record) => [sevKey(record.devId, 1), record]))
  act(() => void store.dispatch({ type: 'REQ_DEVLIST', sevlist }))
}
const open = (record: SvcRecord) => act(() => FloatCameraView.getInstance('7', record).show())
const close = () => act(() => FloatCameraView.getInstance().hide())

beforeEach(() => {
  mockSend.mockClear()
  enterHouse(camera('Garden'), camera('Door'))
  render(
    <Provider store={store}>
      <Frame>
        <OverlayHost>{null}</OverlayHost>
      </Frame>
    </Provider>,
  )
})
afterEach(close)

test('shows one window, which keeps the camera that it was opened with', () => {
  open(camera('Garden'))
  // This changes the camera for the next `show`, but the open window stays as it is, so the player
  // has received only the command for Garden.
  open(camera('Door'))
  expect(screen.getAllByTestId('FloatCameraView')).toHaveLength(1)
  expect(mockSend.mock.calls).toEqual([['playRtspReal', 'Garden', '', 'XM01']])

  fireEvent.press(screen.getByLabelText('Close'))
  expect(FloatCameraView.getInstance().isShow()).toBe(false)
  expect(screen.queryByTestId('FloatCameraView')).toBeNull()
  expect(mockSend).toHaveBeenLastCalledWith('stopRtspReal')

  open(camera('Door'))
  expect(mockSend).toHaveBeenLastCalledWith('playRtspReal', 'Door', '', 'XM01')

  // The new house lacks Door, the camera in the window, so the content finds no record and closes
  // the window.
  enterHouse(camera('Garden'))
  expect(FloatCameraView.getInstance().isShow()).toBe(false)
  expect(mockSend).toHaveBeenLastCalledWith('stopRtspReal')
})

test('the window stays empty for a service that isn’t a camera', () => {
  // No content is registered for this service id, so the window is rendered without children.
  open(camera('Lamp', '1'))
  expect(screen.getByTestId('FloatCameraView')).toBeEmptyElement()
})

test('follows the finger to the edges of the screen without re-rendering its content', () => {
  const started = jest.fn()
  contents.test = () =>
    function Picture() {
      // Without a dependency list the effect runs after every render, so the number of calls to
      // `started` reveals any re-render.
      useEffect(started)
      return null
    }
  open(camera('Garden', 'test'))
  const view = () => screen.getByTestId('FloatCameraView')
  // PanResponder derives the distance of a drag from this touch history, not from the event's own
  // coordinates.
  const touch = (pageX: number, pageY: number, time: number) => ({
    nativeEvent: { touches: [{}] },
    touchHistory: {
      numberActiveTouches: 1,
      indexOfSingleActiveTouch: 0,
      mostRecentTimeStamp: time,
      touchBank: [
        {
          touchActive: true,
          currentTimeStamp: time,
          currentPageX: pageX,
          currentPageY: pageY,
          previousPageX: 300,
          previousPageY: 100,
        },
      ],
    },
  })
  fireEvent(view(), 'responderGrant', touch(300, 100, 1))
  fireEvent(view(), 'responderMove', touch(290, 130, 2))
  // The window starts at 64 and the finger moves down from 100 to 130: 64 + 30 = 94.
  expect(view()).toHaveStyle({ top: 94 })
  expect(started).toHaveBeenCalledTimes(1)
})

// From start 100, moving 30 to the left gives 70, or 130 when mirrored. The far limits are 390 -
// 254 = 136 and 844 - 144 = 700; the near ones are 0 and 20.
test.each([
  ['left to right', -30, 10, false, { start: 70, top: 74 }],
  ['right to left', -30, 10, true, { start: 130, top: 74 }],
  ['past the upper corner', -900, -900, false, { start: 0, top: 20 }],
  ['past the lower corner', 900, 900, false, { start: 136, top: 700 }],
])('a drag %s', (_, dx, dy, isRTL, place) => {
  const drag = { start: 100, top: 64, dx, dy }
  expect(positionOf(drag, { width: 390, height: 844 }, isRTL)).toEqual(place)
})
