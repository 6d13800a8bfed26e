import { answered, dataOf, HttpClient } from '@/app/cloud'
import { type SvcRecord } from '@/app/store'
import { listOf } from '@/app/store/values'
import { inParts } from '@/ui/inParts'

import { fits, type AlarmFlag, type HouseMessage, type Span } from './messages'

const PATH = '/iot/v7/user/device/messages'

export const PAGE = 20

/** As many endpoints or messages as fit into one address. */
export const AT_ONCE = 150

export interface Question extends Span {
  houseId: string
  /** 0 everything, 2 only what happened by itself. */
  dataType: 0 | 2
  categoryIds?: string
  roomIds?: string
  subRoomIds?: string
}

export async function readPage(question: Question, pageNum: number) {
  const asked = { pageNum, pageSize: PAGE, ...question }
  const data = await dataOf(HttpClient.get<{ messages?: HouseMessage[] }>(PATH, asked))
  return data && (data.messages ?? [])
}

/**
 * All that nobody has read yet of these services, however far back it is. Long addresses take a while to be
 * signed, so they are asked for one after the other.
 */
export async function readUnread(services: SvcRecord[], question: Question) {
  const path = '/iot/v7/user/device/service/messages/unread'
  const found: HouseMessage[] = []
  for (const part of inParts(services, AT_ONCE)) {
    const data = part.map(({ devId, ep, svcId }) => `${devId}-${ep}-${svcId},`).join('')
    const unread = await dataOf(HttpClient.get<{ messages?: HouseMessage[] }>(path, { data }))
    if (!unread) return undefined
    found.push(...listOf<HouseMessage>(unread.messages))
  }
  return found
    .filter((message) => message.messageId && fits(message, question))
    .map((message) => ({ count: 1, ...message }))
}

export const markRead = (wanted: {
  dataType: 0 | 2
  allFlag: '0' | '1'
  alarmFlag: AlarmFlag
  messageId: string
}) => HttpClient.post(`${PATH}/markread`, { ...wanted, startTime: '', endTime: '' })

/** The reply is the first refusal, if there is one. */
export async function deleteMessages(ids: string[]) {
  const replies = await Promise.all(
    inParts(ids, AT_ONCE).map((part) => HttpClient.delete(PATH, { messageId: part.join(',') })),
  )
  return replies.find(({ resultCode }) => resultCode !== 0) ?? { resultCode: 0 }
}

/** So many pages are read side by side. */
const SIDE_BY_SIDE = 5

/** Deletes what is meant wherever it is in the list, and tells whether it came to the end. */
export async function sweep(question: Question, isMeant: (message: HouseMessage) => boolean) {
  for (let stays = 0; ;) {
    const first = Math.floor(stays / PAGE)
    const pages = await Promise.all(
      Array.from({ length: SIDE_BY_SIDE }, (_, index) => readPage(question, first + index + 1)),
    )
    if (pages.includes(undefined)) return false
    const found = pages.flatMap((page) => page ?? [])
    const ids = found.filter(isMeant).map(({ messageId }) => String(messageId))
    if (ids.length && (await answered(deleteMessages(ids)))?.resultCode !== 0) return false
    if (found.length < SIDE_BY_SIDE * PAGE) return true
    stays = first * PAGE + found.length - ids.length
  }
}
