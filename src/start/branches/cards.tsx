import { type createStackNavigator } from '@react-navigation/stack'
import { type ComponentType } from 'react'

import { type Route } from '@/app/navigation/screens'

/** A card is as high as its stack in a browser too, so that what doesn't fit in it scrolls. */
export const card = { flex: 1 }

/** The screens of areas as cards of a stack. */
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
