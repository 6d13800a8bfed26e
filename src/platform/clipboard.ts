import * as Clipboard from 'expo-clipboard'

/** Copies text to the clipboard; false if the browser doesn't allow it. */
export const copyText = (text: string): Promise<boolean> =>
  Clipboard.setStringAsync(text).catch(() => false)
