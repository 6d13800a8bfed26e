import { type ComponentType } from 'react'

import { Screen } from '@/ui'

import { type Tab } from '@/app/navigation/routeNames'

/** Tabs whose area has no screen yet show their header alone. */
const HeaderOnly = () => <Screen />

export const tabScreens: Record<Tab, () => ComponentType> = {
  HomeView: () => require('@/home/homeView').HomeView,
  Device_Main: () => HeaderOnly,
  Smart_Main: () => HeaderOnly,
  Mine: () => HeaderOnly,
}
