import { Linking } from 'react-native'

import { log } from './log'

export const isWebAddress = (url: string | undefined): url is string =>
  /^https?:\/\/[^/]/i.test(url ?? '')

/** URL schemes that could run code or open local files, so such links aren't opened. */
const unsafeScheme = /^\s*(javascript|data|file|content|blob|intent|about|vbscript):/i

/** Opens a URL in the browser, or in the app that handles it. */
export async function openLink(url: string) {
  if (!/^[a-z][\w+.-]*:/i.test(url) || unsafeScheme.test(url))
    return log.warn('a link was not opened')
  await Linking.openURL(url).catch((error) => log.warn(`link: ${error}`))
}

/** Opens a web page in the phone's browser; ignores all other URLs. */
export async function openInBrowser(url: string) {
  if (!isWebAddress(url)) return log.warn('an address that is no page of the web was not opened')
  await Linking.openURL(url).catch((error) => log.warn(`browser: ${error}`))
}
