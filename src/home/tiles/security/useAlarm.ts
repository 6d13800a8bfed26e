import { useCallback, useEffect, useRef, useState } from 'react'
import { DeviceEventEmitter } from 'react-native'

import { answered, HttpClient } from '@/app/cloud'
import { useLinkBack } from '@/app/gateway/useLinkBack'
import { type SvcRecord } from '@/app/store'
import { listOf } from '@/app/store/values'
import { TovikSDKEmitter, type MessageRecord } from '@/platform/bridge'
import { useTimer } from '@/ui'

import { firstUnread, pushedAlarm, type Alarm } from './alarm'

/** So long the cloud may take to note that a message was read. */
const READING = 3000

const listed = (services: SvcRecord[]) =>
  services.map(({ devId, ep, svcId }) => `${devId}-${ep}-${svcId},`).join('')

async function requestUnread(services: SvcRecord[]): Promise<Alarm | undefined> {
  const request = HttpClient.get<{ messages?: MessageRecord[] }>(
    '/iot/v7/user/device/service/messages/unread',
    { data: listed(services) },
  )
  const reply = await answered(request)
  return reply?.resultCode === 0 ? firstUnread(listOf(reply.data?.messages), services) : undefined
}

/** The alarm of a tile's sensors that waits to be read. */
export function useAlarm(services: SvcRecord[]) {
  const [alarm, setAlarm] = useState<Alarm>()
  const reading = useTimer()
  const latest = useRef(services)
  useEffect(() => {
    latest.current = services
  })

  const look = useCallback(
    () => void requestUnread(latest.current).then((unread) => setAlarm((known) => known ?? unread)),
    [],
  )
  const hasSensors = !!services.length
  useEffect(() => {
    if (hasSensors) look()
  }, [hasSensors, look])

  useLinkBack(() => {
    if (hasSensors) look()
  })

  useEffect(() => {
    const push = TovikSDKEmitter.addListener('gw_msgCallback', ({ msglist }) => {
      const pushed = pushedAlarm(msglist, latest.current)
      if (pushed) setAlarm(pushed)
    })
    const read = DeviceEventEmitter.addListener('READONE', () =>
      reading.start(() => {
        setAlarm(undefined)
        look()
      }, READING),
    )
    return () => {
      push.remove()
      read.remove()
    }
  }, [look, reading])

  /** The user goes to see what it is. */
  function markRead() {
    setAlarm(undefined)
    const data = listed(latest.current)
    void answered(HttpClient.post('/iot/v7/user/device/messages/markread', { data }))
  }

  return { alarm, markRead }
}
