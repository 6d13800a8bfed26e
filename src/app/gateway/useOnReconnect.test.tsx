import { act, renderHook } from '@testing-library/react-native'
import { type ReactNode } from 'react'
import { Provider } from 'react-redux'

import { appActions } from '../actions'
import { store } from '../store'

import { useOnReconnect } from './useOnReconnect'

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
)

test('refetches after a reconnect, and again when the cloud link follows the LAN link', () => {
  const refetch = jest.fn()
  renderHook(() => useOnReconnect(refetch), { wrapper })
  const refetchesAt = (link?: 'LAN' | 'WAN') => {
    refetch.mockClear()
    act(() => {
      store.dispatch(appActions.mqtt_state_change(!!link))
      if (link) store.dispatch(appActions.mqtt_aisle_change(link))
    })
    return refetch.mock.calls.length
  }
  expect([
    refetchesAt('LAN'),
    refetchesAt('WAN'),
    refetchesAt('LAN'),
    refetchesAt(),
    refetchesAt('LAN'),
  ]).toEqual([1, 1, 0, 0, 1])
})
