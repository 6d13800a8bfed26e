import { useCallback, useEffect, useRef, useState } from 'react'
import { DeviceEventEmitter } from 'react-native'

import { tryRequest, dataOrUndefined, HttpClient } from '@/app/cloud'
import { useOnReconnect } from '@/app/gateway/useOnReconnect'
import { type SvcRecord } from '@/app/store'
import { parseList } from '@/app/store/values'
import { TovikSDKEmitter, type MessageRecord } from '@/platform/bridge'
import { useTimer } from '@/ui'

import { pushedAlarm, unreadAlarm, type Alarm } from './alarm'

/**
 * Delay before reloading after a message was read, as the cloud needs up to this long to mark it as
 * read.
 */
const MARK_READ_DELAY = 3000

const listed = (services: SvcRecord[]) =>
  services.map(({ devId, ep, svcId }) => `${devId}-${ep}-${svcId},`).join('')

/** Loads the unread messages of these sensors; undefined if the request fails. */
async function requestUnread(services: SvcRecord[]): Promise<MessageRecord[] | undefined> {
  const request = HttpClient.get<{ messages?: MessageRecord[] }>(
    '/iot/v7/user/device/service/messages/unread',
    { data: listed(services) },
  )
  const data = await dataOrUndefined(request)
  return data && parseList(data.messages)
}

/** Unread alarm of a tile's sensors. */
export function useAlarm(services: SvcRecord[]) {
  const [alarm, setAlarm] = useState<Alarm>()
  const reloadTimer = useTimer()
  const latest = useRef(services)
  useEffect(() => {
    latest.current = services
  })

  /** Number of pushed alarms. If one arrives during a request, the response is stale and ignored. */
  const pushes = useRef(0)
  const reload = useCallback(async (which: 'oldest' | 'newest' = 'oldest') => {
    const before = pushes.current
    const unread = await requestUnread(latest.current)
    if (unread && pushes.current === before) setAlarm(unreadAlarm(unread, latest.current, which))
  }, [])
  const hasSensors = !!services.length
  useEffect(() => {
    if (hasSensors) void reload()
  }, [hasSensors, reload])

  useOnReconnect(() => {
    if (hasSensors) void reload('newest')
  })

  useEffect(() => {
    const push = TovikSDKEmitter.addListener('gw_msgCallback', ({ msglist }) => {
      const pushed = pushedAlarm(msglist, latest.current)
      if (!pushed) return
      pushes.current++
      setAlarm(pushed)
    })
    const read = DeviceEventEmitter.addListener('READONE', () =>
      reloadTimer.start(() => {
        setAlarm(undefined)
        void reload()
      }, MARK_READ_DELAY),
    )
    return () => {
      push.remove()
      read.remove()
    }
  }, [reload, reloadTimer])

  /** Marks the alarm as read when the user opens its messages. */
  function markRead() {
    setAlarm(undefined)
    const data = listed(latest.current)
    void tryRequest(HttpClient.post('/iot/v7/user/device/messages/markread', { data }))
  }

  return { alarm, markRead }
}
