import { log } from '@/platform/log'
import { UI } from '@/ui/overlays'

import { parserErrorCode } from './errorCodes'
import { type CloudReply } from './httpClient'

/** What a refusal of the cloud means, for a moment at the foot of the screen. */
export const showCloudError = (resultCode: number) =>
  UI.Toast(parserErrorCode(resultCode), 1000, true, 'bottom')

/** The reply, whatever its code; none when the cloud can't be reached or takes too long. */
export const answered = <Data>(request: Promise<CloudReply<Data>>) =>
  request.catch((error) => {
    log.warn(`cloud: ${error}`)
    return undefined
  })

/** The reply of a request that was done. A refusal is told to the user; no answer is not. */
export async function told<Data>(request: Promise<CloudReply<Data>>) {
  const reply = await answered(request)
  if (reply && reply.resultCode !== 0) showCloudError(reply.resultCode)
  return reply?.resultCode === 0 ? reply : undefined
}
