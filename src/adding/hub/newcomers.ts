import { useEffect, useState } from 'react'
import { shallowEqual } from 'react-redux'

import { store, useAppSelector, type RootState, type SvcRecord } from '@/app/store'

/** What was in the house when the adding began: when each device had joined, by its id. */
interface Before {
  gwId: string
  joined: Map<string, unknown>
}

const recordsOf = ({ devStore }: RootState) =>
  Object.values(devStore.sevmap).filter(({ devId }) => devId)

const isOnline = ({ state }: SvcRecord) => state !== '0'

/** The gateway of the house in use, once the phone knows what that house has. */
const readHouse = ({ appState, gwStore }: RootState) =>
  appState.readGwId === gwStore.houseInfo.mainGwId ? appState.readGwId : ''

function look(): Before {
  const state = store.getState()
  const gwId = readHouse(state)
  const joined = recordsOf(state).map(({ devId, addTime }) => [devId, addTime] as const)
  return { gwId, joined: new Map(joined) }
}

/** One for all pages of the adding: devices also join while a guide lies over the list of them. */
let before: Before | undefined

/** These have a name and a place now, and are no longer news. */
export function settle(devIds: string[]) {
  for (const { devId, addTime } of recordsOf(store.getState()))
    if (devIds.includes(devId)) before?.joined.set(devId, addTime)
}

/** Told by no clock, of which the phone and the gateway may have different ones. */
function hasJoined({ devId, addTime }: SvcRecord) {
  if (!before?.joined.has(devId)) return true
  const last = before.joined.get(devId)
  return !!last && !!addTime && last !== addTime
}

/** The first page of the adding takes stock, and the adding ends with it. */
function useStock() {
  const gwId = useAppSelector(readHouse)
  const [isFirst] = useState(() => {
    if (before) return false
    before = look()
    return true
  })
  useEffect(() => {
    // What another house has isn't new, only unknown here.
    if (gwId && before?.gwId !== gwId) before = look()
  }, [gwId])
  useEffect(() => () => void (isFirst && (before = undefined)), [isFirst])
}

/**
 * Ids of the devices that have joined since the adding began and can be reached, in the order in which they
 * came. With `returning`, also those that were away when the page opened and are back: paired anew, they
 * are what the user waits for.
 */
export function useNewcomers(devType?: string, returning = false): string[] {
  useStock()
  const [away] = useState(
    () => new Set(recordsOf(store.getState()).flatMap((one) => (isOnline(one) ? [] : one.devId))),
  )
  return useAppSelector((state) => {
    if (!before?.gwId || before.gwId !== readHouse(state)) return []
    const found = recordsOf(state).filter(
      (record) =>
        isOnline(record) &&
        (!devType || record.devType === devType) &&
        (hasJoined(record) || (returning && away.has(record.devId))),
    )
    return [...new Set(found.map(({ devId }) => devId))]
  }, shallowEqual)
}
