import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { homeWith } from '../../../jest/homeWith'
import { store } from '@/app/store'
import { TovikSDKManager } from '@/platform/bridge'
import { UI } from '@/ui'

import { ControlViewTable } from '../control/panelTable'
import { keyCommands } from '../ir/remoteKeys'

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useFocusEffect: () => {},
  useRoute: () => ({ key: 'sheet' }),
}))
jest.mock('@/platform/gallery', () => ({}))
jest.mock('@/platform/microphone', () => ({ askForMicrophone: async () => true }))
jest.mock('@/camera/live/livePicture', () => ({ LivePicture: () => null }))

/**
 * Labels of the controls that must send only one command on a double tap, by service type. These
 * controls open something, or toggle a state that isn't shown optimistically. Switches and other
 * controls that visibly toggle need no entry.
 */
const ignoringDoubleTaps: Record<string, RegExp> = {
  12: /^(Open|Stop|Shutdown)$/,
  22: /^(Open|Stop|Shutdown)$/,
  79: /^(Open|Stop|Shutdown)$/,
  54: /^/,
  60: /./,
  88: /^Open Door/,
}

/** Fan modes of the range hood: each press sends two commands in separate requests. */
const sendsTwo: Record<string, RegExp> = { 60: /^(Ordinary|Strong|High)/ }

const requests = [
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest'),
  jest.spyOn(TovikSDKManager, 'yaokan_matchRemoteControlCmd'),
]
const sent = () => requests.flatMap(({ mock }) => mock.calls.map((call) => JSON.stringify(call)))

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(UI, 'Toast').mockImplementation(() => undefined)
  jest.spyOn(UI, 'confirm').mockResolvedValue(true)
  requests.forEach((request) => request.mockImplementation(() => new Promise<never>(() => {})))
})
afterEach(() => jest.useRealTimers())

const later = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const controls = () =>
  (['button', 'switch', 'radio'] as const).flatMap((role) => screen.queryAllByRole(role))

/**
 * Presses a control once for each interval, and waits for that interval (ms) after the press.
 * Returns the number of presses and the requests sent. No request gets a reply and nothing is
 * reported. Presses are skipped while the control is disabled, such as a step button at its limit.
 */
async function press(index: number, ...intervals: number[]) {
  // Wait until all timeouts of earlier presses are over.
  await later(100_000)
  requests.forEach((request) => request.mockClear())
  let pressed = 0
  for (const interval of intervals) {
    const control = controls()[index]
    if (control && !control.props.accessibilityState?.disabled) {
      fireEvent.press(control)
      pressed++
    }
    await later(interval)
  }
  return { pressed, requests: sent() }
}

test('a music player gets all requests for its state at once, as it may leave one unanswered', async () => {
  const home = homeWith({ svcId: '68', values: { 4: '', 5: '' } })
  const Panel = ControlViewTable[68]!.panel()
  requests.forEach((request) => request.mockClear())
  render(
    <Provider store={store}>
      <Panel devId={home.devId} epNum={1} viewMode="full" mainContent="ctrl" />
    </Provider>,
  )
  await later(0)
  expect(requests[0]!.mock.calls.map(([, [command]]) => command)).toMatchObject([
    { cmdId: '5' },
    { cmdId: '7' },
    { cmdId: '9' },
  ])
  home.close()
})

test.each(Object.keys(ControlViewTable))(
  'type %s: each press is sent, but the second tap of a double tap never undoes a toggle',
  async (svcId) => {
    const home = homeWith({ svcId, values: keyCommands(svcId) ? {} : { 1: '1' } })
    const Panel = ControlViewTable[svcId]!.panel()
    render(
      <Provider store={store}>
        <Panel devId={home.devId} epNum={1} viewMode="full" mainContent="ctrl" />
      </Provider>,
    )
    await later(0)
    const all = controls().map(({ props }) => props)
    for (const [
      index,
      { accessibilityRole, role, accessibilityLabel: label = '' },
    ] of all.entries()) {
      if (!(await press(index, 400)).requests.length) continue
      const slow = await press(index, 400, 400, 400)
      const [first, second, third] = slow.requests
      const ignoresDoubleTap =
        (role ?? accessibilityRole) === 'switch' ||
        !!ignoringDoubleTaps[svcId]?.test(label) ||
        (first !== second && first === third)
      const quick = await press(index, 100, 400)
      const each = sendsTwo[svcId]?.test(label) ? 2 : 1
      expect([index, label, slow.requests.length, quick.requests.length]).toEqual([
        ...[index, label, each * slow.pressed],
        each * (ignoresDoubleTap ? 1 : quick.pressed),
      ])
    }
    // Let all optimistic values expire before the next test.
    await later(100_000)
    home.close()
  },
)
