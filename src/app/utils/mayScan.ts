import { Platform } from 'react-native'

import { photos } from '@/platform/photos'

import { mayAsk } from './mayAsk'

let asking: Promise<boolean> | undefined

/** Whether a scanner may be opened. Where the phone isn't asked here, the scanner itself does it. */
export const mayScan = (): Promise<boolean> =>
  // A second tap doesn't ask again.
  (asking ??= ask().finally(() => (asking = undefined)))

const ask = async () =>
  (await mayAsk(photos.mayUseCamera)) && (Platform.OS !== 'android' || photos.askForCamera())
