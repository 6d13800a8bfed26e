import { lan_str } from '@/i18n'
import { log } from '@/platform/log'
import { UI } from '@/ui/overlays'

import { parserErrorCode } from './errorCodes'
import { type CloudReply } from './httpClient'

/** What a refusal of the cloud means, for a moment at the foot of the screen. */
export const showCloudError = (resultCode: number) =>
  UI.Toast(parserErrorCode(resultCode), 1000, true, 'bottom')

/** The cloud can't be reached, or took too long: what was asked for may have been done all the same. */
export const showNoAnswer = () => UI.Toast(lan_str('home_no_network'), 3000, true, 'bottom')

/** The reply, whatever its code; none when the cloud can't be reached or takes too long. */
export const tryRequest = <Data>(request: Promise<CloudReply<Data>>) =>
  request.catch((error) => {
    log.warn(`cloud: ${error}`)
    return undefined
  })

/** What a screen reads without a word to the user; empty where there is nothing, none where it wasn't given. */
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
 * The reply of what a screen reads by itself, if it was given. A refusal is told to the user; where no
 * answer came, the screen shows that it doesn't know.
 */
export const withRefusalToast = async <Data>(request: Promise<CloudReply<Data>>) =>
  ifDone(await tryRequest(request))

/** The reply of what the user asked for, if it was done. He is told of a refusal, and of no answer. */
export async function withErrorToast<Data>(request: Promise<CloudReply<Data>>) {
  const reply = await tryRequest(request)
  if (!reply) showNoAnswer()
  return ifDone(reply)
}
