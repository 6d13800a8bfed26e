import { useMemo } from 'react'

import { useAppSelector } from '@/app/store'

import { createDeviceSelector, type DeviceListItem } from './devices'

/** The devices of the house; another list only when something that it shows has changed. */
export function useDevices(): DeviceListItem[] {
  const select = useMemo(() => createDeviceSelector(), [])
  return useAppSelector(({ devStore }) => select(devStore.sevmap))
}
