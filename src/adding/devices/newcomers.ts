import { useEffect, useState } from 'react'
import { shallowEqual } from 'react-redux'

import { devActions } from '@/app/actions'
import { readFeatures } from '@/app/gateway/requests'
import { isLoaded, store, useAppSelector, type RootState, type SvcRecord } from '@/app/store'
import { TovikSDKEmitter, type OnlineReport } from '@/platform/bridge'

/** What is told apart from new devices while things are added to a house. */
interface Session {
  gwId: string
  /** By the phone's clock, in seconds. */
  began: number
  /** When the house's own devices had joined, by their ids. */
  baseline: Map<string, unknown>
  /** All that the house had is known. */
  isBaselineComplete: boolean
  /** The phone has heard them join. */
  newlyReported: Set<string>
  /** A guide has led them in already, and waits for others. */
  claimed: Map<string, unknown>
}

const recordsOf = ({ devStore }: RootState) =>
  Object.values(devStore.sevmap).filter(({ devId }) => devId)

const isOnline = ({ state }: SvcRecord) => state !== '0'

const houseOf = ({ gwStore }: RootState) => gwStore.houseInfo.mainGwId ?? ''
const knowsDevices = (state: RootState) => isLoaded(state, 'devices')

function createSession(state: RootState): Session {
  const known = new Map(recordsOf(state).map(({ devId, addTime }) => [devId, addTime]))
  const began = Date.now() / 1000
  return {
    gwId: houseOf(state),
    began,
    baseline: known,
    isBaselineComplete: false,
    newlyReported: new Set(),
    claimed: new Map(),
  }
}

/** One for all pages: devices also join while a guide lies over the list of them. */
let session: Session | undefined

const copyJoinTimes = (devIds: string[], map?: Map<string, unknown>) =>
  recordsOf(store.getState())
    .filter(({ devId }) => devIds.includes(devId))
    .forEach(({ devId, addTime }) => map?.set(devId, addTime))

/** These have a name and a place now, or were passed, and are no longer news. */
export const markSetUp = (...devIds: string[]) => copyJoinTimes(devIds, session?.baseline)

/** These are no longer waited for, but stay new until they are settled. */
export const claimDevice = (devIds: string[]) => copyJoinTimes(devIds, session?.claimed)

/**
 * The clocks of phone and gateway may differ, so they only decide about what the phone hasn't heard join: it
 * may have been added long ago, while the phone was out of reach.
 */
function hasJoined({ devId, addTime }: SvcRecord, { began, baseline, newlyReported }: Session) {
  const last = baseline.get(devId)
  if (last) return !!addTime && last !== addTime
  return Number(addTime) > began || (newlyReported.has(devId) && !baseline.has(devId))
}

/** A known device that was paired again reports the same as before: only the time when it joined is another. */
async function updateAddTime(devId: string) {
  const [answer] = await readFeatures(devId, { endpoint: 0, featureId: '3', attrId: '5' })
  const isGiven = answer.status >= 0 && !!answer.attrValue
  if (isGiven) store.dispatch(devActions.request_updatesvcroom({ devId, info: [answer] }))
}

/** What is unknown in a house that is wholly known has just joined; the store takes the report after this. */
function onOnlineReport({ devId, type, isOnline }: OnlineReport, awaited?: string) {
  if (!session?.isBaselineComplete) return
  if (!recordsOf(store.getState()).some((one) => one.devId === devId))
    session.newlyReported.add(devId)
  else if (type === awaited && Number(isOnline) === 1) void updateAddTime(devId)
}

/** When a device has joined isn't known if the question about it got no answer. */
function isClaimed({ devId, addTime }: SvcRecord, { claimed }: Session) {
  const last = claimed.get(devId)
  return claimed.has(devId) && (!last || !addTime || last === addTime)
}

/** Once the house is read, all that it had before the adding began is known. */
function updateBaseline() {
  const state = store.getState()
  if (session?.gwId !== houseOf(state)) session = createSession(state)
  if (session.isBaselineComplete || !knowsDevices(state)) return
  const old = recordsOf(state).filter((record) => !hasJoined(record, session!))
  markSetUp(...old.map(({ devId }) => devId))
  session.isBaselineComplete = true
}

/** The adding begins with the first of its pages, and ends with it. */
function useSession(devType?: string) {
  const gwId = useAppSelector(houseOf)
  const isKnown = useAppSelector(knowsDevices)
  const [isFirst] = useState(() => {
    const isNew = !session
    updateBaseline()
    return isNew
  })
  useEffect(updateBaseline, [gwId, isKnown])
  useEffect(() => {
    // Each page has a listener of its own, which it takes along.
    const reports = TovikSDKEmitter.addListener('dev_onlineChangeCallback', (one) =>
      onOnlineReport(one, devType),
    )
    return () => reports.remove()
  }, [devType])
  useEffect(() => () => void (isFirst && (session = undefined)), [isFirst])
}

/**
 * Ids of the devices that have joined since the adding began and can be reached, in the order in which they
 * came. A guide waits for one `devType` that no other guide has led in; those that were away when it opened and
 * are back count too: paired anew, they are what the user waits for.
 */
export function useNewcomers(devType?: string): string[] {
  useSession(devType)
  const [away] = useState(
    () => new Set(recordsOf(store.getState()).flatMap((one) => (isOnline(one) ? [] : one.devId))),
  )
  return useAppSelector((state) => {
    const current = session
    if (!current?.gwId || current.gwId !== houseOf(state)) return []
    const isNew = (record: SvcRecord) => hasJoined(record, current)
    const isAwaited = (record: SvcRecord) =>
      record.devType === devType &&
      (away.has(record.devId) || (isNew(record) && !isClaimed(record, current)))
    const found = recordsOf(state).filter(
      (record) => isOnline(record) && (devType ? isAwaited : isNew)(record),
    )
    return [...new Set(found.map(({ devId }) => devId))]
  }, shallowEqual)
}
