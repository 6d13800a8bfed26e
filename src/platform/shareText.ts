import { Share } from 'react-native'

/** Opens the share dialog with a text; false if there is none. */
export const shareText = (message: string): Promise<boolean> =>
  Share.share({ message }).then(
    () => true,
    () => false,
  )
