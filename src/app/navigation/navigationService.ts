import {
  CommonActions,
  StackActions,
  type NavigationAction,
  type NavigationContainerRef,
  type ParamListBase,
} from '@react-navigation/native'

import { log } from '@/platform/log'

import { awaitSleep } from '../utils/async'

import {
  routes,
  tabNames,
  tabs,
  type Branch,
  type ParamsOf,
  type RouteName,
  type Tab,
  type Target,
} from './routeNames'

/** Root stacks (sign-in, main screens) whose code is loaded lazily. */
export type LoadedBranch = Exclude<Branch, 'AuthLoading'>

type Container = NavigationContainerRef<ParamListBase>

const RETRY_DELAY = 2000

let container: Container | null = null

const accountRoutes = new Set<string>(routes.account)

const branchOf = (route: string): LoadedBranch => (accountRoutes.has(route) ? 'Login' : 'Main')
const isTab = (route: string): route is Tab => (tabs as readonly string[]).includes(route)
const isBranch = (route: string) => ['AuthLoading', 'Main', 'Login'].includes(route)

const shownBranch = () => container?.getRootState()?.routes.at(-1)?.name

const firstCards = { AuthLoading: [], Login: [{ name: 'Login' }], Main: [{ name: 'MainTab' }] }

interface Card {
  key?: string
  name: string
  params?: object
  state?: { routes: Card[]; index: number }
}

/** Resets the navigation to a root stack with these cards, the last one on top. */
function enterBranch(branch: Branch, cards: Card[]): NavigationAction {
  const state = cards.length ? { routes: cards, index: cards.length - 1 } : undefined
  const root: { index: number; routes: Card[] } = { index: 0, routes: [{ name: branch, state }] }
  return { type: 'RESET', payload: root }
}

interface How {
  /**
   * Opens the screen on top of all other cards, without closing any of them. If the route is
   * already open, its card is reused only if it is the top one.
   */
  over?: boolean
}

function actionFor(
  route: string,
  params: object | undefined,
  shown: string,
  { over: keepsCards }: How,
): NavigationAction | undefined {
  if (isBranch(route) && route !== shown) return enterBranch(route as Branch, [])
  if (route === 'Main' || route === 'AuthLoading') return undefined

  const branch = branchOf(route)
  if (isTab(route)) {
    if (branch !== shown) {
      const tab = { routes: [{ name: route, params }], index: 0 }
      return enterBranch('Main', [{ name: 'MainTab', state: tab }])
    }
    const screen = { screen: route, params, merge: true }
    return CommonActions.navigate('MainTab', screen, { pop: true })
  }
  if (branch !== shown) return enterBranch(branch, [...firstCards[branch], { name: route, params }])
  return CommonActions.navigate(route, params, { merge: true, pop: !keepsCards })
}

let load: (branch: LoadedBranch) => Promise<unknown>
const pendingLoads: Partial<Record<LoadedBranch, Promise<void>>> = {}
const loadedBranches = new Set<Branch>(['AuthLoading'])

async function fetchBranch(branch: LoadedBranch) {
  while (!loadedBranches.has(branch)) {
    try {
      await load(branch)
      loadedBranches.add(branch)
    } catch (error) {
      log.warn(`code of ${branch}: ${error}`)
      await awaitSleep(RETRY_DELAY)
    }
  }
}

function open(route: string, params: object | undefined, how: How) {
  const shown = shownBranch()
  const action = shown && actionFor(route, params, shown, how)
  if (action) container?.dispatch(action)
}

/**
 * Pending navigation, which waits for lazily loaded code. Later calls wait for it, so that the last
 * call decides which screen is shown.
 */
let waiting: Promise<void> | undefined

/** Opens and closes screens, also from code outside of components. */
export const NavigationService = {
  setTopLevelNavigator(navigator: Container | null) {
    container = navigator
  },
  getTopLevelNavigator: () => container,
  /** Whether this root stack is shown: start screen, sign-in or main screens. */
  isAt: (branch: Branch) => shownBranch() === branch,

  setBranchLoader(loader: typeof load) {
    load = loader
  },

  /** Preloads the code of a root stack. */
  prepare: (branch: LoadedBranch): Promise<void> => (pendingLoads[branch] ??= fetchBranch(branch)),

  /**
   * Opens a route. If the route is already open, closes the cards above it and passes it the
   * parameters; otherwise opens a new card in the root stack to which the route belongs.
   */
  navigate<T extends Target>(
    target: T,
    params?: T extends RouteName ? ParamsOf<T> : undefined,
    how: How = {},
  ) {
    const route = tabNames[target as keyof typeof tabNames] ?? target
    const branch = isBranch(route) ? (route as Branch) : branchOf(route)
    if (!waiting && loadedBranches.has(branch)) return open(route, params, how)
    const pending = Promise.all([
      waiting,
      branch !== 'AuthLoading' && NavigationService.prepare(branch),
    ])
      .then(() => open(route, params, how))
      .finally(() => {
        if (waiting === pending) waiting = undefined
      })
    waiting = pending
  },

  /** Open cards of the current root stack, the top one last. */
  cards: (): Card[] => (container?.getRootState()?.routes.at(-1)?.state?.routes ?? []) as Card[],

  goBack() {
    if (container?.canGoBack()) container.goBack()
  },

  popToTop() {
    container?.dispatch(StackActions.popToTop())
  },
}
