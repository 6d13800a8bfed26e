import { useState } from 'react'

import { tryRequest, dataOrUndefined, HttpClient, showCloudError, showNoAnswer } from '@/app/cloud'
import { createQueue } from '@/app/utils/async'
import { useQuery, useOptimisticValues } from '@/ui'

import { QUIET, type PushInfo } from './pushInfo'

const PATH = '/iot/v7/user/push/info'

type Settings = Partial<Record<number, PushInfo>>

async function readSettings(houseId: string): Promise<Settings | undefined> {
  const data = await dataOrUndefined(HttpClient.get<{ pushInfos?: PushInfo[] }>(PATH, { houseId }))
  return (
    data &&
    Object.fromEntries((data.pushInfos ?? []).map((info) => [Number(info.messageType), info]))
  )
}

/**
 * Push settings of the house by message type. `houseId` is the id of the main gateway, under which
 * the cloud stores the settings.
 */
export function usePushSettings(houseId: string) {
  const { data: answer, hasFailed, refetch } = useQuery(houseId || undefined, readSettings)
  const [saved, setSaved] = useState<Settings>({})
  const kept = { ...answer, ...saved }
  const { shown, setValues } = useOptimisticValues<Settings>(kept)
  const [enqueue] = useState(createQueue)

  async function send(info: PushInfo) {
    const { messageType: type } = info
    const reply = await tryRequest(HttpClient.post(PATH, { houseId, ...info }))
    const isKept = reply?.resultCode === 0
    if (isKept) setSaved((all) => ({ ...all, [type]: info }))
    if (reply && !isKept) showCloudError(reply.resultCode)
    if (reply) return isKept

    // Timeout: the cloud may have saved the change nevertheless, so load the settings again.
    const now = await readSettings(houseId)
    if (now) setSaved(now)
    const { pushFlag, notDisturbTime = '' } = now?.[Number(type)] ?? {}
    const wasSaved = pushFlag === info.pushFlag && notDisturbTime === info.notDisturbTime
    if (!wasSaved) showNoAnswer()
    return wasSaved
  }

  /**
   * Optimistic: a change is shown at once and reverted if saving fails. Exception: turning the
   * quiet hours on or off is shown only after it was saved.
   */
  async function save(messageType: number, pushFlag: string, notDisturbTime = '', timeZone = '') {
    if (!houseId) return
    const info: PushInfo = { messageType, pushFlag, notDisturbTime, timeZone }
    const isTurned = messageType === QUIET && !kept[QUIET]?.notDisturbTime !== !notDisturbTime
    const sent = () => enqueue(() => send(info))
    await (isTurned ? sent() : setValues({ [messageType]: info }, sent))
  }

  return { settings: houseId && !answer ? undefined : shown, hasFailed, retry: refetch, save }
}
