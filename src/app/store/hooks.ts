import { shallowEqual, useSelector } from 'react-redux'

import { sevKey } from './merge'
import { type HousePart, type RootState } from './types'

export const useAppSelector = useSelector.withTypes<RootState>()

/** Record of one service; re-renders only when this record changes. */
export const useService = (devId: string, ep: number | string) =>
  useAppSelector(({ devStore }) => devStore.sevmap[sevKey(devId, ep)])

export const useHouse = () => useAppSelector(({ gwStore }) => gwStore.houseInfo)

/** Whether these parts of the current house have been loaded. */
export const isLoaded = ({ appState, gwStore }: RootState, ...parts: HousePart[]) =>
  appState.read.gwId === gwStore.houseInfo.mainGwId &&
  !parts.some((part) => appState.read.unread.includes(part))

/**
 * Whether a screen can show its list, or the text that the list is empty. True once there are any
 * data, or once these parts of the house are loaded. False before that, so that the text doesn't
 * appear while the data are still loading.
 */
export function useIsLoaded(hasData: boolean, ...parts: HousePart[]): boolean {
  return useAppSelector((state) => hasData || isLoaded(state, ...parts))
}

/**
 * The house's data as they were when the screen opened, for lists that shouldn't change while the
 * user selects something. If the house was still loading then, the data update until it is loaded.
 */
export const useHouseSnapshot = () =>
  useAppSelector(
    (state) => ({
      devStore: state.devStore,
      isFinal: isLoaded(state) && !state.appState.read.unread.length,
    }),
    (shown, next) => shown.isFinal || shallowEqual(shown, next),
  ).devStore
