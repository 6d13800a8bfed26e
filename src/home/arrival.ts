import { useAppSelector, useHouse } from '@/app/store'

/**
 * Whether the house's data are there. Until then a place keeps its size with an empty shape, so that
 * nobody reads "none" a moment before the first comes in.
 */
export function useArrived(hasData: boolean): boolean {
  const { mainGwId } = useHouse()
  const isRead = useAppSelector(({ appState }) => appState.readGwId === mainGwId)
  return hasData || isRead
}
