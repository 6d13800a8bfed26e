import { cachedSelector, useAppSelector } from '@/app/store'

import { selectDevices, type DeviceListItem } from './devices'

const selectAll = cachedSelector(({ devStore }) => selectDevices(devStore.sevmap))

/** The devices of the house; another list only when something that it shows has changed. */
export const useDevices = (): DeviceListItem[] => useAppSelector(selectAll)
