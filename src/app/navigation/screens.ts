import { type StackNavigationOptions } from '@react-navigation/stack'
import { type ComponentType } from 'react'

import { type ParamsOf, type RouteName } from './routeNames'

/** A card's own handle; screens open each other with `NavigationService.navigate`. */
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
  /** Called when the screen is first opened, so that a start pays only for what it shows. */
  getComponent(): ComponentType<never>
  /** Cards of one route with different ids stand side by side. */
  getId?(card: { params: object }): string
  options?:
    StackNavigationOptions | ((card: { route: { params?: object } }) => StackNavigationOptions)
}
