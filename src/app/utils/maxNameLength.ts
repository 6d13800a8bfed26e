import { useAppSelector } from '../store'

/** How many characters a name may have; Chinese ones say more and take more room. */
export const useMaxNameLength = () =>
  useAppSelector(({ appState }) => (appState.curLanguage === 'cn' ? 12 : 24))
