import { Share } from 'react-native'

/** Opens the share dialog with a text. Resolves to false if the browser has no such dialog. */
export const shareText = (message: string): Promise<boolean> =>
  Share.share({ message }).then(
    () => true,
    () => false,
  )
