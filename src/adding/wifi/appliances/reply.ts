import { showNoAnswer } from '@/app/cloud'
import { withTimeout } from '@/app/utils/async'
import { type Answered } from '@/platform/bridge'
import { log } from '@/platform/log'
import { UI } from '@/ui'

const LIMIT = 20_000

/** What the platform of the appliances answers; nothing when it fails or takes too long. */
export const callPlatform = <Result>(ask: (callback: Answered<Result>) => void) =>
  UI.Loading.during(() =>
    withTimeout(
      LIMIT,
      new Promise<Result | null | undefined>((resolve, reject) =>
        ask((error, result) => (error ? reject(error) : resolve(result))),
      ),
    ).catch((error) => {
      log.warn(`appliances: ${error}`)
      return undefined
    }),
  )

/** The same where the user has asked for it, who is told when there is nothing. */
export async function callPlatformWithToast<Result extends { status: number }>(
  ask: (callback: Answered<Result>) => void,
): Promise<Result | undefined> {
  const answer = await callPlatform(ask)
  if (answer?.status === 0) return answer
  showNoAnswer()
  return undefined
}
