/*
 * Runs `useWifiName` against a simulated phone that hides its Wi-Fi name until the location
 * permission is granted. The first name can therefore only arrive after the hook has asked for the
 * permission. The second one arrives because the app becomes active again, as the phone itself
 * reports no changes.
 */
import { renderHook, waitFor } from '@testing-library/react-native'
import { AppState, Platform } from 'react-native'

import { TovikSDKManager } from '@/platform/bridge'
import { network } from '@/platform/network'

import { useWifiName } from './useWifiName'

/**
 * State of the simulated phone. The mocks read it at each call, so the test can change it midway.
 */
const mockPhone = { ssid: 'Linden', isAllowed: false }

// Uses the real library instead of a mock, as the test depends on its cache of the last result. The
// native module below simulates a phone that reports no network changes.
jest.mock('@react-native-community/netinfo', () =>
  jest.requireActual('@react-native-community/netinfo/src/index.ts'),
)
jest.mock('@react-native-community/netinfo/src/internal/nativeModule', () => ({
  configure() {},
  addListener() {},
  removeListeners() {},
  getCurrentState: async () => ({
    type: 'wifi',
    details: { ssid: mockPhone.isAllowed ? mockPhone.ssid : null },
  }),
}))
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // The hook is rendered without a navigator, so a plain effect stands in for the focus.
  useFocusEffect: (effect: () => void) => require('react').useEffect(effect, [effect]),
}))
jest.mock('@/app/utils/consent', () => ({ hasConsent: async () => true }))
jest.mock('@/platform/bridge', () => ({ TovikSDKManager: { checkFloatWindowOpen: jest.fn() } }))
jest.mock('@/platform/location', () => ({
  location: {
    ask: async () => (mockPhone.isAllowed = true),
    isAllowed: async () => mockPhone.isAllowed,
  },
}))

// Android's two notifications: the first read finds no permission and sends none, granting it
// sends one, and the read on reopening sends another. On iOS none is sent.
test.each([
  ['ios', 0],
  ['android', 2],
] as const)(
  '%s reports its Wi-Fi once the location permission is granted, and a changed one when the app is opened again',
  async (system, checks) => {
    jest.clearAllMocks()
    jest.replaceProperty(Platform, 'OS', system)
    Object.assign(mockPhone, { ssid: 'Linden', isAllowed: false })
    // Reads the state while the name is still hidden, so the library's last result has no name
    // when the hook starts.
    await network.freshState()
    const names: string[] = []
    renderHook(() => useWifiName((name) => names.push(name)))
    await waitFor(() => expect(names).toEqual(['Linden']))

    mockPhone.ssid = 'Mini_A1B2C3'
    jest.mocked(AppState.addEventListener).mock.lastCall![1]('active')
    await waitFor(() => expect(names).toEqual(['Linden', 'Mini_A1B2C3']))
    expect(TovikSDKManager.checkFloatWindowOpen).toHaveBeenCalledTimes(checks)
  },
)
