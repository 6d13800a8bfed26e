import { useSelector } from 'react-redux'

import { sevKey } from './merge'
import { type RootState } from './types'

export const useAppSelector = useSelector.withTypes<RootState>()

/** The record of one service; redraws when this record changes and for no other. */
export const useService = (devId: string, ep: number | string) =>
  useAppSelector(({ devStore }) => devStore.sevmap[sevKey(devId, ep)])

export const useHouse = () => useAppSelector(({ gwStore }) => gwStore.houseInfo)

/** Whether the house's data are there, so that nobody reads "none" a moment before the first comes in. */
export function useArrived(hasData: boolean): boolean {
  const { mainGwId } = useHouse()
  const isRead = useAppSelector(({ appState }) => appState.readGwId === mainGwId)
  return hasData || isRead
}
