import { cachedSelector, useAppSelector } from '@/app/store'

import { selectDevices, type DeviceListItem } from './devices'

const selectAll = cachedSelector(({ devStore }) => selectDevices(devStore.sevmap))

/** All devices of the house. Returns the same array until something that the list shows has changed. */
export const useDevices = (): DeviceListItem[] => useAppSelector(selectAll)
