import { Linking } from 'react-native'

import { log } from './log'

export const isWebAddress = (url: string | undefined): url is string =>
  /^https?:\/\/[^/]/i.test(url ?? '')

/** Opens a page of the web in the phone's own browser; other addresses open nothing. */
export async function openInBrowser(url: string) {
  if (!isWebAddress(url)) return log.warn('an address that is no page of the web was not opened')
  await Linking.openURL(url).catch((error) => log.warn(`browser: ${error}`))
}
