import { Platform } from 'react-native'

import { mayAsk } from '@/app/utils/mayAsk'
import { gallery } from '@/platform/gallery'

/** Whether a picture may go into the album. Where the phone isn't asked here, saving does it. */
export const maySave = async () =>
  (await mayAsk(() => gallery.maySave())) && (Platform.OS !== 'android' || gallery.askToSave())
