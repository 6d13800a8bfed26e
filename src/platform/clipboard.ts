import * as Clipboard from 'expo-clipboard'

/** False when the browser doesn't allow it. */
export const copyText = (text: string): Promise<boolean> =>
  Clipboard.setStringAsync(text).catch(() => false)
