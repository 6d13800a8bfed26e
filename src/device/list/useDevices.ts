import { useAppSelector } from '@/app/store'

import { selectDevices, type DeviceListItem } from './devices'

/** The devices of the house; another list only when something that it shows has changed. */
export const useDevices = (): DeviceListItem[] =>
  useAppSelector(({ devStore }) => selectDevices(devStore.sevmap))
