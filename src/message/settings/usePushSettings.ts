import { useCallback, useEffect, useRef, useState } from 'react'

import { answered, HttpClient, showCloudError } from '@/app/cloud'
import { useHouse } from '@/app/store'
import { lan_str } from '@/i18n'
import { UI } from '@/ui'

import { QUIET, type PushInfo } from './pushInfo'

const PATH = '/iot/v7/user/push/info'

type Settings = Partial<Record<number, PushInfo>>

const byType = (infos: PushInfo[]): Settings =>
  Object.fromEntries(infos.map((info) => [Number(info.messageType), info]))

/** Which messages of the house reach its phones. The cloud keeps that under the main gateway. */
export function usePushSettings() {
  const { mainGwId: houseId = '' } = useHouse()
  const [settings, setSettings] = useState<Settings | undefined>(houseId ? undefined : {})
  const [hasFailed, setFailed] = useState(false)
  const saving = useRef(new Set<number>())

  const read = useCallback(() => {
    if (!houseId) return
    const request = HttpClient.get<{ pushInfos?: PushInfo[] }>(PATH, { houseId })
    void answered(request).then((reply) => {
      setFailed(reply?.resultCode !== 0)
      if (reply?.resultCode === 0) setSettings(byType(reply.data?.pushInfos ?? []))
    })
  }, [houseId])
  useEffect(read, [read])

  /** A change shows at once and is taken back when it fails; quiet hours begin and end once that is kept. */
  async function save(messageType: number, pushFlag: string, notDisturbTime = '', timeZone = '') {
    if (!houseId || saving.current.has(messageType)) return
    const info: PushInfo = { messageType, pushFlag, notDisturbTime, timeZone }
    const before = settings?.[messageType]
    const show = (shown: PushInfo | undefined) =>
      setSettings((all) => ({ ...all, [messageType]: shown }))
    const waits = messageType === QUIET && !before?.notDisturbTime !== !notDisturbTime

    saving.current.add(messageType)
    if (!waits) show(info)
    const reply = await answered(HttpClient.post(PATH, { houseId, ...info }))
    saving.current.delete(messageType)

    if (reply?.resultCode === 0) return show(info)
    show(before)
    if (reply) showCloudError(reply.resultCode)
    else UI.Toast(lan_str('home_no_network'), 1000, true, 'bottom')
  }

  function retry() {
    setFailed(false)
    read()
  }
  return { settings, hasFailed, retry, save }
}
