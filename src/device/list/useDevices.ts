import { cachedSelector, useAppSelector } from '@/app/store'

import { selectDevices, type DeviceListItem } from './devices'

const selectAll = cachedSelector(({ devStore }) => selectDevices(devStore.sevmap))

/** All devices of the house. The list keeps its identity until something that it shows has changed. */
export const useDevices = (): DeviceListItem[] => useAppSelector(selectAll)
