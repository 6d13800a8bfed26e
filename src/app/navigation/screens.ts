import { type StackNavigationOptions } from '@react-navigation/stack'
import { type ComponentType } from 'react'

import { type ParamsOf, type RouteName } from './routeNames'

/**
 * Props of a screen. `navigation` only changes the screen's own card; to open other screens, use
 * `NavigationService.navigate`.
 */
export interface ScreenProps<R extends RouteName> {
  route: { key: string; name: R; params: ParamsOf<R> }
  navigation: {
    push(route: RouteName, params?: object): void
    pop(count?: number): void
    popToTop(): void
    goBack(): void
    setParams(params: Partial<ParamsOf<R>>): void
    setOptions(options: StackNavigationOptions): void
    addListener(event: 'focus' | 'blur', listener: () => void): () => void
  }
}

export interface Route {
  name: RouteName
  /** Loads the screen's code when the screen is first opened, to keep the app's start fast. */
  getComponent(): ComponentType<never>
  /** Cards of the same route but with different ids can be open at the same time. */
  getId?(card: { params: object }): string
  options?:
    StackNavigationOptions | ((card: { route: { params?: object } }) => StackNavigationOptions)
}
