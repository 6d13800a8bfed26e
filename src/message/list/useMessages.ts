import { useCallback, useMemo, useState } from 'react'
import { DeviceEventEmitter } from 'react-native'

import { tryRequest, HttpClient, withErrorToast } from '@/app/cloud'
import { useHouse, type SvcRecord } from '@/app/store'
import { createQueue } from '@/app/utils/async'
import { usePages, type Pages } from '@/ui'

import { useOnDevicesLoaded } from '../useOnDevicesLoaded'

import { matchesFilter, isSameEndpoint, timeOf, unreadOf, type HouseMessage } from './messages'
import {
  BATCH_SIZE,
  deleteMessages,
  markRead,
  PAGE_SIZE,
  readPage,
  readUnread,
  deleteMatching,
  type MessageQuery,
} from './requests'

const idOf = ({ messageId }: HouseMessage) => String(messageId)

/**
 * Request data to pin or unpin a row of the message centre. A row contains all messages of one
 * endpoint, or all automation messages.
 */
export interface Pin {
  messageId: string
  dataType: 1 | 2
  deviceId: string
  ep: string | number
}

type Matcher = (message: HouseMessage) => boolean

/**
 * Predicates that match the messages which the user has deleted. Matching messages are hidden, as
 * the cloud may still return them for a while.
 */
const deletedMatchers = new Set<Matcher>()
const isDeleted = (message: HouseMessage) =>
  [...deletedMatchers].some((matches) => matches(message))

/** Number of deletions that the cloud has replied to. */
let deletionCount = 0
/** The search for older messages of deleted rows that is running, with its query as JSON. */
let search: { query: string; isDone: Promise<boolean> } | undefined

/**
 * Deletes all messages that the user has deleted from the cloud, including those that aren't loaded
 * yet. There is only one search at a time, for all rows that were deleted so far: searches that run
 * in parallel would skip messages, and each takes seconds in a house with many messages.
 */
async function deleteRest(messageQuery: MessageQuery): Promise<boolean> {
  const query = JSON.stringify(messageQuery)
  while (search && search.query !== query) await search.isDone
  search ??= {
    query,
    isDone: deleteMatching(messageQuery, isDeleted, () => deletionCount).finally(
      () => (search = undefined),
    ),
  }
  return search.isDone
}

/** Makes the home screen refetch its unread count. */
export const emitUnreadChanged = () => void DeviceEventEmitter.emit('READONE', {})

/**
 * Loads all unread messages of `services` in separate requests once the list has more than one
 * page. Otherwise, the many messages of a busy sensor could push unread messages of other devices
 * onto pages that aren't loaded yet.
 */
function useUnread(query: MessageQuery, pages: Pages<HouseMessage>, services?: () => SvcRecord[]) {
  const [isEnabled, setEnabled] = useState(false)
  if (!isEnabled && services && pages.items.length > PAGE_SIZE) setEnabled(true)
  const unread = usePages(
    async () => (isEnabled && services ? readUnread(services(), query) : []),
    {
      idOf,
      size: Infinity,
      query: JSON.stringify([isEnabled, query]),
    },
  )
  useOnDevicesLoaded(unread.refresh)
  return unread
}

/**
 * Messages of the house, with functions to read, delete and pin them. If `services` is passed, all
 * unread messages of these services are included, however far down the list they are.
 */
