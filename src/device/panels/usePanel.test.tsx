/*
 * Checks what `set` and `send` of `usePanel` answer, and how many toasts they show, when a command
 * never gets a reply. Each row of the table names the method, the event to emit while the command
 * is pending, and the expected outcome.
 */
import { act, renderHook } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { homeWith } from '../../../jest/homeWith'
import { appActions } from '@/app/actions'
import { store } from '@/app/store'
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'
import { UI } from '@/ui'

import { usePanel } from './usePanel'

const { devId, close } = homeWith({ svcId: '26', values: { 1: '0' } })
afterAll(close)
beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/**
 * Returns a function, so that building the table emits nothing and the test chooses the moment.
 */
const report = (from: string, endpoint: number) => () =>
  TovikSDKEmitter.emit('svc_attrsChangeCallback', {
    devId: from,
    attrsInfo: [{ endpoint, svcId: '26', attrId: '1', attrValue: '1' }],
  })
const loseLink = () =>
  TovikSDKEmitter.emit('gw_connectStatusUpdate', { connType: 'WAN', connState: 'DISCONNECT' })

test.each([
  ['set', 'the device reports', report(devId, 1), true, 0],
  [
    'set',
    'only others report',
    () => [report(devId, 2), report('other', 1)].map((one) => one()),
    false,
    1,
  ],
  ['send', 'the link works', () => {}, false, 0],
  ['send', 'the link is lost', loseLink, false, 1],
] as const)('%s without a reply while %s', async (kind, _, event, isAccepted, toasts) => {
  const toast = jest.spyOn(UI, 'Toast').mockReset()
  // This promise never settles, so only a timeout can end the request.
  jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest').mockReturnValue(new Promise(() => {}))
  store.dispatch(appActions.mqtt_state_change(true))
  const props = { devId, epNum: 1, viewMode: 'model', mainContent: 'ctrl' } as const
  const { result } = renderHook(() => usePanel(props), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  })
  await act(async () => {
    const { set, send } = result.current
    const answer = kind === 'set' ? set({ attrId1: '1' }, { cmdId: '1' }) : send({ cmdId: '1' })
    // The event has to follow the call, as `set` and `send` start listening only once they are
    // called.
    event()
    // The answer must be settled within these 20 seconds: the fake clock stands still afterwards,
    // and awaiting it would hang.
    await jest.advanceTimersByTimeAsync(20_000)
    expect(await answer).toBe(isAccepted)
  })
  expect(toast).toHaveBeenCalledTimes(toasts)
})
