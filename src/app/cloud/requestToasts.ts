import { lan_str } from '@/i18n'
import { log } from '@/platform/log'
import { UI } from '@/ui/overlays'

import { parserErrorCode } from './errorCodes'
import { type CloudReply } from './httpClient'

/** Toast with the text of a cloud error code, at the bottom of the screen. */
export const showCloudError = (resultCode: number) =>
  UI.Toast(parserErrorCode(resultCode), 1000, true, 'bottom')

/** Toast for a network error or timeout. The request may have been carried out all the same. */
export const showNoAnswer = () => UI.Toast(lan_str('home_no_network'), 3000, true, 'bottom')

/** The reply, whatever its result code, or undefined on a network error or timeout. Shows nothing. */
export const tryRequest = <Data>(request: Promise<CloudReply<Data>>) =>
  request.catch((error) => {
    log.warn(`cloud: ${error}`)
    return undefined
  })

/** The reply's data (`{}` if it has none), or undefined on any failure. Shows nothing. */
export async function dataOrUndefined<Data extends object>(
  request: Promise<CloudReply<Data>>,
): Promise<Partial<Data> | undefined> {
  const reply = await tryRequest(request)
  return reply?.resultCode === 0 ? (reply.data ?? {}) : undefined
}

function ifDone<Data>(reply: CloudReply<Data> | undefined) {
  if (!reply || reply.resultCode === 0) return reply
  showCloudError(reply.resultCode)
  return undefined
}

/**
 * For data that a screen loads by itself. Returns the reply; if the cloud rejects the request,
 * shows a toast and returns undefined. On a network error or timeout returns undefined without a
 * toast, as the screen shows that error itself.
 */
export const withRefusalToast = async <Data>(request: Promise<CloudReply<Data>>) =>
  ifDone(await tryRequest(request))

/** For actions of the user: the reply, or undefined after a toast on any failure. */
export async function withErrorToast<Data>(request: Promise<CloudReply<Data>>) {
  const reply = await tryRequest(request)
  if (!reply) showNoAnswer()
  return ifDone(reply)
}