export function useMessages(options: Omit<MessageQuery, 'houseId'>, services?: () => SvcRecord[]) {
  const { houseId = '' } = useHouse()
  const query = { ...options, houseId }
  const { dataType, alarmFlag } = query
  const [enqueue] = useState(createQueue)
  const allPages = usePages<HouseMessage>((pageNum) => readPage(query, pageNum), {
    idOf,
    query: JSON.stringify(query),
  })
  const unreadPages = useUnread(query, allPages, services)

  const items = useMemo(() => {
    const known = new Set(allPages.items.map(idOf))
    const others = unreadPages.items.filter((message) => !known.has(idOf(message)))
    return [...allPages.items, ...others].filter((message) => !isDeleted(message))
  }, [allPages.items, unreadPages.items])

  const [refreshPages, refreshUnread] = [allPages.refresh, unreadPages.refresh]
  const refresh = useCallback(() => {
    refreshPages()
    refreshUnread()
  }, [refreshPages, refreshUnread])
  const change = (by: (message: HouseMessage) => HouseMessage[]) => {
    allPages.change((all) => all.flatMap(by))
    unreadPages.change((all) => all.flatMap(by))
  }

  /**
   * Replaces the lists with copies. This triggers a render, in which the messages that match
   * `deletedMatchers` are filtered out.
   */
  const hideDeleted = () => change((message) => [message])

  /**
   * Optimistic: the messages are hidden at once, and shown again if deleting fails. If `hasAllIds`
   * is false, `ids` may lack messages that aren't loaded yet, so all pages in the cloud are
   * searched for matching messages too.
   */
  async function remove(ids: string[], matches: Matcher, hasAllIds: boolean) {
    deletedMatchers.add(matches)
    hideDeleted()
    let isDone = !!(await withErrorToast(deleteMessages(ids)))
    deletionCount++
    emitUnreadChanged()
    if (isDone && !hasAllIds) isDone = await deleteRest(query)
    if (!isDone) deletedMatchers.delete(matches)
    change((message) => (isDeleted(message) ? [] : [message]))
    if (!isDone || !hasAllIds) refresh()
  }

  return {
    pages: { ...allPages, items, refresh },

    async read(ids: string[]) {
      const wanted = { dataType, allFlag: '0', alarmFlag: '0', messageId: ids.join(',') } as const
      if ((await tryRequest(markRead(wanted)))?.resultCode !== 0) return false
      const isRead = new Set(ids)
      change((message) => [isRead.has(idOf(message)) ? { ...message, count: 0 } : message])
      return true
    },

    /**
     * Marks all messages as read. For a whole tab, the cloud needs no message ids; for a filtered
     * list, the ids have to be sent.
     */
    async readAll(isFiltered = false) {
      const ids = isFiltered ? items.filter((message) => unreadOf(message) > 0).map(idOf) : []
      const wanted = isFiltered
        ? ({ allFlag: '0', alarmFlag: '0' } as const)
        : ({ allFlag: '1', alarmFlag } as const)
      const isDone = !!(await withErrorToast(
        markRead({ dataType, ...wanted, messageId: ids.join(',') }),
      ))
      emitUnreadChanged()
      refresh()
      return isDone
    },

    removeOne(message: HouseMessage) {
      const id = idOf(message)
      return remove([id], (other) => idOf(other) === id, true)
    },

    /**
     * Deletes `newest` and all earlier messages of the same endpoint that match the filter,
     * including those that aren't loaded yet.
     */
    removeAllOf(newest: HouseMessage, ids: string[]) {
      const matches = (message: HouseMessage) =>
        isSameEndpoint(message, newest) &&
        timeOf(message) <= timeOf(newest) &&
        matchesFilter(message, query)
      return remove(ids, matches, allPages.phase === 'complete')
    },

    /** Optimistic: the row moves at once, then the list is reloaded. */
    async pin(pin: Pin, isPinned: boolean) {
      const ids = pin.messageId.split(',')
      // Limit the number of ids: the request to unpin sends them in the URL, whose length is
      // limited.
      const body = { houseId, ...pin, messageId: ids.slice(0, BATCH_SIZE).join(',') }
      const path = '/iot/v7/user/device/messages/top'
      const pinned = new Set(ids)
      change((message) => [
        pinned.has(idOf(message)) ? { ...message, topFlag: isPinned ? 1 : 0 } : message,
      ])
      await enqueue(() =>
        withErrorToast(isPinned ? HttpClient.post(path, body) : HttpClient.delete(path, body)),
      )
      refresh()
    },
  }
}
