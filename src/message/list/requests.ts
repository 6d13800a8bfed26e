import { tryRequest, dataOrUndefined, HttpClient } from '@/app/cloud'
import { type SvcRecord } from '@/app/store'
import { parseList } from '@/app/store/values'
import { chunk } from '@/ui/chunk'

import { matchesFilter, type AlarmFlag, type HouseMessage, type ListFilter } from './messages'

const PATH = '/iot/v7/user/device/messages'

export const PAGE_SIZE = 20

/** Maximum number of endpoints or messages per request, limited by the length of the URL. */
export const BATCH_SIZE = 150

export interface MessageQuery extends ListFilter {
  houseId: string
  /** 0: all messages, 2: automation messages only. */
  dataType: 0 | 2
  categoryIds?: string
  roomIds?: string
  subRoomIds?: string
}

export async function readPage(query: MessageQuery, pageNum: number) {
  const params = { pageNum, pageSize: PAGE_SIZE, ...query }
  const data = await dataOrUndefined(HttpClient.get<{ messages?: HouseMessage[] }>(PATH, params))
  return data && (data.messages ?? [])
}

/**
 * Loads all unread messages of these services, however old. The services are split into batches,
 * which are requested one after the other: each request has a long URL that must be signed, and
 * signing all of them at once would block the app.
 */
export async function readUnread(services: SvcRecord[], query: MessageQuery) {
  const path = '/iot/v7/user/device/service/messages/unread'
  const found: HouseMessage[] = []
  for (const part of chunk(services, BATCH_SIZE)) {
    const data = part.map(({ devId, ep, svcId }) => `${devId}-${ep}-${svcId},`).join('')
    const unread = await dataOrUndefined(
      HttpClient.get<{ messages?: HouseMessage[] }>(path, { data }),
    )
    if (!unread) return undefined
    found.push(...parseList<HouseMessage>(unread.messages))
  }
  return found
    .filter((message) => message.messageId && matchesFilter(message, query))
    .map((message) => ({ count: 1, ...message }))
}

export const markRead = (wanted: {
  dataType: 0 | 2
  allFlag: '0' | '1'
  alarmFlag: AlarmFlag
  messageId: string
}) => HttpClient.post(`${PATH}/markread`, { ...wanted, startTime: '', endTime: '' })

/** Deletes the messages in batches. Returns the first error reply, or success. */
export async function deleteMessages(ids: string[]) {
  const replies = await Promise.all(
    chunk(ids, BATCH_SIZE).map((part) => HttpClient.delete(PATH, { messageId: part.join(',') })),
  )
  return replies.find(({ resultCode }) => resultCode !== 0) ?? { resultCode: 0 }
}

/** Number of pages that are requested in parallel. */
const PARALLEL_PAGES = 5

/**
 * Deletes all matching messages, page by page. Returns false if a request failed. Deleting messages
 * moves later messages to earlier pages, so the next page to load depends on how many messages were
 * not deleted. `countDeletions` returns how many other deletions there were so far: after each, the
 * search restarts, as it could otherwise skip messages.
 */
export async function deleteMatching(
  query: MessageQuery,
  matches: (message: HouseMessage) => boolean,
  countDeletions: () => number,
) {
  let keptCount = 0
  for (let known = countDeletions(); ; known = countDeletions()) {
    const first = Math.floor(keptCount / PAGE_SIZE)
    const pages = await Promise.all(
      Array.from({ length: PARALLEL_PAGES }, (_, index) => readPage(query, first + index + 1)),
    )
    if (pages.includes(undefined)) return false
    const found = pages.flatMap((page) => page ?? [])
    const ids = found.filter(matches).map(({ messageId }) => String(messageId))
    if (ids.length && (await tryRequest(deleteMessages(ids)))?.resultCode !== 0) return false
    const isDisturbed = known !== countDeletions()
    if (!isDisturbed && found.length < PARALLEL_PAGES * PAGE_SIZE) return true
    keptCount = isDisturbed ? 0 : first * PAGE_SIZE + found.length - ids.length
  }
}
