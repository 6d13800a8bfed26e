import { type Page } from 'playwright-core'

interface Fiber {
  return: Fiber
  memoizedProps?: { navigation?: { navigate?(name: string, params: object): void } }
}

/** Opens a route by its name. Needed for routes that can't be reached from any screen. */
export const openRoute = (page: Page, name: string, params: object) =>
  page.evaluate(
    (route) => {
      const home = document.querySelector('[data-testid=HomeView]')!
      const key = Object.keys(home).find((one) => one.startsWith('__reactFiber'))!
      let fiber = (home as unknown as Record<string, Fiber>)[key]!
      while (!fiber.memoizedProps?.navigation?.navigate) fiber = fiber.return
      fiber.memoizedProps.navigation.navigate(route.name, route.params)
    },
    { name, params },
  )
