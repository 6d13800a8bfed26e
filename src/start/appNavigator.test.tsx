/*
 * Runs the real navigator and `NavigationService` with empty screens, and checks which cards are
 * open after each navigation. The mocks replace the start screen, the lazy loading and the route
 * tables, so that only the stacking rules are tested. Each test starts from a new render with both
 * root stacks loaded, moves with `go`, and reads the result from the navigation state through
 * `shown`, `cardNames` and `tab`.
 */
import { act, render } from '@testing-library/react-native'

import { AppNavigator } from './appNavigator'
import { NavigationService } from '@/app/navigation/navigationService'

jest.mock('./authLoading', () => ({ AuthLoadingView: () => null }))
// Loads the modules directly, as tests have no lazy bundles.
jest.mock('./loadBranch', () => {
  // Functions, so that a module is required only when its root stack is asked for. They are
  // defined inside the factory because Jest moves `jest.mock` calls above the imports.
  const code = {
    Main: () => require('./branches/main'),
    Login: () => require('./branches/account'),
  }
  return {
    loadBranch: async (name: keyof typeof code) => void code[name](),
    branchComponent: (name: keyof typeof code) => () => code[name]().Branch,
  }
})
jest.mock('@/device', () => ({ startPasscodeCleanup: jest.fn() }))
// The tabs come from the real route names, so that the stubs cover each tab; the other names are
// the cards that the tests open.
jest.mock('./branches/screens', () => {
  const { tabs } = require('@/app/navigation/routeNames')
  const names = ['Mine_HouseList', 'Mine_Info', 'Mine_Setting', ...tabs]
  return { screens: names.map((name) => ({ name, getComponent: () => () => null })) }
})
jest.mock('@/account/routes', () => {
  const names = ['Login', 'PhoneLogin', 'Disclaimer']
  return { routes: names.map((name) => ({ name, getComponent: () => () => null })) }
})

interface State {
  index?: number
  routes: { name: string; params?: object; state?: State }[]
}

/** The current root stack and its cards; the last card is the one on top. */
function shown() {
  // A navigation state may lack `index` before its navigator has set it up; the first route is
  // used then.
  const root = NavigationService.getTopLevelNavigator()?.getRootState() as State
  const branch = root.routes[root.index ?? 0]!
  return { branch: branch.name, cards: branch.state?.routes ?? [] }
}
const cardNames = () => shown().cards.map(({ name }) => name)
/**
 * The tabs are the bottom card, so their own state is nested in card 0 whatever lies above it.
 */
const tab = () => {
  const { state } = shown().cards[0]!
  return state?.routes[state.index ?? 0]
}

const go = (...args: Parameters<typeof NavigationService.navigate>) =>
  act(() => NavigationService.navigate(...args))

beforeEach(async () => {
  render(<AppNavigator />)
  await act(() => NavigationService.prepare('Main'))
  await act(() => NavigationService.prepare('Login'))
  // Long timeout: at the first load, the modules of both root stacks are compiled.
}, 60_000)

test('navigating to an open card merges its parameters and closes the cards above it', () => {
  go('Main')
  go('Mine_HouseList', { needBack2Home: true })
  go('Mine_Info')
  go('Mine_Setting')
  expect(cardNames()).toEqual(['MainTab', 'Mine_HouseList', 'Mine_Info', 'Mine_Setting'])

  go('Mine_HouseList', { picked: 1 })
  // `Mine_Info` and `Mine_Setting` are gone: the open card was reused, not pushed a second time.
  expect(cardNames()).toEqual(['MainTab', 'Mine_HouseList'])
  expect(shown().cards[1]!.params).toEqual({ needBack2Home: true, picked: 1 })
})

test('navigating to a tab closes all cards above the tabs', () => {
  go('Main')
  go('Mine_Info')
  go('Smart_Main', { from: 'card' })
  expect(cardNames()).toEqual(['MainTab'])
  expect(tab()).toMatchObject({ name: 'Smart_Main', params: { from: 'card' } })

  go('Mine_Info')
  act(() => NavigationService.popToTop())
  expect(tab()?.name).toBe('Smart_Main')
  // `Home` leads to the tab whose route name is `HomeView`.
  go('Home')
  expect(tab()?.name).toBe('HomeView')
})

test('navigating to the other root stack resets it to its first card and the requested one', () => {
  go('Main')
  go('Mine_Info')
  go('PhoneLogin')
  expect(shown().branch).toBe('Login')
  expect(cardNames()).toEqual(['Login', 'PhoneLogin'])
  act(() => NavigationService.goBack())
  expect(cardNames()).toEqual(['Login'])

  // Naming a tab is enough to change the root stack. `Mine_Info`, opened before the change, must
  // not come back.
  go('HomeView')
  expect(shown().branch).toBe('Main')
  expect(cardNames()).toEqual(['MainTab'])
})
