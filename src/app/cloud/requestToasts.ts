import { lan_str } from '@/i18n'
import { log } from '@/platform/log'
import { UI } from '@/ui/overlays'

import { parserErrorCode } from './errorCodes'
import { type CloudReply } from './httpClient'

/** Toast with the text of a cloud error code, at the bottom of the screen. */
export const showCloudError = (resultCode: number) =>
  UI.Toast(parserErrorCode(resultCode), 1000, true, 'bottom')

/** Toast for a network error or timeout. The cloud may still have carried out the request. */
export const showNoAnswer = () => UI.Toast(lan_str('home_no_network'), 3000, true, 'bottom')

/**
 * Returns the reply, whatever its result code, or undefined on a network error or timeout. Shows no
 * toast.
 */
export const tryRequest = <Data>(request: Promise<CloudReply<Data>>) =>
  request.catch((error) => {
    log.warn(`cloud: ${error}`)
    return undefined
  })

/** Returns the reply's data (`{}` if it has none), or undefined on any failure. Shows no toast. */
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
 * For requests that load the data of a screen. Returns the reply; if the cloud rejects the request,
 * shows a toast and returns undefined. On a network error or timeout returns undefined without a
 * toast, as the screen shows that error itself.
 */
export const withRefusalToast = async <Data>(request: Promise<CloudReply<Data>>) =>
  ifDone(await tryRequest(request))

/**
 * For requests that the user triggers. Returns the reply; on any failure, shows a toast and returns
 * undefined.
 */
export async function withErrorToast<Data>(request: Promise<CloudReply<Data>>) {
  const reply = await tryRequest(request)
  if (!reply) showNoAnswer()
  return ifDone(reply)
}
