import { useEffect, useState } from 'react'
import { shallowEqual } from 'react-redux'

import { devActions } from '@/app/actions'
import { readFeatures } from '@/app/gateway/requests'
import { isLoaded, store, useAppSelector, type RootState, type SvcRecord } from '@/app/store'
import { TovikSDKEmitter, type OnlineReport } from '@/platform/bridge'

/**
 * Session in which devices are added. It distinguishes new devices from those that the house
 * already had.
 */
interface Session {
  gwId: string
  /** Start time in seconds, by the phone's clock. */
  began: number
  /** Devices that aren't new: device id → join time. */
  baseline: Map<string, unknown>
  /** Whether `baseline` contains all earlier devices: true once the device list has loaded. */
  isBaselineComplete: boolean
  /** Ids of the devices whose first online report came during the session. */
  newlyReported: Set<string>
  /** Devices whose setup a guide page has already opened: device id → join time. */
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

/**
 * All pages share one session, as devices can also join while a guide page covers the list of new
 * devices.
 */
let session: Session | undefined

const copyJoinTimes = (devIds: string[], map?: Map<string, unknown>) =>
  recordsOf(store.getState())
    .filter(({ devId }) => devIds.includes(devId))
    .forEach(({ devId, addTime }) => map?.set(devId, addTime))

/** Marks devices as set up or skipped: they are no longer listed as new. */
export const markSetUp = (...devIds: string[]) => copyJoinTimes(devIds, session?.baseline)

/**
 * Call when a guide page opens the setup of these devices: other guide pages then stop waiting for
 * them. The list of new devices still contains them until `markSetUp` is called.
 */
export const claimDevice = (devIds: string[]) => copyJoinTimes(devIds, session?.claimed)

/**
 * Whether a device has joined during the session. A device that was known before has joined again
 * if its join time has changed. An unknown device has joined if its first online report came during
 * the session. If the phone missed that report, a join time after the start of the session counts
 * as well. This is only a fallback, as the gateway's clock may differ from the phone's.
 */
function hasJoined({ devId, addTime }: SvcRecord, { began, baseline, newlyReported }: Session) {
  const last = baseline.get(devId)
  if (last) return !!addTime && last !== addTime
  return Number(addTime) > began || (newlyReported.has(devId) && !baseline.has(devId))
}

/**
 * Reloads the join time of a known device: it is the only value that changes when the device is
 * paired again.
 */
async function updateAddTime(devId: string) {
  const [answer] = await readFeatures(devId, { endpoint: 0, featureId: '3', attrId: '5' })
  const isGiven = answer.status >= 0 && !!answer.attrValue
  if (isGiven) store.dispatch(devActions.request_updatesvcroom({ devId, info: [answer] }))
}

/**
 * Handles the online report of a device before the store is updated. Once the device list has
 * loaded, a device that isn't in the store yet has just joined. A known device of the `awaited`
 * type may have been paired again, so its join time is reloaded.
 */
function onOnlineReport({ devId, type, isOnline }: OnlineReport, awaited?: string) {
  if (!session?.isBaselineComplete) return
  if (!recordsOf(store.getState()).some((one) => one.devId === devId))
    session.newlyReported.add(devId)
  else if (type === awaited && Number(isOnline) === 1) void updateAddTime(devId)
}

/**
 * Whether a guide page has already opened the setup for this device, and the device hasn't joined
 * again since: its join time is unchanged. If a join time is missing after a timeout, the times
 * can't be compared, and any earlier setup counts.
 */
function isClaimed({ devId, addTime }: SvcRecord, { claimed }: Session) {
  const last = claimed.get(devId)
  return claimed.has(devId) && (!last || !addTime || last === addTime)
}

/** Once the device list is loaded, marks all devices from before the session as known. */
function updateBaseline() {
  const state = store.getState()
  if (session?.gwId !== houseOf(state)) session = createSession(state)
  if (session.isBaselineComplete || !knowsDevices(state)) return
  const old = recordsOf(state).filter((record) => !hasJoined(record, session!))
  markSetUp(...old.map(({ devId }) => devId))
  session.isBaselineComplete = true
}

/** Starts the session with the first page that needs it, and ends it when that page closes. */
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
    const reports = TovikSDKEmitter.addListener('dev_onlineChangeCallback', (one) =>
      onOnlineReport(one, devType),
    )
    return () => reports.remove()
  }, [devType])
  useEffect(() => () => void (isFirst && (session = undefined)), [isFirst])
}

/**
 * Ids of the online devices that have joined during the session, in the order in which they joined.
 * A guide page passes the `devType` that it waits for, and gets only devices of that type. These
 * are new devices for which no other guide page has opened the setup, and devices that were offline
 * when the guide page opened: they may have been paired again.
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
