import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { DeviceEventEmitter } from 'react-native'

import { dataOrUndefined, HttpClient } from '@/app/cloud'
import { useOnReconnect } from '@/app/gateway/useOnReconnect'
import { store, useHouse } from '@/app/store'
import { TovikSDKEmitter, type MessageRecord } from '@/platform/bridge'
import { useQuery, useTimer } from '@/ui'

import { getMessageContent } from './messageText'

/** Message in the cloud's list; `count` is above 0 while the message is unread. */
export type ListedMessage = MessageRecord & { count?: number | string }

export interface TickerLine {
  content: string
  time: number
}

const MAX_LINES = 3
const ASKS_FOR_VIDEO = '010261'
/**
 * Delay before reloading after a message was read, as the cloud needs up to this long to mark it as
 * read.
 */
const MARK_READ_DELAY = 3000

const isAlarm = ({ messageCode }: MessageRecord) => !!messageCode?.endsWith('1')

const newestFirst = <Item extends { time?: number }>(items: Item[]) =>
  [...items].sort((a, b) => Number(b.time ?? 0) - Number(a.time ?? 0))

/**
 * The newest unread alarms. Leaves out messages in which a device only asks the user to open its
 * video.
 */
export const unreadAlarms = (messages: ListedMessage[]) =>
  newestFirst(messages)
    .filter((message) => isAlarm(message) && message.messageCode !== ASKS_FOR_VIDEO)
    .filter(({ count }) => Number(count) > 0)
    .slice(0, MAX_LINES)

const toTickerLines = (messages: MessageRecord[]): TickerLine[] =>
  messages.map((message) => ({
    content: getMessageContent(message, store.getState().devStore),
    time: Number(message.time ?? 0),
  }))

/**
 * Merges pushed alarms into the lines of the ticker. A push without alarms changes nothing: a line
 * disappears only when its alarm is read.
 */
export function withPush(lines: TickerLine[] | undefined, messages: MessageRecord[]) {
  if (!messages.some(isAlarm)) return lines
  return newestFirst([...toTickerLines(messages), ...(lines ?? [])]).slice(0, MAX_LINES)
}

async function requestAlerts(houseId: string): Promise<TickerLine[] | undefined> {
  const request = HttpClient.get<{ messages?: ListedMessage[] }>('/iot/v7/user/device/messages', {
    pageNum: 1,
    pageSize: 30,
    dataType: 0,
    // Requests alarms only: otherwise newer messages of other kinds would fill the page.
    alarmFlag: 1,
    startTime: '',
    endTime: '',
    houseId,
  })
  const data = await dataOrUndefined(request)
  return data && toTickerLines(unreadAlarms(data.messages ?? []))
}

/** The newest unread alarms of the house; undefined until they are loaded. */
export function useAlerts(): TickerLine[] | undefined {
  const { houseId = '' } = useHouse()
  const { data: answer, refetch } = useQuery(houseId, requestAlerts)
  /**
   * Ticker lines that include pushed alarms. `lines` contains the lines of the response `after`,
   * merged with all alarms that were pushed since that response. Once a newer response arrives,
   * `lines` is ignored.
   */
  const [pushed, setPushed] = useState<{ after?: TickerLine[]; lines?: TickerLine[] }>()

  const wasShown = useRef(false)
  useFocusEffect(
    useCallback(() => {
      if (wasShown.current) refetch()
      wasShown.current = true
    }, [refetch]),
  )

  useOnReconnect(refetch)

  const reloadTimer = useTimer()
  useEffect(() => {
    const read = DeviceEventEmitter.addListener('READONE', () =>
      reloadTimer.start(refetch, MARK_READ_DELAY),
    )
    return () => read.remove()
  }, [refetch, reloadTimer])

  useEffect(() => {
    const push = TovikSDKEmitter.addListener('gw_msgCallback', ({ msglist }) =>
      setPushed((last) => {
        const known = last && last.after === answer ? last.lines : answer
        return { after: answer, lines: withPush(known, msglist) }
      }),
    )
    return () => push.remove()
  }, [answer])

  return pushed && pushed.after === answer ? pushed.lines : answer
}
