import { Linking } from 'react-native'

import { log } from './log'

export const isWebAddress = (url: string | undefined): url is string =>
  /^https?:\/\/[^/]/i.test(url ?? '')

/** What runs code or reaches files instead of leading to a page or an app. */
const unsafeScheme = /^\s*(javascript|data|file|content|blob|intent|about|vbscript):/i

/** Opens a link in the browser, or in the app that it belongs to. */
export async function openLink(url: string) {
  if (!/^[a-z][\w+.-]*:/i.test(url) || unsafeScheme.test(url))
    return log.warn('a link was not opened')
  await Linking.openURL(url).catch((error) => log.warn(`link: ${error}`))
}

/** Opens a page of the web in the phone's own browser; other addresses open nothing. */
export async function openInBrowser(url: string) {
  if (!isWebAddress(url)) return log.warn('an address that is no page of the web was not opened')
  await Linking.openURL(url).catch((error) => log.warn(`browser: ${error}`))
}
