import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { DeviceEventEmitter } from 'react-native'

import { answered, HttpClient } from '@/app/cloud'
import { store } from '@/app/store'
import { TovikSDKEmitter, type MessageRecord } from '@/platform/bridge'

import { getMessageContent } from './messageText'

/** A message as the cloud lists it; `count` is above 0 until somebody has read it. */
export type ListedMessage = MessageRecord & { count?: number | string }

export interface TickerLine {
  content: string
  time: number
}

const SHOWN = 3
const ASKS_FOR_VIDEO = '010261'
/** So long the cloud may take to note that a message was read. */
const READING = 3000

const isAlarm = ({ messageCode }: MessageRecord) => !!messageCode?.endsWith('1')

const newestFirst = <Item extends { time?: number }>(items: Item[]) =>
  [...items].sort((a, b) => Number(b.time ?? 0) - Number(a.time ?? 0))

/** Alarms that nobody has read yet. */
export const unreadAlarms = (messages: ListedMessage[]) =>
  newestFirst(messages)
    .filter((message) => isAlarm(message) && message.messageCode !== ASKS_FOR_VIDEO)
    .filter(({ count }) => Number(count) > 0)
    .slice(0, SHOWN)

const dealMessage = (messages: MessageRecord[]): TickerLine[] =>
  messages.map((message) => ({
    content: getMessageContent(message, store.getState().devStore),
    time: Number(message.time ?? 0),
  }))

/** A push without an alarm says that there is nothing to worry about any more. */
export function withPush(lines: TickerLine[], messages: MessageRecord[]): TickerLine[] {
  if (!messages.length) return lines
  if (!messages.some(isAlarm)) return []
  return newestFirst([...dealMessage(messages), ...lines]).slice(0, SHOWN)
}

async function requestAlerts(): Promise<TickerLine[] | undefined> {
  const request = HttpClient.get<{ messages?: ListedMessage[] }>('/iot/v7/user/device/messages', {
    pageNum: 1,
    pageSize: 30,
    dataType: 0,
    alarmFlag: 0,
    startTime: '',
    endTime: '',
    houseId: store.getState().gwStore.houseInfo.houseId ?? '',
  })
  const reply = await answered(request)
  return reply?.resultCode === 0 ? dealMessage(unreadAlarms(reply.data?.messages ?? [])) : undefined
}

/** The latest unread alarms of the house, newest first. */
export function useAlerts(): TickerLine[] {
  const [lines, setLines] = useState<TickerLine[]>([])

  const refresh = useCallback(() => {
    let isGone = false
    void requestAlerts().then((latest) => {
      if (latest && !isGone) setLines(latest)
    })
    return () => {
      isGone = true
    }
  }, [])

  useFocusEffect(refresh)

  useEffect(() => {
    const waiting = new Set<ReturnType<typeof setTimeout>>()
    const read = DeviceEventEmitter.addListener('READONE', () => {
      waiting.add(setTimeout(refresh, READING))
    })
    const push = TovikSDKEmitter.addListener('gw_msgCallback', ({ msglist }) =>
      setLines((current) => withPush(current, msglist)),
    )
    return () => {
      read.remove()
      push.remove()
      waiting.forEach(clearTimeout)
    }
  }, [refresh])

  return lines
}
