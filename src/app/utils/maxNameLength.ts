import { useAppSelector } from '../store'

/**
 * Maximal length of a name, in characters. Shorter in Chinese, whose characters are wider and say
 * more.
 */
export const useMaxNameLength = () =>
  useAppSelector(({ appState }) => (appState.curLanguage === 'cn' ? 12 : 24))
