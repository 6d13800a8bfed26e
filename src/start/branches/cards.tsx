import { type createStackNavigator } from '@react-navigation/stack'
import { type ComponentType } from 'react'

import { type Route } from '@/app/navigation/screens'

/** Full height in browsers too, so that content that doesn't fit scrolls. */
export const card = { flex: 1 }

/** Renders routes as the `Stack.Screen`s of a stack navigator. */
export const cardsOf = (Stack: ReturnType<typeof createStackNavigator>, screens: Route[]) =>
  screens.map(({ name, getComponent, getId, options }) => (
    <Stack.Screen
      key={name}
      name={name}
      getComponent={getComponent as () => ComponentType}
      getId={getId && (({ params = {} }) => getId({ params }))}
      options={options}
    />
  ))
