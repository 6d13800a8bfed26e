import { useCallback, useMemo, useState } from 'react'
import { DeviceEventEmitter } from 'react-native'

import { answered, HttpClient, told } from '@/app/cloud'
import { useHouse, type SvcRecord } from '@/app/store'
import { inTurn } from '@/app/utils/async'
import { usePages, type Pages } from '@/ui'

import { fits, isSameEndpoint, timeOf, unreadOf, type HouseMessage } from './messages'
import {
  AT_ONCE,
  deleteMessages,
  markRead,
  PAGE,
  readPage,
  readUnread,
  sweep,
  type Question,
} from './requests'

const idOf = ({ messageId }: HouseMessage) => String(messageId)

/** What is pinned: all that one endpoint tells, or all that happens by itself. */
export interface Pin {
  messageId: string
  dataType: 1 | 2
  deviceId: string
  ep: string | number
}

type IsMeant = (message: HouseMessage) => boolean

/** What the user deletes. It isn't shown any more, while the cloud may go on handing it out. */
const deleted = new Set<IsMeant>()
const isDeleted = (message: HouseMessage) => [...deleted].some((isMeant) => isMeant(message))

/** The home looks anew for what is still to be read. */
export const tellOfReading = () => void DeviceEventEmitter.emit('READONE', {})

/**
 * What nobody has read yet of these services. Pages hide it for long behind a sensor that tells a lot, so
 * it is asked for as soon as one page isn't enough.
 */
function useUnread(question: Question, pages: Pages<HouseMessage>, services?: () => SvcRecord[]) {
  const [isAsked, setAsked] = useState(false)
  if (!isAsked && services && pages.items.length > PAGE) setAsked(true)
  return usePages(async () => (isAsked && services ? readUnread(services(), question) : []), {
    idOf,
    size: Infinity,
    question: JSON.stringify([isAsked, question]),
  })
}

/**
 * The messages of the house, and what can be done to them. `services` gives those that the list is about,
 * where a message of one mustn't wait behind many of another.
 */
export function useMessages(asked: Omit<Question, 'houseId'>, services?: () => SvcRecord[]) {
  const { houseId = '' } = useHouse()
  const question = { ...asked, houseId }
  const { dataType, alarmFlag } = question
  const [inOrder] = useState(inTurn)
  const read = usePages<HouseMessage>((pageNum) => readPage(question, pageNum), {
    idOf,
    question: JSON.stringify(question),
  })
  const unread = useUnread(question, read, services)

  const items = useMemo(() => {
    const known = new Set(read.items.map(idOf))
    const others = unread.items.filter((message) => !known.has(idOf(message)))
    return [...read.items, ...others].filter((message) => !isDeleted(message))
  }, [read.items, unread.items])

  const [refreshPages, refreshUnread] = [read.refresh, unread.refresh]
  const refresh = useCallback(() => {
    refreshPages()
    refreshUnread()
  }, [refreshPages, refreshUnread])
  const change = (by: (message: HouseMessage) => HouseMessage[]) => {
    read.change((all) => all.flatMap(by))
    unread.change((all) => all.flatMap(by))
  }

  async function remove(ids: string[], isMeant: IsMeant, isAll: boolean) {
    deleted.add(isMeant)
    change((message) => [message])
    let isDone = !!(await told(deleteMessages(ids)))
    tellOfReading()
    if (isDone && !isAll) isDone = await sweep(question, isMeant)
    if (!isDone) deleted.delete(isMeant)
    change((message) => (isDeleted(message) ? [] : [message]))
    if (!isDone || !isAll) refresh()
  }

  return {
    pages: { ...read, items, refresh },

    async read(ids: string[]) {
      const wanted = { dataType, allFlag: '0', alarmFlag: '0', messageId: ids.join(',') } as const
      if ((await answered(markRead(wanted)))?.resultCode !== 0) return false
      const isRead = new Set(ids)
      change((message) => [isRead.has(idOf(message)) ? { ...message, count: 0 } : message])
      return true
    },

    /** The cloud can mark a whole tab, but not what a filter leaves of it. */
    async readAll(isFiltered = false) {
      const ids = isFiltered ? items.filter((message) => unreadOf(message) > 0).map(idOf) : []
      const wanted = isFiltered
        ? ({ allFlag: '0', alarmFlag: '0' } as const)
        : ({ allFlag: '1', alarmFlag } as const)
      const isDone = !!(await told(markRead({ dataType, ...wanted, messageId: ids.join(',') })))
      tellOfReading()
      refresh()
      return isDone
    },

    removeOne(message: HouseMessage) {
      const id = idOf(message)
      return remove([id], (other) => idOf(other) === id, true)
    },

    /** Deletes all that the endpoint of this message has told until then, also what isn't listed yet. */
    removeAllOf(newest: HouseMessage, ids: string[]) {
      const isMeant = (message: HouseMessage) =>
        isSameEndpoint(message, newest) &&
        timeOf(message) <= timeOf(newest) &&
        fits(message, question)
      return remove(ids, isMeant, read.phase === 'whole')
    },

    /** Moves at once; the cloud then says what the list looks like. */
    async pin(pin: Pin, isPinned: boolean) {
      const ids = pin.messageId.split(',')
      // Unpinning sends them in the address.
      const body = { houseId, ...pin, messageId: ids.slice(0, AT_ONCE).join(',') }
      const path = '/iot/v7/user/device/messages/top'
      const pinned = new Set(ids)
      change((message) => [
        pinned.has(idOf(message)) ? { ...message, topFlag: isPinned ? 1 : 0 } : message,
      ])
      await inOrder(() =>
        told(isPinned ? HttpClient.post(path, body) : HttpClient.delete(path, body)),
      )
      refresh()
    },
  }
}
