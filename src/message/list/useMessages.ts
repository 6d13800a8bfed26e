import { answered, HttpClient, told } from '@/app/cloud'
import { useHouse } from '@/app/store'
import { usePages } from '@/ui'

import { type AlarmFlag, type HouseMessage } from './messages'

const PATH = '/iot/v7/user/device/messages'

interface Question {
  /** 0 everything, 2 only what happened by itself. */
  dataType: 0 | 2
  alarmFlag: AlarmFlag
  startTime: string
  endTime: string
  categoryIds?: string
  roomIds?: string
  subRoomIds?: string
}

/** What is pinned: all that one endpoint tells, or all that happens by itself. */
export interface Pin {
  messageId: string
  dataType: 1 | 2
  deviceId: string
  ep: string | number
}

/** The messages of the house, and what can be done to them. An id may be several, joined by commas. */
export function useMessages(question: Question) {
  const { houseId = '' } = useHouse()
  const { dataType, alarmFlag } = question
  const pages = usePages<HouseMessage>(
    async (pageNum) => {
      const asked = { pageNum, pageSize: 20, ...question, houseId }
      const reply = await answered(HttpClient.get<{ messages?: HouseMessage[] }>(PATH, asked))
      return reply?.resultCode === 0 ? (reply.data?.messages ?? []) : undefined
    },
    {
      idOf: ({ messageId }) => String(messageId),
      question: JSON.stringify([houseId, question]),
    },
  )

  const markRead = (allFlag: '0' | '1', flag: AlarmFlag, messageId: string) =>
    HttpClient.post(`${PATH}/markread`, {
      allFlag,
      dataType,
      alarmFlag: flag,
      startTime: '',
      endTime: '',
      messageId,
    })

  return {
    pages,
    async read(messageId: string) {
      const reply = await answered(markRead('0', '0', messageId))
      if (reply?.resultCode !== 0) return
      const ids = new Set(messageId.split(','))
      pages.change((all) =>
        all.map((message) =>
          ids.has(String(message.messageId)) ? { ...message, count: 0 } : message,
        ),
      )
    },
    async readAll() {
      const isDone = !!(await told(markRead('1', alarmFlag, '')))
      if (isDone) pages.refresh()
      return isDone
    },
    async remove(messageId: string) {
      if (!(await told(HttpClient.delete(PATH, { messageId })))) return
      const ids = new Set(messageId.split(','))
      pages.change((all) => all.filter((message) => !ids.has(String(message.messageId))))
    },
    async pin(pin: Pin, isPinned: boolean) {
      const body = { houseId, ...pin }
      const request = isPinned
        ? HttpClient.post(`${PATH}/top`, body)
        : HttpClient.delete(`${PATH}/top`, body)
      if (await told(request)) pages.refresh()
    },
  }
}
