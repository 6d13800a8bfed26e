import { useSelector } from 'react-redux'

import { sevKey } from './merge'
import { type HousePart, type RootState } from './types'

export const useAppSelector = useSelector.withTypes<RootState>()

/** The record of one service; redraws when this record changes and for no other. */
export const useService = (devId: string, ep: number | string) =>
  useAppSelector(({ devStore }) => devStore.sevmap[sevKey(devId, ep)])

export const useHouse = () => useAppSelector(({ gwStore }) => gwStore.houseInfo)

/** Whether the phone knows these parts of the house in use. */
export const isLoaded = ({ appState, gwStore }: RootState, ...parts: HousePart[]) =>
  appState.read.gwId === gwStore.houseInfo.mainGwId &&
  !parts.some((part) => appState.read.unread.includes(part))

/** Whether these data are there, so that nobody reads "none" a moment before the first comes in. */
export function useIsLoaded(hasData: boolean, ...parts: HousePart[]): boolean {
  return useAppSelector((state) => hasData || isLoaded(state, ...parts))
}
