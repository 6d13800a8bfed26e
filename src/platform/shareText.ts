import { Share } from 'react-native'

/** Hands a text to whatever the user sends messages with; false where there is nothing of the kind. */
export const shareText = (message: string): Promise<boolean> =>
  Share.share({ message }).then(
    () => true,
    () => false,
  )
