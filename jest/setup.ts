import 'react-native-gesture-handler/jestSetup'

jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'))
jest.mock('react-native-reanimated', () => ({
  ...require('react-native-reanimated/mock'),
  useReducedMotion: () => false,
}))
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
)
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
)
jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock'),
)

/**
 * Raises the library's default timeout of one second, which is too short on a busy machine. This
 * code runs only in tests that import the library.
 */
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native')
  library.configure({ asyncUtilTimeout: 30_000 })
  return library
})

/**
 * On phones, the vendor's native library merges the reports of the house. It may return the same
 * data in other formats than the browser's merge.
 */
jest.mock('@/platform/bridge/sevMapUpdate', () => {
  const { updateSevMap } = jest.requireActual('@/platform/bridge/sevMapUpdate')
  const { choiceFor, inOtherFormat } = require('../simulator/inspect/otherFormats')
  let merges = 0
  return {
    updateSevMap: (state: unknown, report: unknown) =>
      inOtherFormat(
        'svc_updateSevMap',
        updateSevMap(state, report),
        choiceFor(7, `merge ${++merges}`),
      ),
  }
})

/** Silences the app's log. */
jest.mock('@/platform/log', () => ({
  log: { debug: jest.fn(), info: jest.fn(), warn: jest.fn(), error: jest.fn() },
}))
jest.mock('@/platform/secrets', () => {
  const kept = new Map<string, string>()
  return {
    secrets: {
      get: jest.fn(async (name: string) => kept.get(name) ?? null),
      set: jest.fn(async (name: string, value: string) => void kept.set(name, value)),
      remove: jest.fn(async (name: string) => void kept.delete(name)),
    },
  }
})
