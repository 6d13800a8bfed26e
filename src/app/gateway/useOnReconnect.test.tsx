import { act, renderHook } from '@testing-library/react-native'
import { type ReactNode } from 'react'
import { Provider } from 'react-redux'

import { appActions } from '../actions'
import { store } from '../store'

import { useOnReconnect } from './useOnReconnect'

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
)

test('what was missed is looked for with the first link, and once more when the cloud comes after it', () => {
  const look = jest.fn()
  renderHook(() => useOnReconnect(look), { wrapper })
  const looksAt = (link?: 'LAN' | 'WAN') => {
    look.mockClear()
    act(() => {
      store.dispatch(appActions.mqtt_state_change(!!link))
      if (link) store.dispatch(appActions.mqtt_aisle_change(link))
    })
    return look.mock.calls.length
  }
  expect([looksAt('LAN'), looksAt('WAN'), looksAt('LAN'), looksAt(), looksAt('LAN')]).toEqual([
    1, 1, 0, 0, 1,
  ])
})
