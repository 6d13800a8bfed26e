import { type createStackNavigator } from '@react-navigation/stack'
import { type ComponentType } from 'react'

import { type Route } from '@/app/navigation/screens'

/** Makes cards fill the screen's height in browsers too, so that longer content scrolls inside them. */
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
