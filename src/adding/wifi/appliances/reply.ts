import { showNoAnswer } from '@/app/cloud'
import { withTimeout } from '@/app/utils/async'
import { type Answered } from '@/platform/bridge'
import { log } from '@/platform/log'
import { UI } from '@/ui'

const LIMIT = 20_000

/** Calls the appliance platform; `undefined` on an error or timeout. */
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

/** Calls the appliance platform for an action of the user, and shows a toast on an error or timeout. */
export async function callPlatformWithToast<Result extends { status: number }>(
  ask: (callback: Answered<Result>) => void,
): Promise<Result | undefined> {
  const answer = await callPlatform(ask)
  if (answer?.status === 0) return answer
  showNoAnswer()
  return undefined
}
