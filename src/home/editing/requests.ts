import { log } from '@/platform/log'

/** Longest wait for the gateway, whatever became of its answer. */
const LIMIT = 20_000

interface Reply {
  devId: string
  info?: { status?: number }[]
}

/**
 * Which of the things asked for `devId` has accepted, in their order. No answer in time, and an answer
 * by somebody else, accept nothing.
 */
export async function accepted(
  devId: string,
  count: number,
  request: Promise<Reply>,
): Promise<boolean[]> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('no answer')), LIMIT)
  })
  const asked = Array.from({ length: count })
  try {
    const reply = await Promise.race([request, timeout])
    const items = reply.devId === devId ? (reply.info ?? []) : []
    return asked.map((_, index) => Number(items[index]?.status ?? -1) >= 0)
  } catch (error) {
    log.warn(`request to ${devId}: ${error}`)
    return asked.map(() => false)
  } finally {
    clearTimeout(timer)
  }
}
