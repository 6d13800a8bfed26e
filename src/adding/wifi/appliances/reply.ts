import { type Answered } from '@/platform/bridge'
import { showNoAnswer } from '@/app/cloud'

/** What the platform of the appliances gives, if it does; the user is told when it doesn't. */
export async function reply<Result>(
  ask: (callback: Answered<Result & { status: number }>) => void,
): Promise<Result | undefined> {
  const answer = await new Promise<(Result & { status: number }) | undefined>((resolve) =>
    ask((error, result) => resolve(error ? undefined : result)),
  )
  if (answer?.status === 0) return answer
  showNoAnswer()
  return undefined
}
